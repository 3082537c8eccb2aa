/*
 * Gives the hook one value after another and compares its answers. A change from "a" is remembered
 * even back at "a", whereas after an empty first value the return to it gives "none" again.
 */
import { expect, test } from 'vitest';
import { callHook } from '#src/core/hooks/callHook.tsx';
import { useTransitionAfterChange } from './useTransitionAfterChange.ts';

const watching = (value: string) =>
  function useWatched() {
    return useTransitionAfterChange(value, 'slide');
  };

test.each([
  [
    ['a', 'a', 'b', 'a'],
    ['none', 'none', 'slide', 'slide'],
  ],
  [
    ['', 'b', ''],
    ['none', 'slide', 'none'],
  ],
])('%j gives %j', (values, transitions) => {
  const { result, again } = callHook(watching(values[0]!));
  // The first value is passed a second time here, so the first answer belongs to a render without
  // a change.
  const given = values.map((value) => {
    again(watching(value));
    return result.current;
  });
  expect(given).toEqual(transitions);
});
