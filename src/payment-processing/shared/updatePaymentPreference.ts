import { orFail } from '#src/core/graphql/answers.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import {
  PAYMENT_PREFERENCE_TYPE as TYPE,
  PLATFORM_PAYMENT_METHOD as METHOD,
  type PlatformPaymentMethod,
} from '#src/payment-processing/wire.ts';
import type { Partners_CreateProviderPurchasePaymentPreferenceInput } from '#src/core/graphql/types.ts';
import { findOnFile, type PaymentMethodOnFile } from './paymentMethodsOnFile.ts';
import { payments_createPurchasePreference } from './platformPayments.graphql.ts';

/** Saves the payment method that the business has chosen. A purchase names the preference's id. */
export async function createProviderPurchasePaymentPreference(
  input: Partners_CreateProviderPurchasePaymentPreferenceInput,
  pid?: string,
) {
  const { created } = await orFail(
    mainGraphqlClient.mutation(payments_createPurchasePreference, { input }, { __pid: pid }),
  );
  return created.providerPurchasePaymentPreference;
}

interface Selection {
  selectedPaymentMethod: PlatformPaymentMethod | null;
  partnerPaymentMethodsOnFile: readonly PaymentMethodOnFile[];
  selectedWalletId?: string;
  /** Only for another workspace than the current one. */
  merchantId?: string;
  /** Also allows repeated charges. */
  recurring?: boolean;
}

/** Returns the saved preference; undefined if the selected method can't be charged as it is. */
export async function updatePaymentPreference({
  selectedPaymentMethod,
  partnerPaymentMethodsOnFile,
  selectedWalletId: walletId,
  merchantId,
  recurring,
}: Selection) {
  const save = (input: Partners_CreateProviderPurchasePaymentPreferenceInput) =>
    createProviderPurchasePaymentPreference({ ...input, recurring }, merchantId);
  if (selectedPaymentMethod === METHOD.CREDITS) return save({ type: TYPE.CREDITS });
  if (selectedPaymentMethod === METHOD.QUORVEL_WALLET) return save({ type: TYPE.BALANCE, walletId });
  const onFile = findOnFile(partnerPaymentMethodsOnFile, selectedPaymentMethod);
  return onFile && save({ type: TYPE.ON_FILE, paymentMethodOnFileId: onFile.id });
}
