import { SOCKET_EVENT } from '#src/core/wire.ts';
import { liveCalendarSocket, watchChannelSocketReconnect } from './liveCalendarSocket.ts';

/**
 * Calls back immediately after any window has changed records of these tables, with their ids. When the live connection
 * returns, it calls back without ids: any of them may have changed. Returns the function that stops this. Views use
 * `useTableChanges`.
 */
export function followTables(
  tables: readonly string[],
  onChange: (ids?: readonly string[]) => void,
): () => void {
  const stops = [
    watchChannelSocketReconnect(() => onChange()),
    liveCalendarSocket.onMessage(({ event, payload }) => {
      if (event === SOCKET_EVENT.CHANGED && tables.includes(String(payload.table)))
        onChange([payload.ids ?? []].flat() as string[]);
    }),
  ];
  return () => stops.forEach((stop) => stop());
}
