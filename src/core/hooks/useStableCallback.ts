import { useCallback, useInsertionEffect, useRef } from 'react';

/** A function that never changes but always runs the newest `callback`. Don't call it while rendering. */
export function useStableCallback<Arguments extends unknown[], Result>(
  callback: (...args: Arguments) => Result,
) {
  const newest = useRef(callback);
  useInsertionEffect(() => {
    newest.current = callback;
  });
  return useCallback((...args: Arguments) => newest.current(...args), []);
}
