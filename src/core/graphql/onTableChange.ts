import { SOCKET_EVENT, type TableChange } from '#src/core/wire.ts';
import { liveCalendarSocket, watchChannelSocketReconnect } from './liveCalendarSocket.ts';

/**
 * Calls back for every write to this business's records, in any window. When the live connection returns, it calls back
 * without a change: anything may have changed. Returns the function that stops this.
 */
export function onTableChange(listener: (change?: TableChange) => void): () => void {
  const stops = [
    watchChannelSocketReconnect(() => listener()),
    liveCalendarSocket.onMessage(({ event, payload }) => {
      if (event === SOCKET_EVENT.CHANGED) listener(payload as unknown as TableChange);
    }),
  ];
  return () => stops.forEach((stop) => stop());
}
