import { type ReactNode, useRef, useState } from 'react';
import { useTurns } from '#src/core/hooks/useTurns.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';

interface OptimisticOptions<Value> {
  initialValue: Value;
  /** Has to show its own error, and reject. */
  action: (value: Value) => Promise<unknown>;
}

/**
 * Shows a new value at once. If saving fails, the last saved value returns. Other people's changes appear as soon as
 * none of one's own is being saved.
 */
export function useOptimisticValue<Value>({ initialValue, action }: OptimisticOptions<Value>) {
  const [shown, setShown] = useState(initialValue);
  const [known, setKnown] = useState(initialValue);
  const [isSaving, setSaving] = useState(false);
  const confirmed = useRef(initialValue);
  const inTurn = useTurns();
  if (!isSaving && !deepEqual(known, initialValue)) {
    setKnown(initialValue);
    setShown(initialValue);
  }

  function setValue(value: Value) {
    if (!isSaving) confirmed.current = shown;
    setShown(value);
    setSaving(true);
    return inTurn(async (isLast) => {
      try {
        await action(value);
        confirmed.current = value;
      } catch {
        if (isLast()) setShown(confirmed.current);
      }
      if (isLast()) setSaving(false);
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
