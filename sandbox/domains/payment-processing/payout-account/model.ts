/*
 * Defines the table of payout accounts with a lookup by business, and merges both into the type of
 * the world's tables.
 */
import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { BankAccount } from '#src/payment-processing/wire.ts';

/** Where Checkout.com sends a business's money: one account each. */
export interface PayoutAccount extends BankAccount {
  /**
   * The id of the business itself, which is what limits it to one account.
   */
  id: string;
  businessId: string;
}

export function createTables() {
  const payoutAccounts = new Table<PayoutAccount>('payoutAccounts');
  return { payoutAccounts, payoutAccountsOf: payoutAccounts.by(ofBusiness) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
