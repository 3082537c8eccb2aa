import { useEffect, useState } from 'react';
import { generateId } from '#src/core/values/generateId.ts';
import { currentHistory } from './history.ts';

/**
 * A step that no address names: each has an entry in the browser's history, so Back leads one step back. It lives in
 * memory, and a reload begins anew.
 */
export function useEntryState<Value>(initial: Value) {
  const [key] = useState(generateId);
  const [first] = useState(initial);
  const [value, setValue] = useState(initial);
  useEffect(
    () =>
      currentHistory().listen(({ action, location }) => {
        const state = location.state as Record<string, Value> | null;
        if (action === 'POP') setValue(state?.[key] ?? first);
      }),
    [key, first],
  );

  /** Without a way back it takes the current entry's place. */
  function goTo(next: Value, { hasWayBack = true } = {}) {
    const { location, push, replace } = currentHistory();
    (hasWayBack ? push : replace)(location, { ...(location.state as object | null), [key]: next });
    setValue(next);
  }
  return [value, goTo] as const;
}
