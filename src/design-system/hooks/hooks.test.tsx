/*
 * Tests the design system's hooks through callHook, which renders a hook and exposes its latest
 * result, a way to render again and one to unmount. Time is faked for each test, so delays are
 * stepped through by hand. The tests for direction and language change the real document element,
 * so the order of setting and restoring its attributes matters.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { useAsyncAction } from './useAsyncAction.ts';
import { useDebouncedCallback } from './useDebouncedCallback.ts';
import { useDeepEqualMemo } from './useDeepEqualMemo.ts';
import { useDirection } from './useDirection.ts';
import { useDocumentLanguage } from './useDocumentLanguage.ts';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test('an action runs once at a time, and can run again after it failed', async () => {
  // Two promises that the test settles itself. A call is recorded before the mock's body runs, so
  // the first call sees a length of 1 and gets answers[0].
  const answers = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
  const onAction = vi.fn(() => answers[onAction.mock.calls.length - 1]!.promise);
  const { result } = callHook(() => useAsyncAction({ onAction }));
  // The void drops the promise of the run; returning it would make act wait for an action that the
  // test has yet to settle. The result is read anew at each press.
  const press = () => act(async () => void result.current.onAction?.('press'));

  await press();
  // This press comes while the first answer is still open, so it must not reach onAction.
  await press();
  expect(onAction).toHaveBeenCalledTimes(1);
  expect(result.current.isPending).toBe(true);

  // The hook catches the rejection and turns it into a state, which also allows the next press.
  await act(async () => answers[0]!.reject(new Error('offline')));
  expect(result.current.isError).toBe(true);

  await press();
  await act(async () => answers[1]!.resolve());
  expect(result.current.isSuccess).toBe(true);
});

test('an action that is done at once is never pending, so no press is lost', () => {
  // Returns undefined instead of a promise, so the run ends within the press and a plain act is
  // enough.
  const onAction = vi.fn();
  const { result } = callHook(() => useAsyncAction({ onAction }));
  act(() => void result.current.onAction?.('press'));
  expect(result.current.isPending).toBe(false);
  act(() => void result.current.onAction?.('next'));
  expect(onAction).toHaveBeenCalledTimes(2);
});

test('of a burst of calls the last one runs, with the newest callback', () => {
  const [early, late] = [vi.fn(), vi.fn()];
  const { result, again } = callHook(() => useDebouncedCallback({ callback: early, delay: 50 }));
  const call = result.current.debouncedCallback;
  // "a" would run at 50 ms, but "b" at 40 ms replaces it and is due at 90. The steps of 49 and 1
  // check both sides of that moment.
  call('a');
  vi.advanceTimersByTime(40);
  call('b');
  again(() => useDebouncedCallback({ callback: late, delay: 50 }));
  // The callback differs but the delay does not, so the function keeps its identity.
  expect(result.current.debouncedCallback).toBe(call);
  vi.advanceTimersByTime(49);
  expect(late).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(late.mock.calls).toEqual([['b']]);
  expect(early).not.toHaveBeenCalled();

  // Cancelling before the delay is over leaves the count at the one earlier call.
  call('c');
  result.current.cancel();
  vi.runAllTimers();
  expect(late).toHaveBeenCalledTimes(1);
});

// In the last case the dir attribute is empty, so the expected "rtl" can only come from the style.
test.each([
  ['<p></p>', 'ltr'],
  ['<div dir="rtl"><p></p></div>', 'rtl'],
  ['<div dir="rtl"><div dir="ltr"><p></p></div></div>', 'ltr'],
  ['<div dir="" style="direction: rtl"><p></p></div>', 'rtl'],
])('the direction within %s', (html, direction) => {
  const place = document.body.appendChild(document.createElement('div'));
  place.innerHTML = html;
  // Searched within this case's own container, because the containers of earlier cases stay in the
  // document.
  const elementRef = { current: place.querySelector('p') };
  expect(callHook(() => useDirection({ elementRef, observe: false })).result.current.direction).toBe(
    direction,
  );
});

test('the direction follows the document', async () => {
  vi.useRealTimers();
  const { result, unmount } = callHook(() => useDirection());
  // Mutation observers report asynchronously, so act is awaited before the check.
  await act(async () => document.documentElement.setAttribute('dir', 'rtl'));
  expect(result.current.direction).toBe('rtl');
  // Unmounted first, so that removing the attribute for the following tests no longer updates the
  // hook.
  unmount();
  document.documentElement.removeAttribute('dir');
});

test('a given language wins over the one of the document; an empty one is none', () => {
  document.documentElement.lang = '';
  expect(callHook(() => useDocumentLanguage()).result.current.language).toBeNull();
  // Stays set for the next line too, where "ar" has to win over it.
  document.documentElement.lang = 'de';
  expect(callHook(() => useDocumentLanguage()).result.current.language).toBe('de');
  expect(callHook(() => useDocumentLanguage({ languageId: 'ar' })).result.current.language).toBe('ar');
});

test('equal content keeps the earlier object', () => {
  const first = { ids: [1, 2] };
  const { result, again } = callHook(() => useDeepEqualMemo(first));
  again(() => useDeepEqualMemo({ ids: [1, 2] }));
  // Compares identity, not content: the second object is equal, yet the first one must come back.
  expect(result.current).toBe(first);
  again(() => useDeepEqualMemo({ ids: [1] }));
  expect(result.current).toEqual({ ids: [1] });
  // Always a new object: this must not cause endless rendering.
  again(() => useDeepEqualMemo(Object.assign({ ids: [2] }, { read: () => {} })));
  expect(result.current.ids).toEqual([2]);
});
