/*
 * Works out how many points a customer can redeem for a reward and what those points are worth.
 * The redemption method decides the path: an incremental reward scales with the points, while any
 * other has one fixed price and value. The functions for value and adjustability both build on the
 * same rounded-down point count, so the three agree on what a whole step is.
 */
import type { POS_RewardTemplateForDetailedConstraintsFragment } from '#src/core/graphql/types.ts';
import { divideAmount, multiplyAmount } from '#src/localisation/money/money.ts';

const INCREMENTAL = 'INCREMENTAL';

interface Spending {
  availableCustomerPoints: number;
  /** "INCREMENTAL" takes any whole number of steps, any other exactly one. */
  redemptionMethod: string | null | undefined;
  /** The points needed for one step. */
  basePoints: number;
}

export function getRedeemablePoints(spending: Spending & { maxRewardPoints?: number | null }): number {
  const { maxRewardPoints, availableCustomerPoints, redemptionMethod, basePoints } = spending;
  if (redemptionMethod !== INCREMENTAL) return basePoints;
  // Without a maximum, only the customer's balance limits the points.
  const most = Math.min(maxRewardPoints ?? Infinity, availableCustomerPoints);
  // Rounds down to whole steps: with 250 points, a maximum of 220 and steps of 50, 220 - 20 gives
  // 200. A step of 0 would make the remainder NaN, hence the check.
  return basePoints > 0 ? most - (most % basePoints) : 0;
}

interface PointsReward {
  basePoints: number;
  value: { value: number | string };
  pointsStoreRewardTemplate: { redemptionMethod: string; maximumPointsAmount?: number | null };
}

export function getRewardValueForPoints(reward: PointsReward, availableCustomerPoints: number): number {
  const { basePoints, value, pointsStoreRewardTemplate } = reward;
  const { redemptionMethod, maximumPointsAmount: maxRewardPoints } = pointsStoreRewardTemplate;
  if (redemptionMethod !== INCREMENTAL) return Number(value.value);
  const points = getRedeemablePoints({
    maxRewardPoints,
    availableCustomerPoints,
    redemptionMethod,
    basePoints,
  });
  // Zero points return 0 before any division, which also covers a step of 0. Otherwise 200 points
  // in steps of 50, worth 5 each, give 4 × 5 = 20.
  return points && Number(multiplyAmount(divideAmount(points, basePoints), value.value));
}

/** Whether there are at least two amounts to choose from. */
export function canAdjustPointsAmount({
  maxPointsAmount,
  minPointsAmount,
  ...spending
}: Spending & { maxPointsAmount?: number | null; minPointsAmount?: number | null }): boolean {
  const most = getRedeemablePoints({ ...spending, maxRewardPoints: maxPointsAmount });
  // One full step must fit between the lowest choice and the highest. With steps of 50 and no
  // minimum, 100 points pass (100 - 50 >= 50) but 50 points don't.
  return most - Math.max(spending.basePoints, minPointsAmount ?? 0) >= spending.basePoints;
}

export function getRewardTemplateValue(
  template: POS_RewardTemplateForDetailedConstraintsFragment | null | undefined,
) {
  if (template?.__typename === 'Rewards_AmountDiscountRewardTemplate') return template.amountValue;
  return template?.__typename === 'Rewards_PercentageDiscountRewardTemplate'
    ? template.percentageValue
    : null;
}
