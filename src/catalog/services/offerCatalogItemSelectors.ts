/*
 * Joins the normalised tables of catalog entries, services, pricing levels, bundles and categories
 * into offers that are ready to show. Each selector starts from catalog entries, resolves the
 * level or the current bundle version behind them, and passes the result to the shared functions
 * that work out the terms for an employee and a location. Entries whose service or bundle can't be
 * resolved are left out of the lists. The dictionaries are made from the same lists.
 */
import type { BundleTerms, OfferedBy } from '#src/catalog/shared/catalogTerms.ts';
import { toLevelOffer, toPackageOffer, type OfferItem } from '#src/catalog/shared/OfferItem.ts';
import {
  getDataForPackageOfferItems,
  getOfferItemData,
  getSortedPackageVersionItems,
} from '#src/catalog/shared/offerTerms.ts';
import { Employee } from '#src/core/entities/Employee.ts';
import { Location } from '#src/core/entities/Location.ts';
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import {
  OfferCatalogCategory,
  OfferCatalogItem,
  Package,
  PackageVersion,
  Service,
  ServicePricingLevel,
} from './OfferCatalogItem.ts';

type Id = string | null | undefined;
/** Some callers pass an empty record for "nobody". */
type EmployeeId = Id | Record<string, never>;

const currencyPlacesOf = (session: Session) => placesOf(session.first(Provider)?.currencyCode ?? '');

/**
 * Anything but a string, such as the empty record, becomes null, so the functions that work out
 * the terms never receive an object as an employee.
 */
const offeredBy = (employeeId: EmployeeId, locationId: Id): OfferedBy => ({
  employeeId: typeof employeeId === 'string' ? employeeId : null,
  locationId,
});

/**
 * A record with a single key holds no more than its id, so it is only a reference to an entry that
 * hasn't been loaded.
 */
const loadedEntries = (session: Session) =>
  session.all(OfferCatalogItem).filter((entry) => Object.keys(entry).length > 1);

/**
 * Returns an object to spread: without a category the key `category` is absent, not undefined.
 */
function categoryOf(session: Session, entry: OfferCatalogItem) {
  const category = session.get(OfferCatalogCategory, entry.category);
  if (!category) return {};
  const { id, name, sortingId, appointmentColor } = category;
  return { category: { id, name, sortingId, appointmentColor } };
}

function employeeOf(session: Session, employeeId: Id) {
  const employee = session.get(Employee, employeeId);
  return employee ? { id: employee.id, name: employee.name } : null;
}

/**
 * The level may come back without its service, so callers check `service` before they build an
 * offer.
 */
function levelOf(session: Session, levelId: Id) {
  const level = session.get(ServicePricingLevel, levelId);
  return level && { ...level, service: session.get(Service, level.service) };
}

function bundleOf(session: Session, packageId: Id): BundleTerms | undefined {
  const versions = session.many(PackageVersion, session.get(Package, packageId)?.packageVersions);
  // The current version is the first one without an end of validity. A bundle whose versions have
  // all ended counts as not found.
  const version = versions.find(({ validTo }) => !validTo);
  if (!version) return undefined;
  const items = version.items.map((item) => ({
    ...item,
    servicePricingLevel: levelOf(session, item.servicePricingLevelId),
  }));
  return { ...version, items };
}

/**
 * Gives a falsy value if the level or its service isn't in the tables, which the lists drop with
 * `?? []`.
 */
function toSPLObject(session: Session, entry: OfferCatalogItem, by: OfferedBy = {}) {
  const level = levelOf(session, entry.servicePricingLevel);
  const place = { sortingId: entry.sortingId ?? 0, ...categoryOf(session, entry) };
  return level?.service && toLevelOffer(place, level.service, level, by);
}

/**
 * An entry that names a package is treated as a bundle, even if it names a pricing level too.
 */
function toObject(session: Session, entry: OfferCatalogItem, by: OfferedBy): OfferItem | undefined {
  if (!entry.package) return toSPLObject(session, entry, by);
  const bundle = bundleOf(session, entry.package);
  const place = { sortingId: entry.sortingId ?? 0, ...categoryOf(session, entry) };
  return bundle && toPackageOffer(place, entry.package, bundle, currencyPlacesOf(session), by);
}

function offeredAt(session: Session, locationId: string) {
  // Built once per location and then used for each entry, so the services aren't searched again
  // every time.
  const serviceIds = new Set(session.get(Location, locationId)?.services);
  return (entry: OfferCatalogItem) => {
    const levels = entry.package
      ? bundleOf(session, entry.package)?.items.map((item) => item.servicePricingLevel)
      : [levelOf(session, entry.servicePricingLevel)];
    // Each service of a bundle must be offered at the location: with services 1 and 2 there, a
    // bundle of 1 and 3 is left out. An unknown service also rules the entry out, as does a bundle
    // without a current version.
    return levels?.every((level) => level?.service && serviceIds.has(level.service.id));
  };
}

function listOffers(
  session: Session,
  employeeId?: EmployeeId,
  locationId?: Id,
  { filterByLocation = true } = {},
): OfferItem[] {
  const entries = loadedEntries(session);
  // Even when no entries are filtered out, the location still goes into `offeredBy` and so to the
  // functions that work out the terms.
  const kept = locationId && filterByLocation ? entries.filter(offeredAt(session, locationId)) : entries;
  return kept.flatMap((entry) => toObject(session, entry, offeredBy(employeeId, locationId)) ?? []);
}

/**
 * For lookups by id, which must also find entries that aren't offered at the given location.
 */
const listAllOffers = (session: Session, employeeId?: EmployeeId, locationId?: Id) =>
  listOffers(session, employeeId, locationId, { filterByLocation: false });

/**
 * Offers without a key are skipped, so services don't end up in the dictionary of bundles under
 * "null". If two offers share a key, the later one stays.
 */
const keyedBy = (offers: OfferItem[], keyOf: (offer: OfferItem) => Id): Record<string, OfferItem> =>
  Object.fromEntries(offers.flatMap((offer) => (keyOf(offer) ? [[keyOf(offer), offer]] : [])));

/** These selectors read what `readOfferCatalog` has loaded. */
export const offerCatalogItemSelectors = wrapSelectors({
  getOfferCatalogItemList: listOffers,

  getActiveServicePricingLevels: (session) =>
    loadedEntries(session)
      .filter((entry) => {
        const level = levelOf(session, entry.servicePricingLevel);
        // Deleted services and levels remain in the tables with a `deletedAt`, so they have to be
        // filtered out here. Entries without a pricing level, such as bundles, fall out as well.
        return level && !level.deletedAt && !level.service?.deletedAt;
      })
      .flatMap((entry) => toSPLObject(session, entry) ?? [])
      .toSorted(ORDER_BY_SORTING_ID),

  getOfferCatalogItemListDict: (session, employeeId?: EmployeeId, locationId?: Id) =>
    keyedBy(listAllOffers(session, employeeId, locationId), ({ id }) => id),

  getOfferItem(session, id: Id, locationId?: Id, employeeId?: EmployeeId) {
    const entry = session.get(OfferCatalogItem, id);
    return entry && toObject(session, entry, offeredBy(employeeId, locationId));
  },

  // Gives one item for each service in the bundle. `slots` is matched by position: the employee at
  // index 0 takes place 0, and a place without a slot has no employee.
  getOfferItemsByPackageId(
    session,
    packageId: string,
    slots: readonly { employeeId?: Id }[],
    locationId?: Id,
  ) {
    const entry = session.all(OfferCatalogItem).find((candidate) => candidate.package === packageId);
    const bundle = entry && bundleOf(session, packageId);
    // Covers both a package without a catalog entry and one without a current version.
    if (!bundle) return [];
    // The ids of all items in the bundle, in sorted order. Every returned item carries this same
    // list, so any one of them leads to the others.
    const relatedAndSortedPackageItemsIds = getSortedPackageVersionItems(bundle).map(({ id }) => id);
    return getDataForPackageOfferItems(
      bundle,
      currencyPlacesOf(session),
      (place) => slots[place]?.employeeId,
      locationId,
    ).map(({ level, employeeId, ...item }) => ({
      ...item,
      packageItemId: item.id,
      offerCatalogId: entry.id,
      name: `${bundle.name}: ${level.service?.name ?? ''}`,
      priceType: toPriceType(level.priceType),
      packageId,
      relatedAndSortedPackageItemsIds,
      servicePricingLevelId: level.id,
      servicePricingLevelName: level.name ?? null,
      ...categoryOf(session, entry),
      employee: employeeOf(session, employeeId),
    }));
  },

  getOfferItemByServicePricingLevelId(session, levelId: string, employeeId?: EmployeeId, locationId?: Id) {
    const entry = session
      .all(OfferCatalogItem)
      .find((candidate) => candidate.servicePricingLevel === levelId);
    const level = levelOf(session, levelId);
    // Both are needed: the entry gives the id and the category, the level and its service give the
    // terms and the names.
    if (!entry || !level?.service) return null;
    const by = offeredBy(employeeId, locationId);
    // The `id` is that of the catalog entry, not of the pricing level the caller asked with.
    return {
      id: entry.id,
      offerCatalogId: entry.id,
      ...getOfferItemData(level, by, level.service.name),
      packageId: null,
      serviceName: level.service.name,
      servicePricingLevelId: level.id,
      servicePricingLevelName: level.name ?? null,
      ...categoryOf(session, entry),
      employee: employeeOf(session, by.employeeId),
    };
  },

  getOfferCatalogItemListDictsBySplOrPackageId(session, locationId?: Id) {
    // One list feeds both dictionaries, so the offers are worked out only once.
    const offers = listAllOffers(session, '', locationId);
    return {
      splDict: keyedBy(offers, (offer) => offer.servicePricingLevelId),
      packageDict: keyedBy(offers, (offer) => offer.packageId),
    };
  },
});
