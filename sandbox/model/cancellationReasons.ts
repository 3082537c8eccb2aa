/*
 * Keeps each business's cancellation reasons in one table with a lookup keyed by `ofBusiness`, and
 * merges both into the shared `Tables` type through `createTables`' return type.
 */
import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

export interface CancellationReason {
  id: string;
  businessId: string;
  name: string;
  sortingId: number;
}

export function createTables() {
  const cancellationReasons = new Table<CancellationReason>('cancellationReasons');
  return { cancellationReasons, cancellationReasonsOf: cancellationReasons.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
