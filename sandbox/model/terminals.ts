/*
 * Keeps payment terminals in a table of the sandbox's world, each with the wire's own fields plus
 * its business's id, and indexes them by business.
 */
import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { TerminalFields } from '#src/payment-processing/wire.ts';

export interface Terminal extends TerminalFields {
  businessId: string;
}

export function createTables() {
  const terminals = new Table<Terminal>('terminals');
  return { terminals, terminalsOf: terminals.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
