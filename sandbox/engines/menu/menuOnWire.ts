// The menu as it is sent, for REST and GraphQL alike.
import { offerOf, type OfferedBy } from './offers.ts';
import type { Bundle, Override, PricingLevel, Service } from '#sandbox/model/catalog.ts';
import type { Tables } from '#sandbox/world/tables.ts';

const bySortingId = (a: { sortingId: number }, b: { sortingId: number }) => a.sortingId - b.sortingId;

/**
 * Deleted groups are always left out, archived ones unless they are asked for. The sort makes a
 * copy, so the tables keep their order.
 */
export const groupsOf = (tables: Tables, businessId: string, withArchived = false) =>
  tables
    .serviceGroupsOf(businessId)
    .filter(({ isDeleted, archivedAt }) => !isDeleted && (withArchived || !archivedAt))
    .toSorted(bySortingId);

export const levelsOf = (tables: Tables, serviceId: string) =>
  tables.pricingLevelsOf(serviceId).filter((level) => !level.deletedAt);

/**
 * The items field alone tells the two apart, so a service must never get a field of that name.
 */
export const isBundle = (entry: Service | Bundle): entry is Bundle => 'items' in entry;

/**
 * The prefix keeps a service and a bundle with the same id apart: 12 becomes s12 or p12.
 */
export const menuIdOf = (entry: Service | Bundle) => `${isBundle(entry) ? 'p' : 's'}${entry.id}`;

/** Services and bundles, category by category. */
export function menuOf(tables: Tables, businessId: string) {
  // Archived entries stay in, so callers who don't want them have to drop them, as redeemableOn
  // does.
  const entries = [...tables.servicesOf(businessId), ...tables.bundlesOf(businessId)].filter(
    ({ isDeleted }) => !isDeleted,
  );
  const byGroup = Map.groupBy(entries, ({ groupId }) => groupId);
  // Archived categories are included, so their entries stay on the menu. Entries of a deleted
  // category drop out, even if they aren't deleted themselves, and an empty category adds nothing.
  return groupsOf(tables, businessId, true).flatMap(({ id }) => byGroup.get(id)?.toSorted(bySortingId) ?? []);
}

export const servicesIn = (tables: Tables, entry: Service | Bundle) =>
  isBundle(entry)
    ? entry.items.map((item) =>
        tables.services.need(tables.pricingLevels.need(item.pricingLevelId).serviceId),
      )
    : [entry];

/** The locations where all of the entry's services are offered. */
export function locationIdsOf(tables: Tables, entry: Service | Bundle) {
  // A service without a list of locations is offered everywhere, one with an empty list nowhere.
  // If one service of a bundle is at 1 and 2 and the other at 2 and 3, only 2 remains.
  const services = servicesIn(tables, entry);
  return tables
    .locationsOf(entry.businessId)
    .filter(
      ({ id, deletedAt }) =>
        !deletedAt && services.every(({ locationIds }) => locationIds?.includes(id) ?? true),
    )
    .map(({ id }) => id);
}

/**
 * An empty list of resources means that any of the type will do. A room that meets two needs is
 * listed twice.
 */
export const roomsOf = (tables: Tables, { resourceNeeds }: Service) =>
  resourceNeeds.flatMap(({ locationId, resourceTypeId, resourceIds }) =>
    tables
      .resourcesAt(locationId)
      .filter(
        ({ id, typeId }) => typeId === resourceTypeId && (!resourceIds.length || resourceIds.includes(id)),
      ),
  );

/**
 * The id comes from the position, so the second need of service 7 is 7-1, and reordering the needs
 * changes their ids.
 */
export const requirementsOf = (tables: Tables, { id, resourceNeeds }: Service) =>
  resourceNeeds.map((need, index) => ({
    ...need,
    id: `${id}-${index}`,
    resourceTypeName: tables.resourceTypes.get(need.resourceTypeId)?.name ?? '',
  }));

export function levelTermsOf(level: PricingLevel) {
  const minutesWith = (by: OfferedBy) => offerOf(level, by).durationInSeconds / 60;
  // Null means that the override leaves this value alone. A price of 0 is kept as a price, but a
  // duration of 0 counts as no override. Durations come from offerOf, for this one employee or
  // location.
  const differences = ({ price, priceType, durationInSeconds }: Override, by: OfferedBy) => ({
    duration: durationInSeconds ? minutesWith(by) : null,
    price: price ?? null,
    priceType: priceType ?? null,
  });
  // Only the first segment that isn't servicing is reported as extra time; timeSegments below has
  // them all. Segments keep their lengths in seconds, whereas duration is in minutes.
  const extra = level.segments.find(({ type }) => type !== 'SERVICING');
  const { id, serviceId, name, price, priceType, deletedAt } = level;
  return {
    id,
    serviceId,
    name,
    price,
    priceType,
    deletedAt,
    duration: minutesWith({}),
    timeSegments: level.segments.map(({ type, ...segment }, index) => ({
      ...segment,
      id: `${id}-${index}`,
      durationType: `${type}_TIME`,
    })),
    extraTimeInSeconds: extra?.durationInSeconds ?? null,
    extraTimeType: extra ? (extra.type === 'BLOCKED' ? 'BLOCKING' : 'PROCESSING') : null,
    employeeOverrides: Object.entries(level.employeeOverrides).map(([employeeId, override]) => ({
      ...differences(override, { employeeId }),
      employee: { id: employeeId },
    })),
    locationOverrides: Object.entries(level.locationOverrides).map(([locationId, override]) => ({
      ...differences(override, { locationId }),
      location: { id: locationId },
    })),
  };
}

/** A bundle has one version here, under its own id. */
export const versionOf = (bundle: Bundle) => ({
  id: bundle.id,
  name: bundle.name,
  description: bundle.description,
  onlineBookingEnabled: bundle.onlineBookingEnabled,
  type: bundle.type,
  customPrice: bundle.retailPrice,
  percentageDiscount: bundle.percentageDiscount,
  validTo: null,
  items: bundle.items.map(({ id, pricingLevelId }, sortingId) => ({
    id,
    sortingId,
    servicePricingLevelId: pricingLevelId,
  })),
});

/**
 * Lists what can be redeemed in menu order: a bundle under its own id, a service through each of
 * its levels. A service with levels 4 and 5 gives spl4 and spl5, or nothing if vouchers are off
 * for it.
 */
export const redeemableOn = (tables: Tables, businessId: string) =>
  menuOf(tables, businessId).flatMap((entry) => {
    if (entry.archived) return [];
    if (isBundle(entry)) return [`p${entry.id}`];
    return entry.voucherEnabled ? levelsOf(tables, entry.id).map(({ id }) => `spl${id}`) : [];
  });
