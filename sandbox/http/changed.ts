import type { Visit } from './Visit.ts';
import type { TableName } from '#src/core/wire.ts';

/** Tells open pages, and gives the answer of a write that has worked. */
export function changed({ world, workspace }: Visit, table: TableName, ...ids: string[]) {
  world.publish({ table, businessId: workspace.id, ids });
  return { success: true };
}
