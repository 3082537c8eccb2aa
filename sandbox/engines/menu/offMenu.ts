import type { RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { OfferConfiguration } from '#src/marketing/wire.ts';

/** Whether a variant ("spl12") or a bundle ("p3") can't be booked any more. */
export function isOffMenu({ bundles, pricingLevels, services }: Tables, id: string): boolean {
  if (id.startsWith('p')) return bundles.get(id.slice(1))?.archived ?? true;
  const level = pricingLevels.get(id.slice(3));
  return !level || level.deletedAt !== null || services.need(level.serviceId).archived;
}

/** Null stands for the whole menu, which always has something left. */
export const hasNothingLeft = (tables: Tables, ids: readonly string[] | null) =>
  ids !== null && ids.length > 0 && ids.every((id) => isOffMenu(tables, id));

/** Memberships name variants without the prefix. */
export const coveredBy = ({ pricingLevelIds }: { pricingLevelIds: readonly string[] | null }) =>
  pricingLevelIds?.map((id) => `spl${id}`) ?? null;

/** The services, bundles and products that a reward is for; null if it is for all of a kind, or for memberships. */
function itemsOf({ type, pricingLevelIds, bundleIds, productIds, membershipIds }: RewardTemplate) {
  const isFree = type === 'FREE_SERVICE' || type === 'FREE_PRODUCT';
  const services = type === 'FREE_PRODUCT' ? [] : pricingLevelIds;
  const bundles = type === 'FREE_PRODUCT' ? [] : bundleIds;
  const products = type === 'FREE_SERVICE' ? [] : productIds;
  const hasMemberships = !isFree && (membershipIds === null || (membershipIds ?? []).length > 0);
  if (!services || bundles === null || !products || hasMemberships) return null;
  return [...services.map((id) => `spl${id}`), ...(bundles ?? []).map((id) => `p${id}`), ...products];
}

/** Whether nothing that a reward is for can be sold any more, also once these items have gone. */
export function isUseless(tables: Tables, template: RewardTemplate, going: readonly string[] = []) {
  const isGone = (id: string) =>
    going.includes(id) ||
    (/^\d/.test(id) ? Boolean(tables.products.get(id)?.deletedAt) : isOffMenu(tables, id));
  return itemsOf(template)?.every(isGone) ?? false;
}

/** What clients can buy with their points. */
export const pointsOffersOnSale = (tables: Tables, businessId: string) =>
  tables
    .pointsOffersOf(businessId)
    .filter(({ rewardTemplateId }) => !isUseless(tables, tables.rewardTemplates.need(rewardTemplateId)));

export const offeredBy = (offer: OfferConfiguration) =>
  offer.allServices
    ? null
    : [
        ...offer.includedServicePricingLevelIds.map((id) => `spl${id}`),
        ...offer.includedPackageIds.map((id) => `p${id}`),
      ];
