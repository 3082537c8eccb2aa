import { Table } from '#sandbox/world/Table.ts';

/** A write that came with an idempotency key, and what it was answered. */
export interface ReceivedWrite {
  id: string;
  /** A hash of what was sent. */
  content: string;
  result: unknown;
  /** By the machine's clock, in milliseconds, because the salon's clock can be changed. */
  at: number;
}

export const createTables = () => ({ receivedWrites: new Table<ReceivedWrite>('receivedWrites', { at: 0 }) });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
