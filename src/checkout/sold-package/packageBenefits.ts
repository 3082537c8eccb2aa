/*
 * Recognises rewards that come from a package and words their labels, including how much of a
 * limited benefit is left.
 */
import { __, n__ } from '#src/checkout/texts.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';

type Word = string | null | undefined;

interface Usage {
  rewardType?: Word;
  usageRemaining?: number | null;
  usageQuantity?: number | null;
}

export const isPackageBenefit = (origin: Word, rewardType: Word) =>
  (origin === 'PACKAGES' || origin === 'PROVISIONAL') &&
  (rewardType === 'FREE_SERVICE' || rewardType === 'FREE_PRODUCT');

export const getPackageBenefitItemLabel = (rewardType: Word) =>
  rewardType === 'FREE_SERVICE' ? __('Included session') : __('Included item');

/** Empty for benefits without a limit. */
export function formatDiscountUsage({
  rewardType,
  usageRemaining: remaining,
  usageQuantity: count,
}: Usage): string {
  // A remaining value of 0 passes this check and reads “0 of 5 left”; a missing or zero quantity
  // gives no text.
  if (typeof remaining !== 'number' || !count) return '';
  // The plural follows the total, not the remainder: 1 of 5 takes the plural form.
  return rewardType === 'FREE_SERVICE'
    ? n__('%{remaining} of %{count} session left', '%{remaining} of %{count} sessions left', count, {
        remaining,
      })
    : __('%{remaining} of %{count} left', { remaining, count });
}

/**
 * Usage text can be empty, so blank parts are dropped before joining and no separator is left
 * dangling at the end.
 */
export const formatPackageBenefitLabel = ({
  b2bLabel,
  ...usage
}: Usage & { b2bLabel?: { description?: Word } | null }) =>
  [b2bLabel?.description || __('Package benefit'), formatDiscountUsage(usage)]
    .filter(Boolean)
    .join(DotCharacter);
