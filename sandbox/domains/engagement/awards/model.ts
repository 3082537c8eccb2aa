import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

/** What the platform has given a business for a year. */
export interface PartnerAward {
  id: string;
  businessId: string;
  year: number;
  type: string;
  confirmationDeadline: string;
  /** Where the award packs go. */
  delivery?: { option: string; locationId: string | null };
}

export function createTables() {
  const partnerAwards = new Table<PartnerAward>('partnerAwards');
  return { partnerAwards, partnerAwardsOf: partnerAwards.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
