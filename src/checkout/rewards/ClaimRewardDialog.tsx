/*
 * Asks for confirmation before points are exchanged for a reward. The number of points starts from
 * a suggestion and lives in the dialog's state; the title, the cost and the remaining balance all
 * follow from it, and submitting hands it to onClaim. The reward's template is loaded separately
 * and only feeds the terms, so a skeleton or an error with a retry takes their place until it is
 * there.
 */
import { useState } from 'react';
import { describeIncluded } from '#src/catalog/shared/benefitWords.ts';
import { levelItemId } from '#src/catalog/shared/OfferItem.ts';
import { useServiceOptionGroups } from '#src/catalog/shared/useServiceOptionGroups.ts';
import { CheckoutDialog } from '#src/checkout/new-sale/CheckoutDialog.tsx';
import { useOrderMoney } from '#src/checkout/new-sale/useOrderMoney.ts';
import type { CheckoutOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { RewardsLoadError } from '#src/checkout/shared/rewardStates.tsx';
import { __ } from '#src/checkout/texts.ts';
import { RewardTypeBadge } from '#src/clients/shared/RewardTypeBadge.tsx';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { claimableRewardDetailsModalInsideCheckout } from './orderRewards.graphql.ts';
import {
  formatPoints,
  leastPointsFor,
  mostPointsFor,
  type PointsOffer,
  suggestPointsFor,
  useOfferName,
} from './pointsOffers.ts';
import { type RewardTemplate, useRewardTemplateData } from './useRewardTemplateData.ts';

const terms = css({ display: 'flex', flexDirection: 'column', gap: '50' });

/**
 * Lists the conditions of a reward, leaving out those that the template doesn't set.
 */
function RewardTerms({ template }: { template: RewardTemplate }) {
  const { freeServiceRewardData: service, freeProductRewardData: product } = useRewardTemplateData(template);
  const menu = useServiceOptionGroups();
  const { format } = useOrderMoney();
  const serviceIds = service.selectedServicePricingLevelIds.map(levelItemId);
  // If all products are selected, the ids are the exceptions; otherwise they are the selection
  // itself. The flag passed to describeIncluded has to match, or the list would be read the wrong
  // way round.
  const productIds = product.allProductsSelected ? product.excludedProductIds : product.selectedProductIds;
  // Products are described only if the services give no description, so there is one choice at
  // most.
  const choice =
    describeIncluded(
      { type: 'SERVICES', allSelected: service.allServicePricingLevelsSelected, ids: serviceIds },
      menu,
    ) ??
    describeIncluded({ type: 'PRODUCTS', allSelected: product.allProductsSelected, ids: productIds }, menu);
  // A condition that doesn't apply leaves an empty or false entry, which is filtered out before
  // rendering. Not every kind of template has allowStacking, hence the check with `in`. The last
  // line doesn't depend on the template.
  const lines = [
    choice && __('Good for one free item: %{choice}', { choice }),
    template.minOrderAmount &&
      __('For a purchase of %{amount} or more', { amount: format(template.minOrderAmount) }),
    'allowStacking' in template && !template.allowStacking && __('Can’t be used with other rewards'),
    __('If this sale isn’t completed, the client keeps the reward.'),
  ];
  return (
    <div className={terms}>
      {lines.filter(Boolean).map((line, index) => (
        <Text key={index} color="neutralFaded">
          {line}
        </Text>
      ))}
    </div>
  );
}

/**
 * The balance is the one from the moment when the offer was picked, and isn't updated while the
 * dialog is open.
 */
interface ClaimRewardProps {
  order: CheckoutOrder;
  offer: PointsOffer;
  balance: number;
  onClaim: (points: number) => unknown;
  onBack: () => void;
  onClose: () => void;
}

/** Shows what the client gets for their points, and asks how many to use. */
export function ClaimRewardDialog({ order, offer, balance, onClaim, onBack, onClose }: ClaimRewardProps) {
  const { pointsStoreRewardTemplateId, basePoints } = offer;
  const nameOf = useOfferName();
  // The suggestion is worked out on the first render only, so a later change of the order's total
  // doesn't overwrite what the person chose.
  const [points, setPoints] = useState(() => suggestPointsFor(offer, balance, order.totalAmount));
  const { data, error, retry } = useNewestQuery(claimableRewardDetailsModalInsideCheckout, {
    orderId: order.id,
    pointsStoreRewardTemplateId,
  });
  // Undefined while loading and after a failure; the error tells the two apart below.
  const template = data?.loyaltyPointsStoreRewardTemplate?.rewardTemplate;
  const least = leastPointsFor(offer);
  // Counts both ends. With a least of 200, a most of 500 and basePoints of 100, that is 300 / 100
  // + 1 = 4 steps. Rounding down leaves out a last step that would go beyond the most.
  const steps = Math.floor((mostPointsFor(offer, balance) - least) / basePoints) + 1;
  // The example gives 200, 300, 400 and 500. If the most is well below the least, the length is
  // negative, which Array.from takes as zero. The select is shown only if there are at least two
  // amounts to choose from.
  const amounts = Array.from({ length: steps }, (_, step) => least + step * basePoints);

  return (
    <CheckoutDialog
      title={nameOf(offer, points)}
      description={__('Costs %{cost}. The client will have %{left} left.', {
        cost: formatPoints(points),
        left: formatPoints(balance - points),
      })}
      submitLabel={__('Redeem')}
      onSubmit={() => onClaim(points)}
      onClose={onClose}
      aside={
        <Button variant="secondary" size="l" onAction={onBack}>
          {__('Back')}
        </Button>
      }
    >
      <div>
        <RewardTypeBadge rewardType={offer.type} loyaltyThemeColour={data?.loyaltyWorkspaceSetting?.theme} />
      </div>
      {amounts.length > 1 && (
        <Select
          label={__('Points to redeem')}
          value={String(points)}
          onChange={({ target }) => setPoints(Number(target.value))}
        >
          {amounts.map((amount) => (
            <Select.Option key={amount} value={String(amount)}>
              {formatPoints(amount) + DotCharacter + nameOf(offer, amount)}
            </Select.Option>
          ))}
        </Select>
      )}
      {template && <RewardTerms template={template} />}
      {!template && (error ? <RewardsLoadError onRetry={retry} /> : <Skeleton height={20} />)}
    </CheckoutDialog>
  );
}
