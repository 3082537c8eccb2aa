import { Table } from '#sandbox/world/Table.ts';
import type { CommissionRule } from '#src/team/wire.ts';

interface Rules {
  /** Of the business. */
  id: string;
  /** Those that are on. */
  rules: CommissionRule[];
  /** Which ones were on before a day, the earliest first. */
  before: { until: string; rules: CommissionRule[] }[];
}

export const createTables = () => ({ commissionRules: new Table<Rules>('commissionRules') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
