import { useEffect } from 'react';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { createEventBus } from '#src/core/registry/createEventBus.ts';
import type { TableName } from '#src/core/wire.ts';

const TABLES: readonly TableName[] = [
  'products',
  'stockMovements',
  'stocktakes',
  'stockOrders',
  'productSuppliers',
  'storeOrders',
];
/** A change made on this page is reported twice, here and over the live connection, but needs only one refresh. */
const PAUSE = 100;

const bus = createEventBus<{ changed: () => void }>();

/** Call this after any change to the inventory, so that every open list and drawer reloads. */
export const tellInventoryChanged = () => bus.emit('changed');

export function useInventoryChanges(onChange: () => void) {
  const listener = useStableCallback(onChange);
  useEffect(() => {
    const soon = rateLimit(listener, { interval: PAUSE, debounce: true });
    const stops = [soon.abort, bus.on('changed', () => soon()), followTables(TABLES, () => soon())];
    return () => stops.forEach((stop) => stop());
  }, [listener]);
}
