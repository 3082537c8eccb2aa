import { createContext, use, useMemo } from 'react';
import type { Wallet } from './wallets.ts';

export interface OpenedWallet {
  /** Whose it is: the business, or the person. */
  accountName: string;
  balance: string;
  /** What can be sent or paid out. */
  settledBalance: string;
  pendingBalance: string;
  /** Every amount of the drawer is written in it. */
  currencyCode: string;
  /** "all" for those of several locations. */
  walletId: string;
  /** The same as the address names it, also before the wallets are read. */
  askedWalletId: string;
  walletName: string;
  providerFinanceAccountId: string;
  isPaymentProviderCheckoutCom: boolean;
  capitalEnabled: boolean;
  /** The merchant for whom the drawer acts: goes with every request as `__pid`. */
  merchantId: string | undefined;
  /** The open one, or those of all locations. None until they are read. */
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
