import { useEffect, useRef, useState } from 'react';
import { currentHistory } from './history.ts';

/**
 * A step without an address of its own: each has an entry in the browser's history, so Back returns to the previous
 * step. The state is in memory, so a reload starts again at the first step.
 */
export function useEntryState<Value>(initial: Value) {
  const [first] = useState(initial);
  const [value, setValue] = useState(initial);
  const [byEntry] = useState(() => new Map<string, Value>());
  const latest = useRef(initial);
  useEffect(
    () =>
      currentHistory().listen(({ action, location }) => {
        if (action === 'POP') latest.current = byEntry.get(location.key) ?? first;
        // The history entry of anything opened over a step, such as a dialog with an address, keeps that step.
        else byEntry.set(location.key, latest.current);
        setValue(latest.current);
      }),
    [byEntry, first],
  );

  /** If there is no entry to go back to, replaces the current one. */
  function goTo(next: Value, { hasWayBack = true } = {}) {
    const { location, push, replace } = currentHistory();
    latest.current = next;
    (hasWayBack ? push : replace)(location, location.state);
  }
  return [value, goTo] as const;
}
