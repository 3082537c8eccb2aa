import { Table } from '#sandbox/world/Table.ts';

/** A write that came with an idempotency key, and what it was answered. */
export interface ReceivedWrite {
  id: string;
  /** A hash of what was sent. */
  content: string;
  result: unknown;
}

export const createTables = () => ({ receivedWrites: new Table<ReceivedWrite>('receivedWrites') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
