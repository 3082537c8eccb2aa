/*
 * Selects wallets, contact details and message channels from the tables. It requests nothing, so
 * the results depend on which records other code has already loaded.
 */
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { ContactInfo, ProviderAvailableChannels, WalletLocationWallets } from './businessRecords.ts';

export const walletSelectors = wrapSelectors({
  getAllLocationWallets: (session) => session.all(WalletLocationWallets),
  /** The total that all wallets in debt owe; 0 when none does. */
  getAllLocationWalletsNegativeBalance: (session) => {
    const debts = session.all(WalletLocationWallets).filter(({ balance }) => balance < 0);
    // The total keeps its minus sign: balances of -5, 20 and -2.5 give -7.5.
    return Number(addAmounts(...debts.map(({ balance }) => balance)));
  },
});

export const contactInfoSelectors = wrapSelectors({
  getContactInfo: (session) => session.first(ContactInfo),
});

export const providerAvailableChannelsSelectors = wrapSelectors({
  getAvailableChannels: (session) => session.first(ProviderAvailableChannels),
});
