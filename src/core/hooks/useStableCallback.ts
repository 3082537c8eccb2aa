import { useCallback, useInsertionEffect, useRef } from 'react';

/** One function for the life of the component that always runs the newest `callback`. Not to be called while drawing. */
export function useStableCallback<Arguments extends unknown[], Result>(
  callback: (...args: Arguments) => Result,
) {
  const newest = useRef(callback);
  useInsertionEffect(() => {
    newest.current = callback;
  });
  return useCallback((...args: Arguments) => newest.current(...args), []);
}
