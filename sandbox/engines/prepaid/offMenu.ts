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

export const offeredBy = (offer: OfferConfiguration) =>
  offer.allServices
    ? null
    : [
        ...offer.includedServicePricingLevelIds.map((id) => `spl${id}`),
        ...offer.includedPackageIds.map((id) => `p${id}`),
      ];
