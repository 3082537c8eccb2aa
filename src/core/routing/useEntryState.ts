import { useEffect, useState } from 'react';
import { currentHistory } from './history.ts';

/**
 * A step that no address names: each has an entry in the browser's history, so Back leads one step back. It lives in
 * memory, and a reload begins anew.
 */
export function useEntryState<Value>(initial: Value) {
  const [value, setValue] = useState(initial);
  const [steps] = useState(() => ({ first: initial, latest: initial, byEntry: new Map<string, Value>() }));
  useEffect(
    () =>
      currentHistory().listen(({ action, location }) => {
        if (action === 'POP') steps.latest = steps.byEntry.get(location.key) ?? steps.first;
        // What opens over a step, such as a dialog with an address, has an entry with the same step.
        else steps.byEntry.set(location.key, steps.latest);
        setValue(steps.latest);
      }),
    [steps],
  );

  /** Without a way back it takes the current entry's place. */
  function goTo(next: Value, { hasWayBack = true } = {}) {
    const { location, push, replace } = currentHistory();
    steps.latest = next;
    (hasWayBack ? push : replace)(location, location.state);
  }
  return [value, goTo] as const;
}
