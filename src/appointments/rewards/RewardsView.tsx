/*
 * Shows the rewards of an appointment in a dialog, where owned ones are ticked on or off and
 * further ones are redeemed for points. Both lists come from the priced order, while the points
 * balance has its own query, so the two load and fail separately. Ticking a reward changes the
 * selection for the whole order or for a single item, depending on its level. Redeeming sends the
 * request first, then reloads the balance and refreshes the order preview, because spending points
 * affects both.
 */
import { modalFields } from '#src/appointments/actions/FormModal.tsx';
import { useAppointmentPrices } from '#src/appointments/prices/AppointmentPrices.ts';
import { getPriceModifierLabel } from '#src/appointments/prices/linePrices.ts';
import { refreshPurchaseOrderPreviewV2 } from '#src/appointments/prices/previews.ts';
import type { PriceModifier } from '#src/appointments/prices/priceModifiers.ts';
import { priceModifierStore } from '#src/appointments/prices/priceModifierStore.ts';
import type { PricedOrder } from '#src/appointments/prices/purchaseOrderStore.ts';
import { __, n__ } from '#src/appointments/texts.ts';
import { Section } from '#src/appointments/view-drawer/Section.tsx';
import { RewardsLoadError } from '#src/checkout/shared/rewardStates.tsx';
import { useRedeemCustomerReward } from '#src/checkout/shared/useRedeemCustomerReward.ts';
import { useGatewayQuery } from '#src/core/graphql/gatewayHooks.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { Checkbox } from '#src/design-system/toggles/Checkbox.tsx';
import { useFormatAmount } from '#src/payment-processing/shared/feeValues.ts';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { toRewardType } from './rewardEnumMappings.ts';
import { appointmentLoyaltyPointsBalance } from './rewards.graphql.ts';

type Redeemable = NonNullable<PricedOrder['rewardsAvailableToRedeem']>[number];

/**
 * The query is paused while there is no customer, and the balance reads as 0 until data arrives.
 * Callers therefore need isLoading and hasFailed to tell a real 0 from an unknown balance.
 */
export function useLoyaltyPointsBalance(customerId: string | null) {
  const [{ data, error, fetching }, read] = useGatewayQuery({
    query: appointmentLoyaltyPointsBalance,
    variables: { customerId: customerId ?? '' },
    pause: !customerId,
  });
  // An error that comes together with data doesn't count as a failure, so a balance that is
  // already there stays usable.
  return {
    pointsBalance: data?.customer?.loyaltyPointsBalance.amount ?? 0,
    loyaltyThemeColour: data?.loyaltyWorkspaceSetting?.theme,
    isLoading: fetching,
    hasFailed: Boolean(error && !data),
    // Asks the server instead of the cache, which would still hold the balance from before a
    // redemption.
    refetch: () => read({ requestPolicy: 'network-only' }),
  };
}

/** A reward for one service applies to the first one that it is valid for. */
function RewardRow({ reward, currencyCode }: { reward: PriceModifier; currencyCode: string }) {
  const { id, type, name, level, items } = reward;
  const { discountsOf } = useAppointmentPrices();
  const chosen = priceModifierStore(({ selectedModifiers }) =>
    selectedModifiers.find((one) => one.id === id),
  );
  // The item that already carries the reward wins, so that unticking acts on the same item as
  // ticking did. Otherwise it is the first item without a reason against it: if the first of two
  // items has an unselectableReason and the second has none, the second one's ref is used.
  const ref = chosen?.itemRefs?.[0] ?? items.find(({ unselectableReason }) => !unselectableReason)?.ref;
  // A reason is shown only if the reward is neither chosen nor has an item to go to. The first
  // item's reason then speaks for all of them.
  const reason = chosen || ref ? undefined : items[0]?.unselectableReason;

  function select(isSelected: boolean) {
    // Rewards at basket level belong to no item, so they are set on the whole order and need no
    // ref.
    if (level === 'BASKET') return priceModifierStore.selectOnWhole({ id, type }, isSelected);
    // The ref exists here, since the checkbox is disabled for rewards of other levels that have
    // none.
    const { offers, select: selectOffer } = discountsOf(ref!);
    return selectOffer(
      offers.find((offer) => offer.id === id)!,
      isSelected,
    );
  }
  return (
    <Checkbox
      label={name}
      description={reason ?? getPriceModifierLabel(reward, currencyCode)}
      isChecked={Boolean(chosen)}
      isDisabled={Boolean(reason) || (level !== 'BASKET' && !ref)}
      onChange={({ target }) => select(target.checked)}
    />
  );
}

function RedeemableRow({
  reward,
  isAffordable,
  onRedeem,
}: {
  reward: Redeemable;
  /**
   * Also false while a redemption is being sent, which blocks the buttons of all rows and so
   * prevents spending the same points twice.
   */
  isAffordable: boolean;
  onRedeem: () => unknown;
}) {
  const { name, basePoints, inapplicableReason } = reward;
  const format = useFormatAmount();
  const points = n__('%{count} point', '%{count} points', basePoints);
  // Only a fixed amount is worth naming next to its price, such as a formatted 10 "for 500
  // points". Other types, and types that toRewardType doesn't know, show "500 points" alone.
  const cost =
    toRewardType(reward.type) === 'AMOUNT_DISCOUNT'
      ? __('%{amount} for %{points}', { amount: format(reward.value.value), points })
      : points;
  return (
    <Flex gap="200" alignItems="center" justifyContent="space-between">
      <div>
        <Text font="body-s-medium">{name}</Text>
        <Text font="body-xs-regular" color="neutralFaded">
          {inapplicableReason?.explanation ?? cost}
        </Text>
      </div>
      <Button
        variant="secondary"
        size="s"
        aria-label={__('Redeem %{name}', { name })}
        isDisabled={!isAffordable || Boolean(inapplicableReason)}
        onAction={onRedeem}
      >
        {__('Redeem')}
      </Button>
    </Flex>
  );
}

export default function RewardsView({ customerId, closeModal }: RoutedModalProps & { customerId: string }) {
  const { order } = useAppointmentPrices();
  const { pointsBalance, isLoading, hasFailed, refetch } = useLoyaltyPointsBalance(customerId);
  const { redeemCustomerReward, isSubmitting } = useRedeemCustomerReward({ customerId });
  const format = useFormatAmount();
  // Without an order both lists are empty, so a row is rendered only when there is an order to
  // take the currency from.
  const rewards = order?.priceModifiers?.filter(({ type }) => type === 'REWARD') ?? [];
  const redeemable = order?.rewardsAvailableToRedeem ?? [];

  // Also after a failure, since the request may have worked without an answer.
  const redeem = ({ pointsStoreRewardTemplateId, basePoints }: Redeemable) =>
    redeemCustomerReward({ pointsStoreRewardTemplateId, pointsAmount: basePoints }).finally(() => {
      // The reload of the balance isn't waited for, but the preview refresh is returned, so the
      // promise settles after it. A failed redemption still rejects afterwards.
      refetch();
      return refreshPurchaseOrderPreviewV2();
    });

  return (
    <ConfirmationModal
      isOpen
      title={__('Rewards')}
      description={order && __('The appointment costs %{amount}.', { amount: format(order.totalAmount) })}
      confirmButtonText={__('Done')}
      cancelButtonText={null}
      onConfirm={() => closeModal()}
      onClose={() => closeModal()}
    >
      <div className={modalFields}>
        {rewards.map((reward) => (
          <RewardRow key={reward.id} reward={reward} currencyCode={order!.currencyCode} />
        ))}
        {redeemable.length > 0 && hasFailed && <RewardsLoadError onRetry={refetch} />}
        {redeemable.length > 0 && !hasFailed && (
          <Section
            title={
              isLoading
                ? __('Points')
                : n__('%{count} point to spend', '%{count} points to spend', pointsBalance)
            }
          >
            {redeemable.map((reward) => (
              <RedeemableRow
                key={reward.id}
                reward={reward}
                isAffordable={!isSubmitting && reward.basePoints <= pointsBalance}
                onRedeem={() => redeem(reward)}
              />
            ))}
          </Section>
        )}
      </div>
    </ConfirmationModal>
  );
}
