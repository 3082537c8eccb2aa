/*
 * Maps the period codes of the loyalty program to translated labels. Each label is a function, so
 * the translation is looked up when the label is shown and not once when the module loads.
 */
import { __ } from '#src/clients/texts.ts';
import type { EarnLimitPeriod, PointsExpiryPeriod, TierValidityPeriod } from '#src/clients/wire.ts';

export const EARN_LIMIT_PERIOD_NAMES: Record<EarnLimitPeriod, () => string> = {
  ONE_DAY: () => __('1 day'),
  SEVEN_DAYS: () => __('7 days'),
  THIRTY_DAYS: () => __('30 days'),
  LIFETIME: () => __('Lifetime'),
};

export const POINTS_EXPIRY_PERIOD_NAMES: Record<PointsExpiryPeriod, () => string> = {
  SIX_MONTHS: () => __('6 months'),
  TWELVE_MONTHS: () => __('12 months'),
  TWENTY_FOUR_MONTHS: () => __('24 months'),
  NEVER: () => __('Never'),
};

/**
 * Here `LIFETIME` is worded as a span looking back, unlike in the earn limits.
 */
export const TIER_VALIDITY_NAMES: Record<TierValidityPeriod, () => string> = {
  LIFETIME: () => __('Since the program started'),
  TWELVE_MONTHS: () => __('Over the last 12 months'),
};
