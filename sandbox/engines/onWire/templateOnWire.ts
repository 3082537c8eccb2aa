/*
 * Describes reward templates, and the rewards given out from them, in the field names of the wire.
 * A reward takes its type and name from its template and also carries the whole template. The
 * lists of ids in a template say by their absence that everything is included.
 */
import type { Reward, RewardTemplate } from '#sandbox/model/loyalty.ts';
import { usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { REWARD_TYPE, REWARD_USAGE_LIMIT } from '#src/clients/wire.ts';

const TEMPLATE_TYPES = {
  AMOUNT_DISCOUNT: 'Rewards_AmountDiscountRewardTemplate',
  PERCENTAGE_DISCOUNT: 'Rewards_PercentageDiscountRewardTemplate',
  FREE_SERVICE: 'Rewards_FreeServiceRewardTemplate',
  FREE_PRODUCT: 'Rewards_FreeProductRewardTemplate',
};

export function templateOnWire(template: RewardTemplate) {
  const { pricingLevelIds, productIds, excludedProductIds = [] } = template;
  // If no bundles are chosen, they follow the choice of services.
  const bundleIds = template.bundleIds === undefined ? pricingLevelIds && [] : template.bundleIds;
  // A template that doesn't mention memberships includes none, whereas null is kept and means all.
  // Bundles differ: unmentioned, they are none if pricing levels are chosen, and all if not.
  const membershipIds = template.membershipIds === undefined ? [] : template.membershipIds;
  // An empty array is truthy, so `!ids` holds only for a missing list. `productIds` of []
  // therefore means no products, and undefined means all of them.
  return {
    ...template,
    __typename: TEMPLATE_TYPES[template.type],
    customName: null,
    isForInStoreUse: true,
    expiryPeriod: template.expiryPeriod ?? null,
    usageLimit: template.usageLimit ?? REWARD_USAGE_LIMIT.SINGLE_USAGE,
    usageQuantity: template.usageQuantity ?? null,
    allServicePricingLevelsSelected: !pricingLevelIds,
    selectedServicePricingLevelIds: pricingLevelIds ?? [],
    excludedServicePricingLevelIds: [],
    allProductsSelected: !productIds,
    selectedProductIds: productIds ?? [],
    excludedProductIds,
    allPackagesSelected: !bundleIds,
    selectedPackageIds: bundleIds ?? [],
    allMembershipsSelected: !membershipIds,
    selectedMembershipIds: membershipIds ?? [],
    excludedMembershipIds: [],
    giftCardsIncluded: false,
  };
}

/**
 * Only these types show a `value`; for a free service or product it is null.
 */
const isDiscount = ({ type }: RewardTemplate) =>
  type === REWARD_TYPE.AMOUNT_DISCOUNT || type === REWARD_TYPE.PERCENTAGE_DISCOUNT;

export function rewardOnWire(tables: Tables, reward: Reward) {
  const template = tables.rewardTemplates.need(reward.templateId);
  const left = usesLeftOf(reward);
  // The status comes from the uses left and not from the expiry date. When `uses` is null, no
  // remaining number is shown, but `left` still decides the status.
  return {
    ...reward,
    type: template.type,
    name: template.name,
    value: isDiscount(template) ? reward.value : null,
    status: left > 0 ? 'ACTIVE' : 'INACTIVE',
    expiresAt: reward.expiresAt ?? null,
    usageRemaining: reward.uses === null ? null : left,
    template: templateOnWire(template),
  };
}
