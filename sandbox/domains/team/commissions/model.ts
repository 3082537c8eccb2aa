import { Table } from '#sandbox/world/Table.ts';
import type { CommissionRule } from '#src/team/wire.ts';

interface Rules {
  /** The business's id. */
  id: string;
  /** The rules that are switched on. */
  rules: CommissionRule[];
  /** The rules before each change, the earliest first. */
  before: { until: string; rules: CommissionRule[] }[];
}

export const createTables = () => ({ commissionRules: new Table<Rules>('commissionRules') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
