import { DRAWER_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { WALLET_DRAWER_PATH, WALLET_WORDS } from '#src/payment-processing/paths.ts';

/** For moving on inside the drawer. */
export const buildWalletPath = (walletId: string, section?: string, step?: string) =>
  fillPattern(WALLET_DRAWER_PATH, { walletId, section, step });

export const WALLET_LOANS_WORD = 'adyen-capital';
/** Comes after the address of the page over which the loans open. */
export const loansDrawerPath = (loanId?: string) =>
  `${DRAWER_SEGMENT}${buildWalletPath(WALLET_WORDS.ALL, WALLET_LOANS_WORD, loanId)}`;
