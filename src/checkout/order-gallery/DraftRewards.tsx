/*
 * Shows a client's points, the rewards they can be redeemed for and the rewards already available
 * to the order. Offers and balance come from a query made here, while the available rewards come
 * from the `order` prop, so the two lists are refreshed separately. Redeeming an offer creates a
 * reward and then selects it on the order, through the same `choose` that the checkboxes use.
 */
import { useQuery } from 'urql';
import { readOrderAnew } from '#src/checkout/data/checkoutMutations.ts';
import { useStableOrder } from '#src/checkout/data/useStableOrder.ts';
import { rewardListInsideCheckout } from '#src/checkout/rewards/orderRewards.graphql.ts';
import { getRedeemablePoints, getRewardValueForPoints } from '#src/checkout/rewards/rewardPoints.ts';
import { useChooseReward } from '#src/checkout/rewards/useUpdateOrderRewards.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import {
  NoRewardsAvailable,
  PointsBalanceCard,
  RewardsLoadError,
  RewardsSkeleton,
} from '#src/checkout/shared/rewardStates.tsx';
import { useRedeemCustomerReward } from '#src/checkout/shared/useRedeemCustomerReward.ts';
import type { RedeemableRewardFragment as Offer } from '#src/core/graphql/types.ts';
import { noop } from '#src/core/values/checks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';

/**
 * The error is checked before the data, since a failed query has no data either and would
 * otherwise show the skeleton with no way to retry. An order without a client in the answer also
 * stays at the skeleton, so everything after these checks can rely on `customer`.
 */
export function DraftRewards({ order, customerId }: { order: CheckoutOrder; customerId: string }) {
  const [{ data, error }, readAgain] = useQuery({
    query: rewardListInsideCheckout,
    variables: { orderId: order.id },
  });
  const { redeemCustomerReward, isSubmitting } = useRedeemCustomerReward({ customerId });
  const { chooseReward } = useChooseReward();
  const { formatPrice } = usePriceFormatter();
  const rewards = useStableOrder(order.availableRewards);
  if (error) return <RewardsLoadError onRetry={readAgain} />;
  if (!data?.order?.customer) return <RewardsSkeleton />;

  const { customer, rewardsAvailableToRedeem: offers } = data.order;
  const balance = customer.loyaltyPointsBalance.amount;
  // The description and the redeem request both use this, so the number of points shown is the
  // number spent.
  const pointsFor = ({
    basePoints,
    pointsStoreRewardTemplate: { redemptionMethod, maximumPointsAmount },
  }: Offer) =>
    getRedeemablePoints({
      basePoints,
      redemptionMethod,
      maxRewardPoints: maximumPointsAmount,
      availableCustomerPoints: balance,
    });
  // The value of a fixed offer depends on the balance, so its label is worked out from the points
  // instead of using the stored name.
  const nameOf = (offer: Offer) =>
    offer.value.type === 'FIXED'
      ? `${formatPrice({ price: getRewardValueForPoints(offer, balance) })} off`
      : offer.name;

  // An error has been shown.
  const choose = (id: string, isChosen?: boolean) => chooseReward(order.id, id, isChosen).catch(noop);
  // The reward has no ID until the points have been redeemed, so choosing it has to wait for the
  // answer. The failure handler is the second argument of `then`, so it runs only when redeeming
  // itself fails, not when choosing does.
  const redeem = (offer: Offer) =>
    redeemCustomerReward({
      pointsStoreRewardTemplateId: offer.pointsStoreRewardTemplateId,
      pointsAmount: pointsFor(offer),
    }).then(
      (result) => choose(result.data!.result.rewardId),
      // The request may have worked without an answer.
      async () => {
        // If the points were spent after all, the balance and offers here are out of date, and so
        // is the order's list of rewards. Each has its own source, so both are read again, and a
        // reward that was created can then be ticked by hand instead of being redeemed twice.
        readAgain();
        await readOrderAnew(order.id);
      },
    );

  return (
    <>
      <PointsBalanceCard customerName={customer.firstName} pointsBalance={balance} />
      {offers.map((offer) => (
        <ListItem key={offer.id} variant="low">
          <ListItem.Content>
            <ListItem.Content.Label label={nameOf(offer)} />
            <ListItem.Content.Description
              description={offer.inapplicableReason?.explanation ?? `${pointsFor(offer)} points`}
            />
          </ListItem.Content>
          <ListItem.Suffix
            rightSection={
              <Button
                size="s"
                variant="secondary"
                aria-label={`Redeem ${nameOf(offer)}`}
                isDisabled={!offer.applicable || isSubmitting}
                onAction={() => redeem(offer)}
              >
                Redeem
              </Button>
            }
          />
        </ListItem>
      ))}
      {rewards.map(({ id, name, b2bLabel, selected, selectable, unselectableReason }) => (
        <Checkbox
          key={id}
          label={name}
          description={unselectableReason?.explanation ?? b2bLabel.description}
          isChecked={selected}
          isDisabled={!selectable}
          onChange={() => void choose(id, !selected)}
        />
      ))}
      {!offers.length && !rewards.length && <NoRewardsAvailable refetch={readAgain} />}
    </>
  );
}
