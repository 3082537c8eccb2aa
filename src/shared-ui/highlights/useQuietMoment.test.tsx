/*
 * Drives `useQuietMoment` with fake timers through a press, a slow drag and a release.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderInTest } from '#src/design-system/conventions/renderInTest.tsx';
import { useQuietMoment } from './useQuietMoment.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('nothing opens while something is dragged, however slowly', async () => {
  const begin = vi.fn();
  function Page() {
    // The third argument replaces the default check of the page, so that only the pointer can hold
    // the callback back here.
    useQuietMoment(begin, true, () => false);
    return null;
  }
  await act(async () => renderInTest(<Page />));
  const point = (type: string, buttons: number) =>
    document.body.dispatchEvent(new PointerEvent(type, { buttons, bubbles: true }));
  point('pointerdown', 1);
  // Longer than the pause of 1,500 ms, but the press has cleared the timer.
  vi.advanceTimersByTime(10_000);
  point('pointermove', 1);
  vi.advanceTimersByTime(10_000);
  expect(begin).not.toHaveBeenCalled();
  point('pointerup', 0);
  vi.advanceTimersByTime(10_000);
  expect(begin).toHaveBeenCalledOnce();
});
