import { Table } from '#sandbox/world/Table.ts';
import type { SentFilterRule } from '#src/reports/wire.ts';

/** Rules that somebody has applied to a report. Their id is the code, which may be sent to colleagues. */
export interface ReportFilterCode {
  id: string;
  businessId: string;
  reportId: string;
  rules: readonly SentFilterRule[];
}

export const createTables = () => ({ reportFilterCodes: new Table<ReportFilterCode>('reportFilterCodes') });

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
