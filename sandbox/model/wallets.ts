import { Table } from '#sandbox/world/Table.ts';
import { ofBusiness } from '#sandbox/world/keys.ts';
import type { PayoutFrequency } from '#src/payment-processing/wallet/wire.ts';
import type { WalletEntryType } from '#src/payment-processing/wallet/wire.ts';

/** The wallet of a location, of a self-employed person for their sales, or of any person. */
export type WalletKind = 'location' | 'merchant' | 'personal';

/** Its id names its owner: `walletIdOf`. Its balance is added up from its entries. */
export interface Wallet {
  id: string;
  /** Whose currency and clock it has. */
  businessId: string;
  kind: WalletKind;
  /** The location, the merchant's provider, or the account. */
  belongsTo: string;
  payoutFrequency: PayoutFrequency;
  /** The last day for which payouts have been made. */
  paidOutUntil: string;
}

export interface WalletEntry {
  id: string;
  walletId: string;
  businessId: string;
  type: WalletEntryType;
  /** Before the fee; negative when it leaves the wallet. */
  amount: string;
  /** What the platform kept of it. */
  fee: string;
  at: string;
  /** When it can be paid out. */
  settlesAt: string;
  /** The payment, transfer, payout or loan behind it: each is booked once in a wallet. */
  sourceId: string;
  /** Who or what is at the other end: a card, another wallet, a bank account. */
  party: string;
  /** Whoever sent the money from here. */
  sentBy?: string;
}

/** Where a person wants to have their own money. Its id is their account's. */
export interface OwnBankAccount {
  id: string;
  holder: string;
  accountNumber: string;
}

export function createTables() {
  const wallets = new Table<Wallet>('wallets');
  const walletEntries = new Table<WalletEntry>('walletEntries');
  return {
    wallets,
    walletsOf: wallets.by(ofBusiness),
    walletEntries,
    entriesOfWallet: walletEntries.by(({ walletId }) => walletId),
    walletEntryList: walletEntries.list({ group: ofBusiness, orders: { at: ({ at }) => Date.parse(at) } }),
    entriesOfSource: walletEntries.by(({ sourceId }) => sourceId),
    ownBankAccounts: new Table<OwnBankAccount>('ownBankAccounts'),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
