/*
 * Turns a service into the values of a row, with its duration worked into the description.
 */
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { __ } from '#src/catalog/texts.ts';
import { formatDurationRangeText } from '#src/core/dates/formatDuration.ts';

type Offer = Pick<OfferItem, 'name' | 'retailPrice' | 'priceType' | 'durationInSeconds'> & {
  description?: string | null;
  nonDiscountedPrice?: number | null;
  /** In seconds. */
  durationRange?: { min: number; max: number } | null;
  includedInPaidPlan?: boolean;
};

/** A service as a membership's list shows it. */
export function toIncludedServiceRow(offer: Offer) {
  const { name, description, retailPrice, nonDiscountedPrice, priceType, includedInPaidPlan = false } = offer;
  // Without a range, the single duration serves as both ends: 1800 seconds become a range from
  // 1800 to 1800. Without a description, the duration stands alone, so no stray comma comes before
  // it.
  const { min, max } = offer.durationRange ?? { min: offer.durationInSeconds, max: offer.durationInSeconds };
  const duration = formatDurationRangeText(min, max);
  return {
    description: description ? __('%{description}, %{duration}', { description, duration }) : duration,
    name,
    retailPrice,
    nonDiscountedPrice,
    priceType,
    includedInPaidPlan,
  };
}
