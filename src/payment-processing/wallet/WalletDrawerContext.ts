import { createContext, use, useMemo } from 'react';
import type { Wallet } from './wallets.ts';

export interface OpenedWallet {
  /** The name of the wallet's owner: the business, or the person. */
  accountName: string;
  balance: string;
  /** The amount that can be sent or paid out. */
  settledBalance: string;
  pendingBalance: string;
  /** The currency of every amount in the drawer. */
  currencyCode: string;
  /** "all" for the wallets of several locations. */
  walletId: string;
  /** The wallet in the address, even before the wallets have loaded. */
  askedWalletId: string;
  walletName: string;
  providerFinanceAccountId: string;
  isPaymentProviderCheckoutCom: boolean;
  capitalEnabled: boolean;
  /** The merchant for whom the drawer acts: goes with every request as `__pid`. */
  merchantId: string | undefined;
  /** The open wallet, or those of all locations. Empty until they have loaded. */
  wallets: readonly Wallet[];
}

export const WalletDrawerContext = createContext<OpenedWallet>({
  accountName: '',
  balance: '0',
  settledBalance: '0',
  pendingBalance: '0',
  currencyCode: '',
  walletId: '',
  askedWalletId: '',
  walletName: '',
  providerFinanceAccountId: '',
  isPaymentProviderCheckoutCom: false,
  capitalEnabled: false,
  merchantId: undefined,
  wallets: [],
});

export function useWalletDrawerContext() {
  const wallet = use(WalletDrawerContext);
  if (!wallet) throw new Error('useWalletDrawerContext must be used within a WalletDrawerContext');
  return wallet;
}

/** For requests of a drawer that acts for a merchant: they leave the present workspace's tables alone. */
export function useMerchantRequestScope() {
  const { merchantId } = useWalletDrawerContext();
  return useMemo(() => (merchantId ? { __pid: merchantId, updateStore: false } : {}), [merchantId]);
}
