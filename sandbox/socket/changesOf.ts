import { Repeater } from 'graphql-yoga';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { TableName } from '#src/core/wire.ts';
import type { Change } from '#sandbox/world/World.ts';

/**
 * For subscriptions: a result for every write to a table of the visitor's business, behind whichever protocol it
 * happened: `noteAdded: (_source, _args, visit) => changesOf(visit, 'notes', ({ ids }) => visit.tables.notes.get(ids[0]))`.
 */
export function changesOf<Result>(
  { world, workspace }: Visit,
  table: TableName,
  toResult: (change: Change) => Result,
  /** Only the writes to this row. */
  rowId?: string,
): AsyncIterable<Result> {
  const { id } = workspace;
  return new Repeater<Result>(async (push, stop) => {
    const forget = world.onEveryChange((change) => {
      if (change.table !== table || change.businessId !== id) return;
      if (rowId && !change.ids.includes(rowId)) return;
      try {
        void push(toResult(change));
      } catch {
        // The visitor has signed out in the meantime, which must not fail the change.
      }
    });
    await stop;
    forget();
  });
}
