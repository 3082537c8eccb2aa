/*
 * Builds reusable filters for offers: `keep` turns a test on one item into a function that filters
 * a list and preserves its element type. Some filters are ready to use, while the `FromList` ones
 * first take ids and then return the filter.
 */
import { PRICE_TYPE } from '#src/core/wire.ts';

interface Filterable {
  id: string;
  package?: unknown;
  onlineBookingEnabled?: boolean;
  servicePricingLevel?: { priceType?: string; voucherEnabled?: boolean; serviceId: string | number } | null;
}

const keep =
  (test: (item: Filterable) => unknown) =>
  <Item extends Filterable>(items: readonly Item[]) =>
    items.filter(test);

/** Which offers a voucher, a reward or a campaign may cover. */
export const offerItemFilters = {
  includeOnlyUpsellableServices: keep(
    (item) =>
      !item.package && item.onlineBookingEnabled && item.servicePricingLevel?.priceType !== PRICE_TYPE.FREE,
  ),
  excludeServicesDisabledForVouchers: keep(
    ({ servicePricingLevel: level }) => !level || level.voucherEnabled,
  ),
  excludeServicesSoldOnlyOffline: keep((item) => item.onlineBookingEnabled),
  excludePackages: keep((item) => !item.package),

  // The ids are those of the offers themselves, not of services; the set is built once per filter.
  includeOnlySplsFromList(ids: readonly string[]) {
    const wanted = new Set(ids);
    return keep(({ id }) => wanted.has(id));
  },
  // Ids are compared as strings here, so a numeric `serviceId` of 12 matches "12". Items without a
  // pricing level, such as packages, are kept.
  excludeServiceFromList: (serviceIds: readonly string[]) =>
    keep(({ servicePricingLevel: level }) => !level || !serviceIds.includes(String(level.serviceId))),
  // Unlike the exclusion above, this drops items without a pricing level.
  includeOnlyServicesFromList: (serviceIds: readonly (string | number)[]) =>
    keep(({ servicePricingLevel: level }) => level && serviceIds.includes(level.serviceId)),
};
