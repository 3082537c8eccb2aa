// Where Checkout.com sends the business's money.
import { providerApi } from '#src/core/entities/providerApi.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import type { BankAccount } from '#src/payment-processing/wire.ts';
import { Bank, PayoutAccount } from './PayoutAccount.ts';

/**
 * Method names are built from these keys and operations: bank with list gives readBankList.
 * Renaming a key renames its method.
 */
const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          payoutAccount: { url: 'checkout-bank-accounts', operations: ['list'] },
          payoutAccountUpdate: { url: 'checkout-bank-account-update-requests', operations: ['create'] },
          bank: { url: 'banks', operations: ['list'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'checkout-bank-accounts-api',
  ),
);

/**
 * The form needs both, so if either request fails the whole load fails.
 */
export const readPayoutAccount = () => Promise.all([api.readPayoutAccountList(), api.readBankList()]);

export const payoutAccountSelectors = wrapSelectors({
  getPayoutAccount: (session) => session.first(PayoutAccount),
  getBanks: (session) => session.all(Bank),
});

/** Needs the second factor. The first account also switches card payments on. */
export async function replacePayoutAccount(account: BankAccount, twoFactorRunToken?: string) {
  // The account isn't edited in place: a request to change it is created, carrying the token of
  // the second factor among its attributes.
  await api.createPayoutAccountUpdate({
    data: { type: 'checkout-bank-account-update-requests', attributes: { ...account, twoFactorRunToken } },
  });
  // The account is already saved at this point. A failed reread of the provider is therefore only
  // reported; thrown, it would make the form treat the save as failed.
  await providerApi.readProvider().catch((error: unknown) => reportError(error));
}
