import { useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import type { TableChange, TableName } from '#src/core/wire.ts';
import { onTableChange } from './onTableChange.ts';
import { useAfterReconnect } from './useAfterReconnect.ts';

interface Options {
  /** Reacts only to changes of these records. */
  ids?: readonly (string | null | undefined)[];
  /** In milliseconds. One write changes several tables, and each sends its own message. */
  pause?: number;
}

/** Reads again after any window has changed one of these kinds of record, once per write, and after a reconnect. */
export function useTableChanges(
  tables: readonly TableName[],
  read: () => unknown,
  { ids, pause = 80 }: Options = {},
) {
  const readAgain = useStableCallback(() => void read());
  const isMeant = useStableCallback(
    ({ table, ids: changed }: TableChange) =>
      tables.includes(table) && (!ids || changed.some((id) => ids.includes(id))),
  );
  useAfterReconnect(readAgain);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = onTableChange((change) => {
      if (!isMeant(change)) return;
      clearTimeout(timer);
      timer = setTimeout(readAgain, pause);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [isMeant, readAgain, pause]);
}
