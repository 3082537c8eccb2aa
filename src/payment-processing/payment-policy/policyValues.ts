/*
 * Translates between the payment policy as the server sends it and the texts a form edits, and
 * checks the fees in between. A setting goes through toPolicyValues into the form, the validators
 * return a message or undefined, and toPolicyInput builds what is sent back. An empty text in the
 * form stands for a missing fee, which the server gets as null.
 */
import type { FeeValue, ProtectionStrategy } from '#src/appointments/wire.ts';
import type { NumberWithUnit } from '#src/design-system/number-fields/useSegmentedDecimalInput.ts';
import { toNumberOrZero } from '#src/payment-processing/shared/feeValues.ts';
import type { AppointmentProtectionSetting } from '#src/payment-processing/shared/PaymentPolicySummaryList.tsx';
import {
  type AutoCancellationValues,
  toAutoCancellation,
  toAutoCancellationValues,
} from '#src/payment-processing/shared/policyFields.tsx';
import { __ } from '#src/payment-processing/texts.ts';

export const PAYMENT_POLICY_FIELDS = {
  CANCELLATION_FEE_VARIANT: 'cancellationFeeVariant',
  CANCELLATION_FEE: 'cancellationFee',
  NO_SHOW_FEE_VARIANT: 'noShowFeeVariant',
  NO_SHOW_FEE_PERCENTAGE: 'noShowFeePercentage',
  DEPOSIT_FEE_VARIANT: 'depositFeeVariant',
  DEPOSIT_FEE: 'depositFee',
} as const;

export interface PolicyValues extends AutoCancellationValues {
  strategy: ProtectionStrategy;
  /** A select holds texts: "0" and "-1" are choices like the others. */
  lateCancellationAndRescheduleWindowInMinutes: string;
  /**
   * The unit is kept with the number, as the same number is checked differently as a percentage
   * and as a fixed amount.
   */
  depositFee: NumberWithUnit;
  cancellationFee: NumberWithUnit;
  noShowFeePercentage: string;
  /**
   * Kept apart from the amount, so that switching the minimum off sends null even if an amount is
   * still in the field.
   */
  hasMinimumValue: boolean;
  minimumAppointmentValue: string;
  newClientsOnly: boolean;
}

/**
 * A missing fee still needs a unit for the field to show, so it becomes an empty number with the
 * default type.
 */
export const toFeeField = (fee: FeeValue | null | undefined, type = 'PERCENTAGE'): NumberWithUnit => ({
  type: fee?.type ?? type,
  number: fee?.value ?? '',
});

/**
 * Only an empty number means no fee; "0" is sent as a fee of zero. Any type other than FIXED is
 * sent as PERCENTAGE.
 */
export const toFeeValue = ({ type, number }: NumberWithUnit): FeeValue | null =>
  number === ''
    ? null
    : { type: type === 'FIXED' ? 'FIXED' : 'PERCENTAGE', value: String(toNumberOrZero(number)) };

/**
 * Exactly 100 is allowed, and an empty text counts as 0 and passes.
 */
export const validatePercentage = (number: string) =>
  Number(number) > 100 ? __('A percentage can’t be more than 100') : undefined;

/**
 * Only percentages have an upper limit: 150 is refused as PERCENTAGE but accepted as FIXED.
 */
export const validateFee = ({ type, number }: NumberWithUnit) =>
  type === 'PERCENTAGE' ? validatePercentage(number) : undefined;

/**
 * An empty or zero deposit is refused first, as a deposit policy needs an amount. Only then does
 * the percentage limit apply.
 */
export const validateDeposit = (fee: NumberWithUnit) =>
  toNumberOrZero(fee.number) > 0 ? validateFee(fee) : __('Enter a deposit amount');

/** Without any fee a card protects nothing. Services may have fees of their own. */
export const validateCardFees = (
  { cancellationFee, noShowFeePercentage }: Pick<PolicyValues, 'cancellationFee' | 'noShowFeePercentage'>,
  hasServiceFees: boolean,
) =>
  hasServiceFees || toNumberOrZero(cancellationFee.number) > 0 || toNumberOrZero(noShowFeePercentage) > 0
    ? validateFee(cancellationFee)
    : __('Enter a late cancellation fee or a no-show fee');

/**
 * The strategies have settings of different shapes, so each fee is looked for with "in" before it
 * is read. Without any setting the fields start empty and the switches off.
 */
export function toPolicyValues({
  strategy,
  strategySetting: setting,
  lateCancellationAndRescheduleWindowInMinutes,
}: AppointmentProtectionSetting): PolicyValues {
  return {
    strategy,
    lateCancellationAndRescheduleWindowInMinutes: String(lateCancellationAndRescheduleWindowInMinutes),
    depositFee: toFeeField(setting && 'depositFee' in setting ? setting.depositFee : null),
    cancellationFee: toFeeField(setting && 'cancellationFee' in setting ? setting.cancellationFee : null),
    noShowFeePercentage: setting?.noShowFeePercentage ?? '',
    hasMinimumValue: Boolean(setting?.minimumAppointmentValue),
    minimumAppointmentValue: setting?.minimumAppointmentValue ?? '',
    newClientsOnly: Boolean(setting?.newClientsOnly),
    ...toAutoCancellationValues(setting?.autoCancellation),
  };
}

/** What the chosen strategy doesn't show is not sent. */
export function toPolicyInput(values: PolicyValues) {
  const { strategy, depositFee, cancellationFee, noShowFeePercentage, newClientsOnly } = values;
  const basics = {
    strategy,
    lateCancellationAndRescheduleWindowInMinutes: Number(values.lateCancellationAndRescheduleWindowInMinutes),
  };
  // Without protection, fees left in the form from an earlier choice are dropped, and only the
  // strategy and the window are sent.
  if (strategy === 'NO_PROTECTION') return basics;
  // Values the strategy has no use for are sent as null. With DEPOSIT, a deposit of 20 percent and
  // a leftover cancellation fee of 50, depositFee carries "20" and cancellationFee is null. A
  // no-show fee of "050" is sent as "50", and zero as null.
  return {
    ...basics,
    depositFee: strategy === 'DEPOSIT' ? toFeeValue(depositFee) : null,
    cancellationFee:
      strategy !== 'DEPOSIT' && toNumberOrZero(cancellationFee.number) ? toFeeValue(cancellationFee) : null,
    noShowFeePercentage: toNumberOrZero(noShowFeePercentage) ? String(Number(noShowFeePercentage)) : null,
    autoCancellation: toAutoCancellation(values),
    minimumAppointmentValue: values.hasMinimumValue ? String(Number(values.minimumAppointmentValue)) : null,
    newClientsOnly,
  };
}
