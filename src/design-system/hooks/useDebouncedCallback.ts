import { type DependencyList, useCallback, useEffect, useRef, useState } from 'react';

interface Debounced<Arguments extends unknown[]> {
  callback: (...values: Arguments) => void;
  delay: number;
}

/** The first of a row of equal lists. */
function useSameList(list: DependencyList): DependencyList {
  const [kept, keep] = useState(list);
  const isSame = list.length === kept.length && list.every((entry, index) => Object.is(entry, kept[index]));
  if (!isSame) keep(list);
  return isSame ? kept : list;
}

/**
 * Of a burst of calls only the last one runs, `delay` ms after it. It runs after unmounting, too, unless cancelled.
 * The callback is always the newest; `dependencies` only decide when `debouncedCallback` counts as another one.
 */
export function useDebouncedCallback<Arguments extends unknown[]>(
  { callback, delay }: Debounced<Arguments>,
  dependencies: DependencyList = [],
) {
  const latest = useRef(callback);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const changes = useSameList(dependencies);

  useEffect(() => {
    latest.current = callback;
  }, [callback]);

  const cancel = useCallback(() => clearTimeout(timer.current), []);

  const debouncedCallback = useCallback(
    (...values: Arguments) => {
      cancel();
      timer.current = setTimeout(() => latest.current(...values), delay);
    },
    [cancel, delay, changes],
  );

  return { debouncedCallback, cancel };
}
