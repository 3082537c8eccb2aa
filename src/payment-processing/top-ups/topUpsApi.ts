// A top-up and its payment with the card on file. Some banks want to confirm the owner's identity.
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { serviceAt } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { paymentAnswerOf, putPayment } from '#src/payment-processing/payment-form/paymentsService.ts';
import type { WalletTopUpFields } from '#src/payment-processing/wallet/wire.ts';

const api = bindApiActions(
  store,
  createApiActions(
    [
      [
        { walletTopUp: { url: 'top-ups', operations: ['read', 'create'] } },
        { rootUrl: serviceAt('WALLET_TOP_UPS_API_URL'), adapter: 'jsonapi' },
      ],
    ],
    'wallet-top-ups-api',
  ),
);

interface Answer {
  data: { id: string; attributes: Omit<WalletTopUpFields, 'id'> };
}
const topUpOf = ({ body: { data } }: { body: Answer }): WalletTopUpFields => ({
  id: data.id,
  ...data.attributes,
});

interface NewTopUp {
  walletId: string;
  amount: string;
  fee: string;
  /** The saved payment method. */
  paymentPreferenceId: string;
  /** The address to which the bank leads back. */
  returnUrl: string;
  idempotencyKey: string;
}

export const createTopUp = async (attributes: NewTopUp) =>
  topUpOf(await api.createWalletTopUp<Answer>({ data: { type: 'wallet-top-ups', attributes } }));

export const readTopUp = async (id: string) => topUpOf(await api.readWalletTopUp<Answer>(id));

/** A bank uses these details to recognise the person. */
const browserInformation = () => ({
  color_depth: screen.colorDepth,
  screen_height: screen.height,
  screen_width: screen.width,
  java_enabled: false,
  language: navigator.language,
  time_zone_offset: new Date().getTimezoneOffset(),
  user_agent: navigator.userAgent,
});

/** Pays with the card on file through the payments service. Calling it again reports the state, and charges nothing. */
export async function payWithCardOnFile(paymentId: string, paymentToken: string, workspaceId?: string) {
  const body = {
    payment_method: 'card_on_file',
    payment_details: { payment_token: paymentToken },
    browser_info: browserInformation(),
  };
  return paymentAnswerOf(await putPayment(paymentId, body, workspaceId), 'The payment was not taken:');
}

/** Passes on the bank's answer, as the return address contains it. */
export async function submitPaymentDetails(paymentId: string, redirectResult: string, workspaceId?: string) {
  const body = { payment_id: paymentId, payment_details: { redirect_result: redirectResult } };
  return paymentAnswerOf(
    await putPayment(`${paymentId}/details`, body, workspaceId),
    'The bank’s answer was not taken:',
  );
}
