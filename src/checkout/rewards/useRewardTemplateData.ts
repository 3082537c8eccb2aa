/*
 * Turns a reward template into two selections, one for services and one for products, that callers
 * can read without checking the template's type. At most one of them carries data from the
 * template.
 */
import type { POS_RewardTemplateForDetailedConstraintsFragment } from '#src/core/graphql/types.ts';

export type RewardTemplate = POS_RewardTemplateForDetailedConstraintsFragment;

/** The items that a reward makes free. A discount has none. */
export function useRewardTemplateData(template: RewardTemplate | null | undefined) {
  // A missing template or one of another type leaves this undefined, so the defaults below apply:
  // nothing selected and empty lists.
  const service = template?.__typename === 'Rewards_FreeServiceRewardTemplate' ? template : undefined;
  const product = template?.__typename === 'Rewards_FreeProductRewardTemplate' ? template : undefined;
  return {
    freeServiceRewardData: {
      allServicePricingLevelsSelected: service?.allServicePricingLevelsSelected ?? false,
      selectedServicePricingLevelIds: service?.selectedServicePricingLevelIds ?? [],
    },
    freeProductRewardData: {
      allProductsSelected: product?.allProductsSelected ?? false,
      excludedProductIds: product?.excludedProductIds ?? [],
      selectedProductIds: product?.selectedProductIds ?? [],
    },
  };
}
