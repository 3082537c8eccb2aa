import { type DependencyList, useCallback, useEffect, useRef } from 'react';
import { useFirstOfEqual } from './useFirstOfEqual.ts';

interface Debounced<Arguments extends unknown[]> {
  callback: (...values: Arguments) => void;
  delay: number;
}

const haveSameEntries = (a: DependencyList, b: DependencyList) =>
  a.length === b.length && a.every((entry, index) => Object.is(entry, b[index]));

/**
 * Runs only the last call of a burst, `delay` ms after it. It also runs after unmounting, unless cancelled. It always
 * uses the newest callback; `dependencies` only decide when `debouncedCallback` changes its identity.
 */
export function useDebouncedCallback<Arguments extends unknown[]>(
  { callback, delay }: Debounced<Arguments>,
  dependencies: DependencyList = [],
) {
  const latest = useRef(callback);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    latest.current = callback;
  }, [callback]);

  const cancel = useCallback(() => clearTimeout(timer.current), []);

  const { debouncedCallback } = useFirstOfEqual(
    {
      debouncedCallback(this: void, ...values: Arguments) {
        cancel();
        timer.current = setTimeout(() => latest.current(...values), delay);
      },
      decidedBy: [delay, ...dependencies],
    },
    (a, b) => haveSameEntries(a.decidedBy, b.decidedBy),
  );

  return { debouncedCallback, cancel };
}
