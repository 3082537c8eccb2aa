import { Table } from '#sandbox/world/Table.ts';
import type { WalletTopUpFields } from '#src/payment-processing/wallet/wire.ts';

export interface WalletTopUp extends WalletTopUpFields {
  businessId: string;
  /** The method on file that is charged. */
  paymentPreferenceId: string;
  /** Where the person continues after the bank. */
  returnAddress: string;
  /** What the bank said; it takes effect when the application brings it back. */
  redirectResult?: string;
  isConfirmed?: boolean;
}

export function createTables() {
  const walletTopUps = new Table<WalletTopUp>('walletTopUps');
  return { walletTopUps, topUpsPaidBy: walletTopUps.by(({ paymentId }) => paymentId) };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
