import { Table } from '#sandbox/world/Table.ts';

/** Whether a legal entity accepts electronic tax forms. */
export interface TaxConsent {
  id: string;
  businessId: string;
  agreedToElectronic: boolean;
}

export function createTables() {
  return { taxConsents: new Table<TaxConsent>('taxConsents') };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
