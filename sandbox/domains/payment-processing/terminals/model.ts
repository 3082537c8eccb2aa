import { Table } from '#sandbox/world/Table.ts';
import type { TerminalInquiryFields } from '#src/payment-processing/wire.ts';

/** A business's open request for a terminal. Its id is the business's. */
export interface TerminalInquiry extends TerminalInquiryFields {
  id: string;
  createdAt: string;
}

/** The service that amounts typed on a terminal are booked as. Its id is the location's. */
export interface ManualChargeService {
  id: string;
  name: string;
}

export function createTables() {
  return {
    terminalInquiries: new Table<TerminalInquiry>('terminalInquiries'),
    manualChargeServices: new Table<ManualChargeService>('manualChargeServices'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
