import type { TableName } from '#src/core/wire.ts';
import { onTableChange } from './onTableChange.ts';

/**
 * For data that no open view has read: calls back immediately after any window has changed records of these tables, with
 * their ids. When the live connection returns, it calls back without ids: any of them may have changed. Returns the
 * function that stops this. What views read is followed by itself.
 */
export const followTables = (tables: readonly TableName[], onChange: (ids?: readonly string[]) => void) =>
  onTableChange((change) => {
    if (!change || tables.includes(change.table)) onChange(change?.ids);
  });
