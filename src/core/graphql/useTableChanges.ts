import { useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';
import { liveCalendarSocket } from './liveCalendarSocket.ts';
import { useAfterReconnect } from './useAfterReconnect.ts';

interface Options {
  /** Reacts only to changes of these records. */
  ids?: readonly (string | null | undefined)[];
  /** In milliseconds. One write changes several tables, and each sends its own message. */
  pause?: number;
}

/** Reads again after any window has changed one of these kinds of record, once per write, and after a reconnect. */
export function useTableChanges(
  tables: readonly string[],
  read: () => unknown,
  { ids, pause = 80 }: Options = {},
) {
  const readAgain = useStableCallback(() => void read());
  const isMeant = useStableCallback(
    ({ table, ids: changed }: Record<string, unknown>) =>
      tables.includes(String(table)) && (!ids || [changed].flat().some((id) => ids.includes(id as string))),
  );
  useAfterReconnect(readAgain);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = liveCalendarSocket.onMessage(({ event, payload }) => {
      if (event !== SOCKET_EVENT.CHANGED || !isMeant(payload)) return;
      clearTimeout(timer);
      timer = setTimeout(readAgain, pause);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [isMeant, readAgain, pause]);
}
