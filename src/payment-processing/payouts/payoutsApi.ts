/*
 * Talks to the wallet service about payouts: it reads payout details, sets the payout frequency,
 * makes a payout and stores the signed-in person's own bank account. The functions share one
 * client, bound to the app's store, and pass on the request scope their caller gives them. Writes
 * are wrapped in a typed data envelope, and the list read flattens that shape again. When the
 * answer to a payout got lost, a caller can look it up here before trying again.
 */
import type { RequestScope } from '#src/core/rest/ApiResourceDefinition.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { PayoutDetails, PayoutFrequency } from '#src/payment-processing/wallet/wire.ts';
import type { BankAccount } from '#src/payment-processing/wire.ts';

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          payoutDetails: { url: 'payout-details', operations: ['list'] },
          payoutSchedule: { url: 'payout-schedules', operations: ['update'] },
          walletPayout: { url: 'payouts', operations: ['read', 'create'] },
          ownBankAccount: { url: 'own-bank-account', operations: ['single-update'] },
        },
        { rootUrl: serviceAt('ADYEN_WALLETS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'wallet-payouts-api',
  ),
);

/**
 * JSON:API keeps the type of a resource apart from its fields, so each write here goes through
 * this wrapper.
 */
const request = (type: string, attributes: object) => ({ data: { type, attributes } });

/** The details for every wallet that is paid out to a bank account. */
export async function readPayoutDetails(scope: RequestScope): Promise<PayoutDetails[]> {
  const { body } = await api.readPayoutDetailsList<{
    data: { id: string; attributes: Omit<PayoutDetails, 'id'> }[];
  }>(scope);
  // The id stands beside the attributes in the answer, so it is joined back in to get flat
  // objects.
  return body.data.map(({ id, attributes }) => ({ id, ...attributes }));
}

export const savePayoutFrequency = (walletId: string, frequency: PayoutFrequency, scope: RequestScope) =>
  api.updatePayoutSchedule(walletId, request('wallet-payout-schedules', { frequency }), scope);

interface NewPayout {
  walletId: string;
  /** Decimal text. */
  amount: string;
  fee: string;
  idempotencyKey: string;
}

export const payOut = (payout: NewPayout, scope: RequestScope) =>
  api.createWalletPayout(request('wallet-payouts', payout), scope);

export type OwnBankAccount = Pick<BankAccount, 'accountHolderName' | 'bankAccountNumber'>;

/** Where the signed-in person wants to have their own money. Needs the second factor. */
export const saveOwnBankAccount = (
  account: OwnBankAccount,
  twoFactorRunToken: string | undefined,
  scope: RequestScope,
) => api.updateOwnBankAccount(request('own-bank-accounts', { ...account, twoFactorRunToken }), scope);

/** Whether the payout was made, in case the answer got lost. */
export async function hasPayoutArrived(id: string, scope: RequestScope) {
  try {
    await api.readWalletPayout(id, scope);
    return true;
  } catch (error) {
    // Only the refusal "gone" counts as a firm no. A lost connection, for example, is thrown on,
    // so that a caller can't take an unknown outcome for "not paid" and pay twice.
    if (refusalOf(error) === 'gone') return false;
    throw error;
  }
}
