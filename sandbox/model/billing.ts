import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { BillingDocumentType } from '#src/payment-processing/wire.ts';
import type { BillingInformation } from '#src/settings/wire.ts';

/** Its id is the business's. */
export interface BillingRecord extends BillingInformation {
  id: string;
}

/** Whether a business is billed by its legal entities. Its id is the business's. */
export interface BillingMigration {
  id: string;
  isDone: boolean;
}

/** What the platform has issued for a month. It stays as it was on that day. */
export interface PlatformInvoice {
  id: string;
  businessId: string;
  year: number;
  month: number;
  billingDocumentType: BillingDocumentType;
  currencyCode: string;
  /** Empty if nothing was charged, in which case there is no document. */
  items: { text: string; amount: string }[];
  /** A rate of 0.2 is 20%. */
  tax: { name: string; amount: string; rate?: string };
  /** The part of the total that no money was paid for. */
  paidWithCredits: string;
  billedTo: BillingInformation;
  /** Earlier invoices lack the day, and how they are paid. */
  issuedOn?: string;
  /** What it was paid with. Null as long as there is no payment method. */
  paidBy?: string | null;
  /** The day on which it was paid, if that was later. */
  paidOn?: string;
  /** Whether the owner has had an email about it. */
  isMailed?: boolean;
}

/** How many team members took bookings until they became more or fewer. */
export interface FormerTeam {
  id: string;
  businessId: string;
  until: string;
  size: number;
}

export function createTables() {
  const formerTeams = new Table<FormerTeam>('formerTeams');
  const platformInvoices = new Table<PlatformInvoice>('platformInvoices', { paidWithCredits: '0' });
  return {
    billingInformation: new Table<BillingRecord>('billingInformation', {
      companyNumber: '',
      activityCode: '',
    }),
    billingMigrations: new Table<BillingMigration>('billingMigrations'),
    platformInvoices,
    platformInvoicesOf: platformInvoices.by(ofBusiness),
    formerTeams,
    formerTeamsOf: formerTeams.by(ofBusiness),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
