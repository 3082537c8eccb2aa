/*
 * Words the milestones of the referral program, for the list of what is asked and for the progress
 * of one business. Callers have to expect undefined and leave that step out.
 */
import type { FormattedPrice } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { __ } from '#src/marketing/texts.ts';
import { REFERRAL_MILESTONE as MILESTONE, type ReferralMilestoneStep } from '#src/marketing/wire.ts';

/** What an invited business has to do; undefined for a milestone that isn't shown. */
export function getReferralMilestoneLabel(
  { name, data }: ReferralMilestoneStep,
  { formatPrice }: { formatPrice: (price: FormattedPrice) => string },
) {
  switch (name) {
    case MILESTONE.ACCOUNT_CREATED:
      return __('Your friend signs up their business via your invite link');
    case MILESTONE.PAYMENTS_ENABLED:
      return __('They set up their Quorvel account and payment processing');
    case MILESTONE.PAYMENTS_PROCESSED:
      // The sentence is built around the amount, so without one the step isn't shown.
      return data?.collectedValue
        ? __('They process %{moneyProcessAmount} in card payments', {
            moneyProcessAmount: formatPrice({ price: data.collectedValue, precision: 0 }),
          })
        : undefined;
    // A milestone that has no case above stays hidden until it is given a text here.
    default:
      return undefined;
  }
}
