import { useEffect, useEffectEvent, useRef } from 'react';

/** Calls back with every value, even the first. Before that, it reports the initial value once, if there is one. */
export function useValueChangeEffect<Value, Initial>(
  value: Value,
  initialValue: Initial,
  onInitial: (initialValue: NonNullable<Initial>) => void,
  onChange: (value: Value) => void,
) {
  const untold = useRef<Initial | undefined>(initialValue);
  const tell = useEffectEvent((current: Value) => {
    if (untold.current) onInitial(untold.current);
    untold.current = undefined;
    onChange(current);
  });
  useEffect(() => tell(value), [value]);
}
