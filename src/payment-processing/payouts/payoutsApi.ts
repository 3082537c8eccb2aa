import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { refusalOf } from '#src/core/rest/refusalOf.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import type { PayoutDetails, PayoutFrequency } from '#src/payment-processing/wallet/wire.ts';

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          payoutDetails: { url: 'payout-details', operations: ['list'] },
          payoutSchedule: { url: 'payout-schedules', operations: ['update'] },
          walletPayout: { url: 'payouts', operations: ['read', 'create'] },
        },
        { rootUrl: serviceAt('ADYEN_WALLETS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'wallet-payouts-api',
  ),
);

const request = (type: string, attributes: object) => ({ data: { type, attributes } });

/** The details for every wallet that is paid out to a bank account. */
export async function readPayoutDetails(): Promise<PayoutDetails[]> {
  const { body } = await api.readPayoutDetailsList<{
    data: { id: string; attributes: Omit<PayoutDetails, 'id'> }[];
  }>();
  return body.data.map(({ id, attributes }) => ({ id, ...attributes }));
}

export const savePayoutFrequency = (walletId: string, frequency: PayoutFrequency) =>
  api.updatePayoutSchedule(walletId, request('wallet-payout-schedules', { frequency }));

interface NewPayout {
  walletId: string;
  /** Decimal text. */
  amount: string;
  fee: string;
  idempotencyKey: string;
}

export const payOut = (payout: NewPayout) => api.createWalletPayout(request('wallet-payouts', payout));

/** Whether the payout was made, in case the answer got lost. */
export async function hasPayoutArrived(id: string) {
  try {
    await api.readWalletPayout(id);
    return true;
  } catch (error) {
    if (refusalOf(error) === 'gone') return false;
    throw error;
  }
}
