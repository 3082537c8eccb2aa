/*
 * Converts menu entries, as GraphQL returns them, into the forms other code works with: entries
 * grouped by location, one row per pricing level keyed by that level's id, and offer items for
 * services and bundles. Each conversion reads only its arguments and keeps nothing between calls.
 * Rows and offers take their category from the same helper, so both carry the same fields.
 */
import type {
  BundleTerms,
  LevelTerms,
  OfferCategory,
  OfferedBy,
  ServiceTerms,
} from '#src/catalog/shared/catalogTerms.ts';
import { toLevelOffer, toPackageOffer, type OfferItem } from '#src/catalog/shared/OfferItem.ts';

type PlacedService = ServiceTerms & { locations: readonly { id: string }[] };

interface PlacedBundleItem {
  id: string;
  sortingId?: number | null;
  servicePricingLevel?: (LevelTerms & { service: PlacedService }) | null;
}

/** A row of the menu as GraphQL tells it: a service with all its pricing levels, or a bundle. */
export interface CatalogItem {
  id: string;
  sortingId: number;
  serviceGroup: OfferCategory & { description?: string | null };
  service?: (PlacedService & { servicePricingLevels: readonly LevelTerms[] }) | null;
  package?: { id: string; currentVersion: BundleTerms<PlacedBundleItem> } | null;
}

/**
 * Leaves a missing field out instead of setting it to undefined, so spreading the result over
 * another object doesn't erase what is there. A sorting id of 0 and an empty description are kept,
 * but an empty name is dropped.
 */
export const toServiceGroupFields = (
  { id, sortingId }: { id?: string | null; sortingId?: number | null },
  name?: string | null,
  description?: string | null,
) => ({
  ...(typeof id === 'string' && { id }),
  ...(typeof sortingId === 'number' && { sortingId }),
  ...(name && { name }),
  ...(typeof description === 'string' && { description }),
});

const toCategory = ({ serviceGroup: group }: CatalogItem): OfferCategory => {
  const { id, name, sortingId, appointmentColor, description } = group;
  return { id, name, sortingId, appointmentColor, ...toServiceGroupFields(group, name, description) };
};

function locationIdsOf({ service, package: bundle }: CatalogItem): string[] {
  const services = service
    ? [service]
    : (bundle?.currentVersion.items ?? []).map((item) => item.servicePricingLevel?.service);
  // Keeps the locations of the first service that all others share: services at [a, b] and [b, c]
  // give [b]. A service that is missing counts as an empty list, so its bundle appears under no
  // location, and neither does an entry without services.
  const [first = [], ...others] = services.map((one) => one?.locations.map(({ id }) => id) ?? []);
  return first.filter((id) => others.every((ids) => ids.includes(id)));
}

/** A bundle is offered where all its services are. */
export function groupCatalogItemsByLocation(items: readonly CatalogItem[]) {
  const byLocation: Record<string, CatalogItem[]> = {};
  for (const item of items) for (const id of locationIdsOf(item)) (byLocation[id] ??= []).push(item);
  return byLocation;
}

function pricingLevelRowsOf(item: CatalogItem) {
  if (!item.service) return [];
  const { servicePricingLevels, locations, ...service } = item.service;
  // The entry's id overwrites the one spread from the level, so the rows of one service share an
  // `id` and differ by `servicePricingLevelId`.
  return servicePricingLevels.map(({ name, ...level }) => ({
    ...level,
    servicePricingLevelId: level.id,
    servicePricingLevelName: name,
    id: item.id,
    price: Number(level.price),
    locationIds: locations.map(({ id }) => id),
    service,
    category: toCategory(item),
  }));
}

export type PricingLevelRow = ReturnType<typeof pricingLevelRowsOf>[number];

/**
 * Bundles add no rows here. If a pricing level occurs twice, the later row wins.
 */
export const buildCatalogItemsDictBySplId = (
  items: readonly CatalogItem[],
): Record<string, PricingLevelRow> =>
  Object.fromEntries(items.flatMap(pricingLevelRowsOf).map((row) => [row.servicePricingLevelId, row]));

export function toOfferItems(item: CatalogItem, places: number, by: OfferedBy): OfferItem[] {
  const { service, package: bundle } = item;
  const place = { sortingId: item.sortingId, category: toCategory(item) };
  return [
    ...(bundle ? [toPackageOffer(place, bundle.id, bundle.currentVersion, places, by)] : []),
    ...(service?.servicePricingLevels.map((level) => toLevelOffer(place, service, level, by)) ?? []),
  ];
}
