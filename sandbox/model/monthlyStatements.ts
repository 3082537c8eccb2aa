import { Table } from '#sandbox/world/Table.ts';
import type { BillingDocumentType } from '#src/payment-processing/wire.ts';

/** What the platform has charged a merchant in a month. In a credit note the amounts are negative. */
export interface MonthlyStatement {
  id: string;
  providerId: string;
  year: number;
  month: number;
  billingDocumentType: BillingDocumentType;
  invoiceExists: boolean;
  currencyCode: string;
  paymentFees: string;
  newClientFees: string;
  /** What was charged on which day. Statements from before the salon's books begin lack it. */
  days?: readonly (Pick<MonthlyStatement, 'paymentFees' | 'newClientFees'> & { date: string })[];
}

export function createTables() {
  const monthlyStatements = new Table<MonthlyStatement>('monthlyStatements');
  return { monthlyStatements, monthlyStatementsOf: monthlyStatements.by(({ providerId }) => providerId) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
