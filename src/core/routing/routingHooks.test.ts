// @vitest-environment jsdom
import { act } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { currentHistory } from './history.ts';
import { navigateTo, redirectTo } from './navigation.ts';
import { useNavigationBlocker } from './useNavigationBlocker.ts';
import { useQueryTab } from './useQueryTab.ts';
import { useScrollToHash } from './useScrollToHash.ts';

/**
 * Read afresh at each call, because the location is replaced with every navigation. The fragment
 * is left out.
 */
const address = () => currentHistory().location.pathname + currentHistory().location.search;

// The tests share one history, so each starts again from "/".
beforeEach(() => redirectTo('/'));

test('the default tab leaves the address, the other parameters stay', () => {
  redirectTo('/clients?tab=notes&page=2', { userState: 'kept' });
  const { result } = callHook(() => useQueryTab('details'));
  expect(result.current.tabKey).toBe('notes');

  act(() => result.current.setTabKey('details'));
  expect(result.current.tabKey).toBe('details');
  expect(address()).toBe('/clients?page=2');
  // The tab replaces the entry and must hand its state on, or what a screen stored there would be
  // lost.
  expect(currentHistory().location.state).toBe('kept');

  act(() => redirectTo('/clients'));
  act(() => result.current.setTabKey('details'));
  // With no parameter left, the address must not end in a lone question mark.
  expect(address()).toBe('/clients');
});

test('a second press on the same link leaves nothing to go back through', () => {
  // Earlier tests have already added entries, so only the difference counts: the first call
  // pushes, the second finds itself at that address and replaces.
  const before = window.history.length;
  navigateTo('/clients?page=2');
  navigateTo('/clients?page=2');
  expect(window.history.length).toBe(before + 1);
});

test('a blocker holds a navigation only while it is enabled, and until it is taken away', () => {
  const callback = vi.fn((_target: unknown, _action: string) => false);
  const use = (enabled: boolean) => () => useNavigationBlocker({ id: 'form', callback, enabled });
  const { result, again } = callHook(use(true));
  navigateTo('/held');
  expect(address()).toBe('/');
  expect(callback.mock.calls[0]).toMatchObject([{ pathname: '/held' }, 'PUSH']);

  // Turning `enabled` off runs the effect's cleanup, which releases the blocker.
  again(use(false));
  navigateTo('/disabled');
  expect(address()).toBe('/disabled');

  again(use(true));
  // The hook is still enabled here, so only this call can let the next navigation through.
  result.current.unregister();
  navigateTo('/unregistered');
  expect(address()).toBe('/unregistered');
});

// "2026" is a valid id although "#2026" is no valid CSS selector, so the lookup has to go by id.
// "#%" can't be decoded and must count as no target instead of throwing.
test.each([
  ['#fees', 'fees', 1],
  ['#2026', '2026', 1],
  ['#/fees', 'fees', 0],
  ['#%', 'fees', 0],
])('the fragment %s scrolls to the element "%s" that comes later %i times', async (hash, id, times) => {
  const scrollIntoView = vi.fn();
  // jsdom has no scrollIntoView of its own, so the mock goes on the prototype.
  HTMLElement.prototype.scrollIntoView = scrollIntoView;
  redirectTo(`/settings${hash}`);
  const { unmount } = callHook(() => useScrollToHash({ top: 56 }));

  // The element arrives after the hook's first look. Observers report in a microtask, so the id
  // set on the next line is in place by then.
  const element = document.body.appendChild(document.createElement('section'));
  element.id = id;
  await Promise.resolve();
  // Another change to the page must not scroll a second time.
  document.body.append('More');
  await Promise.resolve();
  expect(scrollIntoView).toHaveBeenCalledTimes(times);
  unmount();
  element.remove();
});
