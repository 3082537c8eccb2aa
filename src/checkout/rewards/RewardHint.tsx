import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { formatPoints, suggestPointsFor, useOfferName, usePointsOffers } from './pointsOffers.ts';
import { RewardsModal } from './RewardsModal.tsx';

/** A last reminder of the client's points and rewards before the payment. */
export function RewardHint({ order }: { order: CheckoutOrder }) {
  const { offers, balance } = usePointsOffers(order);
  const nameOf = useOfferName();
  const offer = offers?.find(({ applicable }) => applicable);
  const unused = order.availableRewards.find(({ selectable, selected }) => selectable && !selected);
  const hint = offer
    ? __('The client has %{points}, enough for %{reward}.', {
        points: formatPoints(balance),
        reward: nameOf(offer, suggestPointsFor(offer, balance, order.totalAmount)),
      })
    : unused && __('The client has a reward for this sale: %{reward}.', { reward: unused.name });
  return (
    offers &&
    hint && (
      <Callout
        variant="accent"
        css={{ alignItems: 'center' }}
        description={hint}
        suffix={
          <Button variant="secondary" size="s" onAction={() => RewardsModal.navigateTo()}>
            {__('Use reward')}
          </Button>
        }
      />
    )
  );
}
