import { useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import type { TableName } from '#src/core/wire.ts';
import { followTables } from './followTables.ts';

interface Options {
  /** Reacts only to changes of these records. */
  ids?: readonly (string | null | undefined)[];
  /** In milliseconds. One write changes several tables, and each sends its own message. */
  pause?: number;
}

/**
 * For views that send their requests without the usual hooks, or have to follow while somebody types: reads again after
 * any window has changed one of these kinds of record, once per write, and after a reconnect.
 */
export function useTableChanges(
  tables: readonly TableName[],
  read: () => unknown,
  { ids, pause = 80 }: Options = {},
) {
  const readAgain = useStableCallback(() => void read());
  const isMeant = useStableCallback(
    (changed: readonly string[]) => !ids || changed.some((id) => ids.includes(id)),
  );
  const key = tables.join(' ');
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = followTables(key.split(' ') as TableName[], (changed) => {
      if (!changed) return readAgain();
      if (!isMeant(changed)) return;
      clearTimeout(timer);
      timer = setTimeout(readAgain, pause);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [key, isMeant, readAgain, pause]);
}
