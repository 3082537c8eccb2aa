/*
 * Works out prices, price types and durations of pricing levels and bundles, and the archive time
 * of a service. Apart from that last one, the resolvers take nothing but an id from their parent
 * and look the rest up in the visit's tables. A bundle's durations build on those of its levels,
 * and its prices on its offers.
 */
import { offerOf, offersOfBundle } from '#sandbox/engines/menu/offers.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Service } from '#sandbox/model/catalog.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';

interface Row {
  id: string;
}

function lengthsOf({ tables }: Visit, levelId: string): number[] {
  const level = tables.pricingLevels.need(levelId);
  // The empty offer is the level without overrides. It keeps the list from being empty, so
  // Math.min and Math.max can't return an infinity. Employee and location overrides are tried one
  // at a time, not combined.
  const offers = [
    {},
    ...Object.keys(level.employeeOverrides).map((employeeId) => ({ employeeId })),
    ...Object.keys(level.locationOverrides).map((locationId) => ({ locationId })),
  ];
  return offers.map((offeredBy) => offerOf(level, offeredBy).durationInSeconds);
}

function lengthOfBundle(visit: Visit, id: string, pick: (...lengths: number[]) => number): number {
  const { type, items } = visit.tables.bundles.need(id);
  const lengths = items.map(({ pricingLevelId }) => pick(...lengthsOf(visit, pricingLevelId)));
  // Parallel items overlap, so the longest one counts; otherwise lengths add up. Items of 1800 and
  // 2700 seconds give 2700 or 4500. The 0 keeps an empty parallel bundle from giving -Infinity.
  return type === 'PARALLEL' ? Math.max(0, ...lengths) : lengths.reduce((sum, length) => sum + length, 0);
}

function priceOfBundle({ tables, workspace }: Visit, id: string, which: 'price' | 'nonDiscountedPrice') {
  const places = placesOf(workspace.currencyCode);
  return sumOf(
    offersOfBundle(tables, tables.bundles.need(id)).map((offer) => offer[which]),
    places,
  );
}

export default {
  Catalog_Service: {
    // When a service was archived isn't kept, only that it is by now.
    archivedAt: ({ archived }: Service, _args, { world }) => (archived ? world.clock.now().toString() : null),
  },
  Catalog_ServicePricingLevel: {
    retailPrice: ({ id }: Row, _args, { tables }) => tables.pricingLevels.need(id).price,
    retailPriceType: ({ id }: Row, _args, { tables }) => tables.pricingLevels.need(id).priceType,
    totalMinDurationInSeconds: ({ id }: Row, _args, visit) => Math.min(...lengthsOf(visit, id)),
    totalMaxDurationInSeconds: ({ id }: Row, _args, visit) => Math.max(...lengthsOf(visit, id)),
  },
  Catalog_PackageVersion: {
    nonDiscountedPrice: ({ id }: Row, _args, visit) => priceOfBundle(visit, id, 'nonDiscountedPrice'),
    retailPrice: ({ id }: Row, _args, visit) => priceOfBundle(visit, id, 'price'),
    retailPriceType: ({ id }: Row, _args, { tables }) => {
      const bundle = tables.bundles.need(id);
      const mayRise = offersOfBundle(tables, bundle).some(({ priceType }) => priceType === 'STARTS_AT');
      // An open-ended item makes the bundle open-ended only if the bundle has no retailPrice of
      // its own.
      return mayRise && bundle.retailPrice === null ? 'STARTS_AT' : 'FIXED';
    },
    totalMinDurationInSeconds: ({ id }: Row, _args, visit) => lengthOfBundle(visit, id, Math.min),
    totalMaxDurationInSeconds: ({ id }: Row, _args, visit) => lengthOfBundle(visit, id, Math.max),
  },
} satisfies Resolvers;
