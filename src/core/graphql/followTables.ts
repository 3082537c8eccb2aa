import type { TableName } from '#src/core/wire.ts';
import { watchChannelSocketReconnect } from './liveCalendarSocket.ts';
import { onTableChange } from './onTableChange.ts';

/**
 * Calls back immediately after any window has changed records of these tables, with their ids. When the live connection
 * returns, it calls back without ids: any of them may have changed. Returns the function that stops this. Views use
 * `useTableChanges`.
 */
export function followTables(
  tables: readonly TableName[],
  onChange: (ids?: readonly string[]) => void,
): () => void {
  const stops = [
    watchChannelSocketReconnect(() => onChange()),
    onTableChange(({ table, ids }) => tables.includes(table) && onChange(ids)),
  ];
  return () => stops.forEach((stop) => stop());
}
