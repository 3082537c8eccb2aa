// A policy in words: short for the team, and as the client reads it.
import type { ReactNode } from 'react';
import { __, html__ } from '#src/appointments/texts.ts';
import type { ProtectionStrategy } from '#src/appointments/wire.ts';
import { type Amount, subtractAmounts } from '#src/localisation/money/money.ts';
import {
  type FormatAmount,
  toNumberOrZero,
  useFormatAmount,
} from '#src/payment-processing/shared/feeValues.ts';
import { describeWindow } from '#src/payment-processing/shared/policyOptions.ts';
import { SETTINGS_RICH_TEXT_TAGS as TAGS } from '#src/settings/shared/richTextTags.tsx';

export const PROTECTION_DESCRIPTION_SEPARATOR = ' • ';

type FeeAmounts = Partial<
  Record<'depositAmount' | 'cancellationFeeAmount' | 'noShowFeeAmount', Amount | null>
>;

/**
 * Missing amounts and "0.00" both end up as 0, so the code below can decide with plain comparisons
 * whether a fee exists.
 */
const numbersOf = (fees: FeeAmounts) => ({
  deposit: toNumberOrZero(fees.depositAmount),
  fee: toNumberOrZero(fees.cancellationFeeAmount),
  noShow: toNumberOrZero(fees.noShowFeeAmount),
});

/**
 * Words the same fees for all strategies at once, and the caller picks the entry it needs.
 */
export function describeFees(fees: FeeAmounts, format: FormatAmount): Record<ProtectionStrategy, string> {
  const { deposit, fee, noShow } = numbersOf(fees);
  // An absent part is false and gets filtered out, so no stray separator remains: without a
  // deposit, a no-show fee of 9 reads "£9 no-show" alone. A card policy always has a first part,
  // giving "No cancellation fee • £9 no-show".
  const withNoShow = (first: string | false) =>
    [first, noShow > 0 && __('%{noShowFeeAmount} no-show', { noShowFeeAmount: format(noShow) })]
      .filter(Boolean)
      .join(PROTECTION_DESCRIPTION_SEPARATOR);
  return {
    NO_PROTECTION: '',
    DEPOSIT: withNoShow(deposit > 0 && __('%{depositAmount} deposit', { depositAmount: format(deposit) })),
    CARD_CONFIRMATION: withNoShow(
      fee > 0
        ? __('%{cancellationFeeAmount} cancellation fee', { cancellationFeeAmount: format(fee) })
        : __('No cancellation fee'),
    ),
  };
}

export function useProtectionDescriptionMap() {
  const format = useFormatAmount();
  return { getDescriptionMap: (fees: FeeAmounts) => describeFees(fees, format) };
}

export interface AppointmentPolicy extends FeeAmounts {
  strategy: ProtectionStrategy;
  /**
   * Above 0 it is the notice in minutes that the client must give. 0 and negative values both mean
   * no such period, and they differ only in the fallback texts of getClientPolicyLines.
   */
  lateCancellationAndRescheduleWindowInMinutes: number;
  cancellationVariant?: string;
  locationName?: string;
  formatAmount: FormatAmount;
}

function depositLines(policy: AppointmentPolicy): ReactNode[] {
  const { lateCancellationAndRescheduleWindowInMinutes: window, formatAmount } = policy;
  const { deposit, noShow } = numbersOf(policy);
  // An empty list makes getClientPolicyLines choose a general sentence instead.
  if (deposit <= 0) return [];
  const words = {
    locationName: policy.locationName || __('The venue'),
    depositAmount: formatAmount(deposit),
  };
  // A refund is promised only if the variant allows it and there is a period for it. With
  // IN_MINUTES and a window of 1440 the text says 24 hours; with a window of 0 the same deposit is
  // called non-refundable.
  const first =
    policy.cancellationVariant === 'IN_MINUTES' && window > 0
      ? html__(
          '%{locationName} requires a <strong>deposit of %{depositAmount}</strong>, refundable up to %{timeToCancel} before the appointment.',
          { ...words, timeToCancel: describeWindow(window) },
          TAGS,
        )
      : html__(
          '%{locationName} requires a non-refundable <strong>deposit of %{depositAmount}</strong>.',
          words,
          TAGS,
        );
  // The deposit counts towards the no-show fee, so a fee that doesn't exceed it adds nothing to
  // pay.
  if (noShow <= deposit) return [first];
  // Just the difference is charged on top: a fee of 50 with a deposit of 20 leaves 30.
  const noShowFeeAmount = formatAmount(subtractAmounts(noShow, deposit));
  return [
    first,
    html__(
      'If you do not show up to your appointment, you will be charged an additional <strong>%{noShowFeeAmount} no-show fee</strong>.',
      { noShowFeeAmount },
      TAGS,
    ),
  ];
}

function cardLines(policy: AppointmentPolicy): ReactNode[] {
  const { lateCancellationAndRescheduleWindowInMinutes: window, formatAmount } = policy;
  const { fee, noShow } = numbersOf(policy);
  const cancellationFeeAmount = formatAmount(fee);
  // A negative window takes the second branch, like 0, so the fee is then stated without a free
  // period.
  const cancellation =
    window > 0
      ? html__(
          'Cancel for free up to <strong>%{timeToCancel} ahead</strong>, otherwise you will be charged a <strong>%{cancellationFeeAmount} late cancellation fee</strong>.',
          { cancellationFeeAmount, timeToCancel: describeWindow(window) },
          TAGS,
        )
      : html__(
          'Cancellations will be charged a <strong>%{cancellationFeeAmount} cancellation fee</strong>.',
          { cancellationFeeAmount },
          TAGS,
        );
  const absence = html__(
    'If you do not show up to your appointment, you will be charged a <strong>%{noShowFeeAmount} no-show fee</strong>.',
    { noShowFeeAmount: formatAmount(noShow) },
    TAGS,
  );
  // Both sentences are built beforehand, and those without a fee are dropped here. If neither fee
  // is set the list is empty, which leads to the fallback in getClientPolicyLines.
  return [...(fee > 0 ? [cancellation] : []), ...(noShow > 0 ? [absence] : [])];
}

export function getClientPolicyLines(policy: AppointmentPolicy): ReactNode[] {
  const { strategy, lateCancellationAndRescheduleWindowInMinutes: window } = policy;
  // The strategy picks a function that is called at once with the policy. NO_PROTECTION yields no
  // lines, so it goes straight to the fallbacks.
  const lines = { DEPOSIT: depositLines, CARD_CONFIRMATION: cardLines, NO_PROTECTION: () => [] }[strategy](
    policy,
  );
  // Sentences about money take precedence, so the window is judged on its own only when no deposit
  // or fee applies.
  if (lines.length) return lines;
  if (window < 0) return [__('Appointments can’t be rescheduled online.')];
  if (window > 0)
    return [
      html__(
        'Please cancel at least <strong>%{timeToCancel} before</strong> appointment.',
        { timeToCancel: describeWindow(window) },
        TAGS,
      ),
    ];
  // Reached only with a window of exactly 0. A deposit or card policy without amounts ends here
  // too, and then reads as not cancelable.
  return [
    strategy === 'NO_PROTECTION' ? __('Cancel for free anytime.') : __('Appointments cannot be canceled.'),
  ];
}
