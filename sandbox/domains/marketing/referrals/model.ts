import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';

/** A business that signed up through another one's invitation. Its id is that of the new business. */
export interface BusinessReferral {
  id: string;
  /** Who has invited it. */
  businessId: string;
  createdAt: string;
}

export function createTables() {
  const businessReferrals = new Table<BusinessReferral>('businessReferrals');
  return { businessReferrals, businessReferralsOf: businessReferrals.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
