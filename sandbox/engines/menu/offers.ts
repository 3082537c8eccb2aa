/*
 * Works out what a service costs and how long it takes for a given team member and place, and
 * spreads a bundle's price over its items. A bundle first gets the ordinary offer of each item,
 * and those prices then serve as the weights for the split. Nothing is stored: each call reads the
 * current rows.
 */
import type { Bundle, PricingLevel, Service } from '#sandbox/model/catalog.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { multiplyAmount, subtractAmounts, addAmounts, roundAmount } from '#src/localisation/money/money.ts';
import { lengthOf } from './segments.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';

export interface OfferedBy {
  employeeId?: string | null;
  locationId?: string | null;
}

/** Length and price of a service: the team member's own, else the location's, else the level's. */
export function offerOf(level: PricingLevel, { employeeId, locationId }: OfferedBy) {
  const overrides = [level.employeeOverrides[employeeId ?? ''], level.locationOverrides[locationId ?? '']];
  // Price and length are looked up separately. If the team member's override sets only a length,
  // the location's price still counts, and the price type comes from the same override as the
  // price.
  const priced = overrides.find((override) => override?.price !== undefined);
  const length = overrides.find((override) => override?.durationInSeconds)?.durationInSeconds;
  // Only the main servicing time is replaced, so the total can exceed the override: 3600 seconds
  // plus another segment of 900 make 4500.
  const segments = level.segments.map((segment) =>
    length && segment.isMainServicingTime ? { ...segment, durationInSeconds: length } : segment,
  );
  return {
    price: priced?.price ?? level.price,
    priceType: priced?.priceType ?? level.priceType,
    segments,
    durationInSeconds: lengthOf(segments),
  };
}

/** The offer of each of a bundle's items, with its share of the bundle's price. `employeeIds` go by the items' order. */
export function offersOfBundle(
  tables: Tables,
  bundle: Bundle,
  {
    employeeIds = [],
    locationId,
  }: { employeeIds?: (string | null | undefined)[]; locationId?: string | null } = {},
) {
  const places = placesOf(tables.businesses.need(bundle.businessId).currencyCode);
  const offers = bundle.items.map(({ id, pricingLevelId }, index) => ({
    bundleItemId: id,
    pricingLevelId,
    ...offerOf(tables.pricingLevels.need(pricingLevelId), { employeeId: employeeIds[index], locationId }),
  }));
  const prices = offers.map(({ price }) => price);
  const sum = addAmounts(...prices);
  const discount = multiplyAmount(multiplyAmount(sum, bundle.percentageDiscount ?? 0), '0.01');
  // A fixed retail price wins over the percentage. Without one, items of 100 and 50 at 10 percent
  // off make 150 - 15 = 135. Rounding comes before the split, so that the shares add up to a
  // payable amount.
  const shares = shareOut(
    roundAmount(bundle.retailPrice ?? subtractAmounts(sum, discount), places),
    prices,
    places,
  );
  return offers.map((offer, index) => ({ ...offer, nonDiscountedPrice: offer.price, price: shares[index]! }));
}

/**
 * No list of locations means everywhere, an empty list nowhere.
 */
export const isOfferedAt = ({ locationIds, archived }: Service, locationId: string) =>
  !archived && (locationIds?.includes(locationId) ?? true);
