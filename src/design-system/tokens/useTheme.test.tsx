/*
 * Checks that the theme hook takes the closest `data-theme`, and that it resolves "auto" against a
 * fake system preference, also when that changes later.
 */
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { useTheme } from './useTheme.ts';

afterEach(() => vi.unstubAllGlobals());

/**
 * Every `matchMedia` call gets the same object, so the returned function can reach all listeners.
 * It changes `matches` before it sends the event, as listeners may read it then, and `act` applies
 * the render before the test goes on.
 */
function stubSystem(isDark: boolean) {
  const system = Object.assign(new EventTarget(), { matches: isDark });
  vi.stubGlobal('matchMedia', () => system);
  return (matches: boolean) =>
    act(() => {
      system.matches = matches;
      system.dispatchEvent(new Event('change'));
    });
}

test('the nearest theme counts', () => {
  stubSystem(true);
  document.body.innerHTML = '<div data-theme="dark"><p data-theme="light"><b></b></p></div>';
  const themeAt = (selector: string) => {
    const elementRef = { current: document.querySelector(selector) };
    return callHook(() => useTheme({ elementRef })).result.current.theme;
  };
  expect(themeAt('div')).toBe('dark');
  expect(themeAt('b')).toBe('light');
});

test('"auto" follows the system', () => {
  const turn = stubSystem(false);
  document.documentElement.dataset.theme = 'auto';
  const { result } = callHook(() => useTheme());
  expect(result.current.theme).toBe('light');
  turn(true);
  expect(result.current.theme).toBe('dark');
});
