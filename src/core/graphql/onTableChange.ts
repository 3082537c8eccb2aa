import { SOCKET_EVENT, type TableChange } from '#src/core/wire.ts';
import { liveCalendarSocket } from './liveCalendarSocket.ts';

/** Calls back for every write to this business's records, in any window. Returns the function that ends it. */
export const onTableChange = (listener: (change: TableChange) => void) =>
  liveCalendarSocket.onMessage(({ event, payload }) => {
    if (event === SOCKET_EVENT.CHANGED) listener(payload as unknown as TableChange);
  });
