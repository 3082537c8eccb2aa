/*
 * Loads what a client's points can buy in an order and works out how many of them to use. The
 * least and the most that an offer allows are the bounds for the suggestion and for the choices in
 * the claim dialog.
 */
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __, n__ } from '#src/checkout/texts.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { RedeemableRewardFragment } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { rewardListInsideCheckout } from './orderRewards.graphql.ts';
import { getRedeemablePoints, getRewardValueForPoints } from './rewardPoints.ts';

export type PointsOffer = RedeemableRewardFragment;

export const hasRewards = ({ availableRewards, rewardsAvailableToRedeem }: CheckoutOrder) =>
  availableRewards.length + rewardsAvailableToRedeem.length > 0;

/** The client's points and what they can be exchanged for in this order. Reloaded whenever that may have changed. */
export function usePointsOffers({ id: orderId, customerId, totalAmount, availableRewards }: CheckoutOrder) {
  // Only the number of rewards is in the key, so selecting one doesn't reload by itself, but a
  // total that changes with it does.
  const { data, error, retry } = useNewestRead(
    [orderId, customerId, totalAmount, availableRewards.length],
    () => readOrThrow(rewardListInsideCheckout, { orderId }),
  );
  // Without data the offers stay undefined, which callers take as not loaded, unlike an empty
  // list.
  const { customer, rewardsAvailableToRedeem: offers } = data?.order ?? {};
  return {
    offers,
    customerName: customer?.firstName ?? '',
    balance: customer?.loyaltyPointsBalance.amount ?? 0,
    error,
    retry,
  };
}

/**
 * With basePoints of 100 and a minimum of 250 this is 250; without a minimum it is 100.
 */
export const leastPointsFor = ({ basePoints, pointsStoreRewardTemplate }: PointsOffer) =>
  Math.max(basePoints, pointsStoreRewardTemplate.minimumPointsAmount ?? 0);

export const mostPointsFor = (
  { basePoints, pointsStoreRewardTemplate: terms }: PointsOffer,
  balance: number,
) =>
  getRedeemablePoints({
    basePoints,
    redemptionMethod: terms.redemptionMethod,
    maxRewardPoints: terms.maximumPointsAmount,
    availableCustomerPoints: balance,
  });

/** As many points as the client has, but no more than the sale can use. */
export function suggestPointsFor(offer: PointsOffer, balance: number, totalAmount: string) {
  const most = mostPointsFor(offer, balance);
  // Only a fixed value can be compared with the total of the sale.
  if (offer.value.type !== 'FIXED') return most;
  // If 100 points are worth 10.00, a sale of 25.00 has room for 2 whole rewards, so 200 points are
  // useful.
  const useful = Math.floor(Number(totalAmount) / Number(offer.value.value)) * offer.basePoints;
  // A client who could use 500 points gets 200 suggested in that example. For a sale of 5.00 the
  // useful number is 0, and the least is suggested instead.
  return Math.max(leastPointsFor(offer), Math.min(most, useful));
}

export const formatPoints = (count: number) => n__('%{count} point', '%{count} points', count);

/** "£10.00 off" for money, else the reward's name. */
export function useOfferName() {
  // The amount depends on the points, so the same offer has a different name for each number of
  // them.
  const { format } = useOrderMoney();
  return (offer: PointsOffer, points: number) =>
    offer.value.type === 'FIXED'
      ? __('%{amount} off', { amount: format(getRewardValueForPoints(offer, points)) })
      : offer.name;
}
