import { Table } from '#sandbox/world/Table.ts';

/** How a legal entity wants its tax forms. */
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
