import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

/** Terms of its own that a business has agreed with the platform. */
export interface DealAgreement {
  id: string;
  businessId: string;
}

export function createTables() {
  const dealAgreements = new Table<DealAgreement>('dealAgreements');
  return { dealAgreements, dealAgreementsOf: dealAgreements.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
