/*
 * Tests when a sequence counts as complete and which index an item gets, using fake timers and a
 * delay of 50 with a duration of 500.
 */
import { act } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { useOrderedAppearSequence } from './useOrderedAppearSequence.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms));

/**
 * The hooks made here call the same React hooks in the same order, so `again` can swap one for
 * another while the sequence keeps its state.
 */
const withItems = (...keys: string[]) =>
  function useItems() {
    const sequence = useOrderedAppearSequence({ animationDelay: 50, animationDuration: 500 });
    const items = keys.map((key) => sequence.getOrderedAppearSequenceItemProps(key));
    return {
      isComplete: sequence.animationComplete,
      indexes: items.map(({ style }) => style['--appear-animation-index']),
    };
  };

test('three items take 650 ms, however often they are drawn, and it stays complete', () => {
  const { result, again } = callHook(withItems('a', 'b', 'c'));
  // One ms short of 3 × 50 + 500 = 650.
  wait(649);
  again(withItems('c', 'b', 'a'));
  // Keys keep the index of their first registration, so the reversed order gives 3, 2, 1 and
  // restarts no timer.
  expect(result.current).toEqual({ isComplete: false, indexes: [3, 2, 1] });
  wait(1);
  expect(result.current.isComplete).toBe(true);
  again(withItems('a', 'b', 'c', 'd'));
  expect(result.current.isComplete).toBe(true);
  expect(vi.getTimerCount()).toBe(0);
});

test('a fourth item starts the wait anew', () => {
  const { result, again } = callHook(withItems('a', 'b', 'c'));
  wait(600);
  again(withItems('a', 'b', 'c', 'd'));
  // The wait is 4 × 50 + 500 = 700 ms, counted from the fourth item's registration and not from
  // the start.
  wait(699);
  expect(result.current.isComplete).toBe(false);
  wait(1);
  expect(result.current.isComplete).toBe(true);
});
