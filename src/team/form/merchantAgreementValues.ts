import { __ } from '#src/team/texts.ts';
import type { MerchantAgreementTerms, StoredMerchantAgreement } from '#src/team/wire.ts';

export interface MerchantAgreementValues {
  /** The agreement's id, once there is one. */
  id: string | undefined;
  active: boolean;
  /** True if the merchant pays the fees, false if the business does. */
  processingFees: boolean;
  newClientFees: boolean;
  /** The merchant's share, in per cent. */
  newClientFeesCommission: number | string;
}

export const toMerchantAgreementValues = (
  stored?: StoredMerchantAgreement | null,
): MerchantAgreementValues => ({
  id: stored?.id,
  active: stored?.active ?? false,
  processingFees: stored?.merchantPaysPaymentFees ?? true,
  newClientFees: stored?.merchantPaysNewClientFees ?? true,
  newClientFeesCommission: stored?.newClientFeePercentage ?? 100,
});

export const toMerchantAgreementTerms = (values: MerchantAgreementValues): MerchantAgreementTerms => ({
  active: values.active,
  merchantPaysPaymentFees: values.processingFees,
  merchantPaysNewClientFees: values.newClientFees,
  newClientFeePercentage: Number(values.newClientFeesCommission),
});

export function merchantAgreementErrors(values: MerchantAgreementValues, email: string) {
  if (!values.active) return undefined;
  if (!email.trim())
    return { active: __('Enter their email address first. We’ll send the agreement there.') };
  const share = Number(values.newClientFeesCommission);
  return values.newClientFees && !(share >= 0 && share <= 100)
    ? { newClientFeesCommission: __('Enter a percentage from 0 to 100') }
    : undefined;
}

/** How an agreement has changed since the form was opened. */
export function getMerchantAgreementChanges(before: MerchantAgreementValues, now: MerchantAgreementValues) {
  return {
    hasMerchantAgreementBeenEnabled: now.active && !before.active,
    hasMerchantAgreementBeenEnabledBefore: Boolean(now.id),
    hasUpdatedMerchantFeeSettings:
      now.active &&
      // Compared as numbers, because the field turns "100" into "100.00".
      (['processingFees', 'newClientFees', 'newClientFeesCommission'] as const).some(
        (field) => Number(now[field]) !== Number(before[field]),
      ),
  };
}
