// @vitest-environment jsdom
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { callHook } from './callHook.tsx';
import { useDebouncedInput } from './useDebouncedInput.ts';
import { useDebouncedValue } from './useDebouncedValue.ts';
import { useDelayedFlag } from './useDelayedFlag.ts';
import { useInterval } from './useInterval.ts';
import { usePrevious } from './usePrevious.ts';
import { useSelectionState } from './useSelectionState.ts';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

/**
 * Timers that fire here set state; `act` makes React render the result before the next assertion.
 */
const pass = (milliseconds: number) => act(() => void vi.advanceTimersByTime(milliseconds));

test('a search waits for a pause in the typing', () => {
  const { result, again } = callHook(() => useDebouncedInput({ initialValue: 'an' }));
  // Each change comes 200 ms after the last and cancels a timer of 300 ms. After the loop, the
  // last text has rested for 200 ms, so 100 more settle it.
  for (const text of ['ana', 'ana ', 'ana p']) {
    act(() => result.current.handleChange(text));
    pass(200);
  }
  expect(result.current).toMatchObject({ value: 'ana p', debouncedValue: 'an' });
  pass(100);
  expect(result.current.debouncedValue).toBe('ana p');

  // `again` renders the same component with another hook call, so the state survives. A new text
  // from outside leaves the typed one alone; an empty one clears it.
  again(() => useDebouncedInput({ initialValue: 'ben' }));
  expect(result.current.value).toBe('ana p');
  again(() => useDebouncedInput({ initialValue: '' }));
  expect(result.current.value).toBe('');
});

test('a value that changes back in time never showed', () => {
  const seen: string[] = [];
  // Records the value of each rendering, so that even a brief "week" would be noticed.
  const follow = (value: string) => () => void seen.push(useDebouncedValue(value, 100));
  const { again } = callHook(follow('day'));
  again(follow('week'));
  // One millisecond before "week" would settle, the change back cancels its timer.
  pass(99);
  again(follow('day'));
  pass(500);
  expect(new Set(seen)).toEqual(new Set(['day']));
});

test('an interval calls the latest callback, and stops with null and with the view', () => {
  const [early, late] = [vi.fn(), vi.fn()];
  const { again, unmount } = callHook(() => useInterval(early, 50));
  // The first tick comes at 50 ms. The new callback at 60 ms must not restart the timer: the next
  // tick is due at 100 ms, which the 40 ms below just reach. After a restart it would come at 110
  // ms, and `late` would have no call.
  pass(60);
  again(() => useInterval(late, 50));
  pass(40);
  expect([early, late].map((callback) => callback.mock.calls.length)).toEqual([1, 1]);

  again(() => useInterval(late, null));
  pass(500);
  // Starts the interval anew, so that the unmounting has a running timer to stop.
  again(() => useInterval(late, 50));
  unmount();
  pass(500);
  expect(late).toHaveBeenCalledTimes(1);
});

test('the previous value is that of the rendering before, changed or not', () => {
  const { result, again } = callHook(() => usePrevious<string>('a'));
  // Copies the result now, because the next rendering overwrites `current`.
  const seen = [result.current];
  // The second "b" shows that an unchanged value counts as well: its previous value is "b", not
  // "a".
  for (const value of ['b', 'b']) {
    again(() => usePrevious(value));
    seen.push(result.current);
  }
  expect(seen).toEqual([undefined, 'a', 'b']);
});

test('with everything selected the count is the total, once it is known', () => {
  const { result } = callHook(() => useSelectionState({ allSelected: true, selectedIds: [] }));
  expect(result.current.selectedCount).toBe(0);
  act(() => result.current.onTotalEntriesChange(300));
  expect(result.current.selectedCount).toBe(300);
  // A selection by hand counts its ids, although the total of 300 is known by now.
  act(() => result.current.onChange({ allSelected: false, selectedIds: ['1', '2'] }));
  expect(result.current.selectedCount).toBe(2);
});

test('a delayed flag turns on after its time', () => {
  const { result } = callHook(() => useDelayedFlag(800));
  // Stops one millisecond short, to check both sides of the limit.
  pass(799);
  expect(result.current).toBe(false);
  pass(1);
  expect(result.current).toBe(true);
});
