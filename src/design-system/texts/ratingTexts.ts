import { __ } from '#src/design-system/texts.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

/** The words from the worst rating to the best. They are read when shown, to follow the language. */
export const RATING_LABELS = [
  () => __('Terrible'),
  () => __('Bad'),
  () => __('Okay'),
  () => __('Good'),
  () => __('Great'),
];

function ratingLabel(rating: number): string {
  const index = Math.min(Math.max(Math.round(rating) - 1, 0), RATING_LABELS.length - 1);
  return RATING_LABELS[index]!();
}

/** A rating with the given number of decimals, rounding half up: 4.25 gives "4.3". */
export const formatRatingValue = (rating: number, decimals = 0) =>
  formatNumber(rating, { minimumFractionDigits: decimals, maximumFractionDigits: decimals });

interface RatingTextOptions {
  precision?: number;
  label?: boolean;
}

/** "5 Great", or the number alone. */
export function formatRatingWithLabel(
  rating: number,
  { precision = 0, label = true }: RatingTextOptions = {},
): string {
  const value = formatRatingValue(rating, precision);
  return label ? `${value} ${ratingLabel(rating)}` : value;
}
