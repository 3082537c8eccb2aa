import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { EInvoicingActivityStatus, EInvoicingStatus } from '#src/settings/wire.ts';

/** The state of a business with its country's tax office. Its id is the business's. */
export interface EInvoicingConnection {
  id: string;
  status: EInvoicingStatus;
  /** Why it has failed. */
  issueCodes: string[];
  /** Since when its sales are reported. */
  activatedAt: string | null;
  /** When they stopped being reported. */
  endedAt: string | null;
  /** Counts the tries: an answer to an earlier one is late. */
  attempt: number;
  /** The tax office's own page gives it out. */
  password?: { code: string; until: number };
}

/** An event in a connection's activity. */
export interface EInvoicingEvent {
  id: string;
  businessId: string;
  at: string;
  status: EInvoicingActivityStatus;
}

export function createTables() {
  const eInvoicingEvents = new Table<EInvoicingEvent>('eInvoicingEvents');
  return {
    /** Only of businesses in countries that ask for electronic invoices. */
    eInvoicingConnections: new Table<EInvoicingConnection>('eInvoicingConnections'),
    eInvoicingEvents,
    eInvoicingEventsOf: eInvoicingEvents.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
