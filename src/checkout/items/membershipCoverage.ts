/*
 * Works out which services a client's paid plans cover, and tests a single offer against that. The
 * plans are first reduced to one flag and one list of ids, so the test for each tile needs no
 * further look at the plans.
 */
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import type { CheckoutPaidPlanInstance } from '#src/clients/shared/CheckoutPaidPlanInstance.ts';

export interface ServicesInMembership {
  /**
   * One plan that covers everything is enough to set this, and the ids then no longer matter.
   */
  all: boolean;
  /**
   * Gathered from the plans together; an id may occur twice, which doesn't affect the lookup.
   */
  splIds: readonly string[];
}

export const getServicesInMembership = (
  plans: readonly CheckoutPaidPlanInstance[],
): ServicesInMembership => ({
  all: plans.some(({ offerItemsCount }) => offerItemsCount.servicePricingLevels === 'all'),
  splIds: plans
    .flatMap(({ membershipOfferItems }) => membershipOfferItems)
    .filter(({ itemType }) => itemType === 'service-pricing-levels')
    .map(({ itemId }) => itemId),
});

/** Each variant of a service has its own tile. Memberships never cover a bundle. */
export const isCoveredByMembership = (
  coverage: ServicesInMembership | null,
  { servicePricingLevelId: id }: Pick<OfferItem, 'servicePricingLevelId'>,
) => Boolean(coverage && id && (coverage.all || coverage.splIds.includes(id)));
