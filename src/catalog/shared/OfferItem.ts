/*
 * Turns catalog terms into the flat items that are sold: one builder for a pricing level of a
 * service, one for a bundle. Both take the item's place in the menu and who offers it, get prices
 * and durations from the helpers in `offerTerms.ts`, and return the same shape. A level item fills
 * the `servicePricingLevel` fields and has a null `packageId`; a bundle item does the reverse and
 * carries its services in `package`.
 */
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import type { BundleTerms, LevelTerms, OfferCategory, OfferedBy, ServiceTerms } from './catalogTerms.ts';
import { getDataForPackageOfferItems, getOfferItemData, toExtraTime } from './offerTerms.ts';
import type { ServiceTimeSegment } from './serviceTimeSegments.ts';

interface OfferedLevel {
  id: string;
  name: string;
  serviceId: string;
  priceType: PriceType;
  voucherEnabled: boolean;
  rooms: ServiceTerms['rooms'];
  service: ServiceTerms;
}

interface Offered {
  name: string;
  durationInSeconds: number;
  retailPrice: number;
  nonDiscountedPrice: number;
  priceType: PriceType;
}

/** A service of a bundle; `retailPrice` is its share of the bundle's. */
interface OfferedBundleItem extends Offered {
  id: string;
  timeSegments: readonly ServiceTimeSegment[];
  servicePricingLevel: OfferedLevel;
}

/** Something that can be picked, booked and sold, with its length and price for one team member at one location. */
export interface OfferItem extends Offered {
  /** "spl12" for a pricing level, "p3" for a bundle. */
  id: string;
  offerCatalogId: string;
  description: string;
  sortingId: number;
  onlineBookingEnabled: boolean;
  /**
   * Repeats `retailPrice`, `nonDiscountedPrice` and `priceType` in one object. Both builders
   * derive it with `priceOf` from the data they spread, so the two forms agree; code that changes
   * one on a copy must change the other.
   */
  price: { value: number; nonDiscountedValue: number; type: PriceType };
  category?: OfferCategory;

  servicePricingLevel?: OfferedLevel;
  servicePricingLevelId: string | null;
  servicePricingLevelName: string | null;
  timeSegments?: readonly ServiceTimeSegment[];
  extraTimeInSeconds?: number | null;
  extraTimeType?: string | null;

  /**
   * `id` is the package's own id, while `versionId` is the id of the bundle terms that the item
   * was built from.
   */
  package?: { id: string; versionId: string; type: BundleTerms['type']; items: OfferedBundleItem[] };
  packageId: string | null;
}

/** The position of an entry in the menu. */
export interface MenuPlace {
  sortingId: number;
  category?: OfferCategory;
}

/**
 * The prefixes keep the two kinds apart in one list of ids: level 12 becomes "spl12" and package
 * 12 becomes "p12".
 */
export const levelItemId = (levelId: string) => `spl${levelId}`;
export const packageItemId = (packageId: string) => `p${packageId}`;

const toOfferedLevel = ({ id, name, priceType }: LevelTerms, service: ServiceTerms): OfferedLevel => ({
  id,
  name,
  serviceId: service.id,
  priceType: toPriceType(priceType),
  voucherEnabled: service.voucherEnabled,
  rooms: service.rooms,
  service,
});

const priceOf = ({ retailPrice, nonDiscountedPrice, priceType }: Offered) => ({
  value: retailPrice,
  nonDiscountedValue: nonDiscountedPrice,
  type: priceType,
});

export function toLevelOffer(
  place: MenuPlace,
  service: ServiceTerms,
  level: LevelTerms,
  by: OfferedBy,
): OfferItem {
  const id = levelItemId(level.id);
  const data = getOfferItemData(level, by, service.name);
  // The named fields come after the spreads, so they win over a field of the same name in the
  // spread data.
  return {
    id,
    offerCatalogId: id,
    ...place,
    ...data,
    ...toExtraTime(level),
    description: service.description,
    onlineBookingEnabled: service.onlineBookingEnabled,
    price: priceOf(data),
    servicePricingLevel: toOfferedLevel(level, service),
    servicePricingLevelId: level.id,
    servicePricingLevelName: level.name,
    packageId: null,
  };
}

/**
 * Without a custom price, one item that "starts at" a price makes the whole bundle do so, even at
 * a sum of 0. Otherwise the sum decides: 45 gives FIXED and 0 gives FREE.
 */
function bundlePriceType({ customPrice }: BundleTerms, items: readonly Offered[], price: number): PriceType {
  if (!customPrice && items.some(({ priceType }) => priceType === PRICE_TYPE.STARTS_AT))
    return PRICE_TYPE.STARTS_AT;
  return price ? PRICE_TYPE.FIXED : PRICE_TYPE.FREE;
}

export function toPackageOffer(
  place: MenuPlace,
  packageId: string,
  bundle: BundleTerms,
  places: number,
  by: OfferedBy,
): OfferItem {
  const id = packageItemId(packageId);
  // The callback names the same team member for each item. Items whose level has no `service` are
  // dropped here, so they count neither in the bundle's price nor in its duration.
  const items = getDataForPackageOfferItems(bundle, places, () => by.employeeId, by.locationId).flatMap(
    ({ level, ...item }) =>
      level.service ? [{ ...item, servicePricingLevel: toOfferedLevel(level, level.service) }] : [],
  );
  const sumOf = (field: 'retailPrice' | 'nonDiscountedPrice' | 'durationInSeconds') =>
    Number(addAmounts(...items.map((item) => item[field])));
  const retailPrice = sumOf('retailPrice');
  // Parallel services last as long as the longest, others add up: 1800 and 3600 seconds give 3600
  // or 5400. The leading 0 in `Math.max` keeps a bundle without items from lasting -Infinity.
  const data: Offered = {
    name: bundle.name,
    durationInSeconds:
      bundle.type === 'PARALLEL'
        ? Math.max(0, ...items.map((item) => item.durationInSeconds))
        : sumOf('durationInSeconds'),
    retailPrice,
    nonDiscountedPrice: sumOf('nonDiscountedPrice'),
    priceType: bundlePriceType(bundle, items, retailPrice),
  };
  return {
    id,
    offerCatalogId: id,
    ...place,
    ...data,
    description: bundle.description,
    onlineBookingEnabled: bundle.onlineBookingEnabled,
    price: priceOf(data),
    servicePricingLevelId: null,
    servicePricingLevelName: null,
    package: { id: packageId, versionId: bundle.id, type: bundle.type, items },
    packageId,
  };
}
