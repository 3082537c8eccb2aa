import { Table } from '#sandbox/world/Table.ts';
import type { CommissionRule } from '#src/team/wire.ts';

export const createTables = () => ({
  /** By business: the rules that are on. */
  commissionRules: new Table<{ id: string; rules: CommissionRule[] }>('commissionRules'),
});

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
