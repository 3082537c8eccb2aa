import { useEffect } from 'react';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { liveCalendarSocket, watchChannelSocketReconnect } from '#src/core/graphql/liveCalendarSocket.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { createEventBus } from '#src/core/registry/createEventBus.ts';
import { SOCKET_EVENT } from '#src/core/wire.ts';

const TABLES: readonly unknown[] = [
  'products',
  'stockMovements',
  'stocktakes',
  'stockOrders',
  'productSuppliers',
  'storeOrders',
];
/** A write of this page is told twice, here and over the live connection; both need one look at the server. */
const PAUSE = 100;

const bus = createEventBus<{ changed: () => void }>();

/** Whoever has written to the inventory says so, and every open list and drawer reads anew. */
export const tellInventoryChanged = () => bus.emit('changed');

export function useInventoryChanges(onChange: () => void) {
  const listener = useStableCallback(onChange);
  useEffect(() => {
    const soon = rateLimit(listener, { interval: PAUSE, debounce: true });
    const stops = [
      soon.abort,
      bus.on('changed', () => soon()),
      watchChannelSocketReconnect(() => soon()),
      liveCalendarSocket.onMessage(({ event, payload }) => {
        if (event === SOCKET_EVENT.CHANGED && TABLES.includes(payload.table)) soon();
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, [listener]);
}
