/*
 * Tells the person at the checkout that the client could use points or a reward, with a button
 * that opens the rewards. Points that are enough for an offer come first, then a reward that isn't
 * used yet. If there is neither, nothing is rendered.
 */
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { __ } from '#src/checkout/texts.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Callout } from '#src/design-system/callout/Callout.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { useIsAboveBreakpoint } from '#src/design-system/hooks/useIsAboveBreakpoint.ts';
import { formatPoints, suggestPointsFor, useOfferName, usePointsOffers } from './pointsOffers.ts';
import { RewardsModal } from './RewardsModal.tsx';

// The height of the hint, so that the ways to pay don't move under the finger. On a phone, its button wraps.
const HEIGHTS = { phone: 84, other: 56 };

/** What the client has for this sale: points or a reward. */
export function RewardHint({ order }: { order: CheckoutOrder }) {
  const { offers, balance, error } = usePointsOffers(order);
  const isWide = useIsAboveBreakpoint('smalltablet');
  const nameOf = useOfferName();
  // The first applicable offer is the one that gets named, in the order in which they were loaded.
  const offer = offers?.find(({ applicable }) => applicable);
  // A reward that is already selected for the sale needs no hint.
  const unused = order.availableRewards.find(({ selectable, selected }) => selectable && !selected);
  const hint = offer
    ? __('%{points}, enough for %{reward}', {
        points: formatPoints(balance),
        reward: nameOf(offer, suggestPointsFor(offer, balance, order.totalAmount)),
      })
    : unused && __('The client has a reward for this sale: %{reward}.', { reward: unused.name });
  // Missing offers mean that they are still loading or that loading failed. Loading keeps the
  // space with a skeleton; a failure shows nothing here.
  if (!offers) return !error && <Skeleton width="100%" height={isWide ? HEIGHTS.other : HEIGHTS.phone} />;
  return (
    hint && (
      <Callout
        variant="accent"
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
