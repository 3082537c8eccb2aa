import { Table } from '#sandbox/world/Table.ts';
import type { WalletTransferFields } from '#src/payment-processing/wallet/wire.ts';

/** Its id is the sender's idempotency key: so a lost answer can be asked for again. */
export interface WalletTransfer extends WalletTransferFields {
  accountId: string;
}

/** How a finance account wants its transfers confirmed. Its id is the account's. */
export interface TransferSettings {
  id: string;
  requiresPassword: boolean;
}

export const createTables = () => ({
  walletTransfers: new Table<WalletTransfer>('walletTransfers'),
  transferSettings: new Table<TransferSettings>('transferSettings'),
});

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
