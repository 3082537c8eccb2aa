import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { MerchantAgreementState } from '#src/team/wire.ts';

/** A self-employed team member sells through an account of their own. */
export interface MerchantAgreement {
  id: string;
  businessId: string;
  employeeId: string;
  merchantProviderId: string;
  alias: string;
  state: MerchantAgreementState;
  /** When their sales went through their own account. An agreement that has never changed lacks it. */
  periods?: { from?: string; to?: string }[];
  /** Whose it stays, once the business has removed them from its team for good. */
  accountId?: string | null;
  /** When they deleted their account: what is refunded since is paid by the business. */
  closedAt?: string;
  terms: {
    merchantIssuesInvoices: boolean;
    merchantPaysPaymentFees: boolean;
    merchantPaysNewClientFees: boolean;
    /** The merchant's share of a new client's fee. */
    newClientFeePercentage: number;
  };
  signature?: { fileId: string; name: string; at: string };
}

export function createTables() {
  const merchantAgreements = new Table<MerchantAgreement>('merchantAgreements');
  return { merchantAgreements, merchantAgreementsOf: merchantAgreements.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
