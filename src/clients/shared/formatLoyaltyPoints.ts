/*
 * Words a count of loyalty points: the raw number picks singular or plural, the localised one is
 * shown.
 */
import { n__ } from '#src/clients/texts.ts';
import { formatNumber } from '#src/localisation/numbers/formatNumber.ts';

export const formatLoyaltyPoints = (count: number) =>
  n__('%{pointsCount} loyalty point', '%{pointsCount} loyalty points', count, {
    pointsCount: formatNumber(count),
  });
