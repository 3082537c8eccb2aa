import { type ReactNode, useRef, useState } from 'react';
import { useTurns } from '#src/settings/reordering/useTurns.ts';

interface OptimisticOptions<Value> {
  initialValue: Value;
  /** Tells of its own failure, and rejects. */
  action: (value: Value) => Promise<unknown>;
}

/** Shows a new value at once. If saving fails, the last value that was saved comes back. */
export function useOptimisticValue<Value>({ initialValue, action }: OptimisticOptions<Value>) {
  const [shown, setShown] = useState(initialValue);
  const confirmed = useRef(initialValue);
  const inTurn = useTurns();

  function setValue(value: Value) {
    setShown(value);
    return inTurn(async (isLast) => {
      try {
        await action(value);
        confirmed.current = value;
      } catch {
        if (isLast()) setShown(confirmed.current);
      }
    });
  }
  return [shown, setValue] as const;
}

export function OptimisticValue<Value>({
  children,
  ...options
}: OptimisticOptions<Value> & {
  children: (value: Value, setValue: (value: Value) => Promise<void>) => ReactNode;
}) {
  const [value, setValue] = useOptimisticValue(options);
  return children(value, setValue);
}
