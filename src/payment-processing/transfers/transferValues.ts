/*
 * Describes the answers that the steps of a transfer share through their form; null or empty text
 * means not answered yet.
 */
import type { Wallet } from '#src/payment-processing/wallet/wallets.ts';
import type { TransferRecipient } from '#src/payment-processing/wallet/wire.ts';

export interface TransferValues {
  from: Wallet | null;
  /** A value of `TRANSFER_ACCOUNT_TYPES`. */
  toType: string;
  to: TransferRecipient | null;
  /** Decimal text. */
  amount: string;
}
