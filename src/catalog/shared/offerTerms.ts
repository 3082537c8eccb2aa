/*
 * Works out durations, prices and extra times of offers from pricing levels and their overrides.
 * `overridesOf` sets the order of priority, and both `secondsOf` and `getOfferItemData` take the
 * first override that has the value they need, falling back to the level.
 * `getDataForPackageOfferItems` applies this to each item of a bundle and then replaces the retail
 * prices with shares of the bundle's price. Amounts are kept as strings during the arithmetic and
 * become numbers only at the end.
 */
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import type { PriceType } from '#src/core/wire.ts';
import { addAmounts, multiplyAmount, roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import type { BundleItemTerms, BundleTerms, LevelTerms, OfferedBy } from './catalogTerms.ts';

type Timed = Partial<Pick<LevelTerms, 'duration' | 'employeeOverrides' | 'locationOverrides'>>;
type Amount = string | null | undefined;

/** The team member's overrides take priority over the location's. */
const overridesOf = (level: Timed, { employeeId, locationId }: OfferedBy) => [
  level.employeeOverrides?.find(({ employee }) => employee.id === employeeId),
  level.locationOverrides?.find(({ location }) => location.id === locationId),
];

/**
 * Durations are in minutes, so 7.5 gives 450 seconds. An override without a duration is passed
 * over: if the team member's sets only a price and the location's says 45, the result is 2700.
 * With no duration anywhere it is 0.
 */
const secondsOf = (level: Timed, by: OfferedBy) =>
  Math.round(
    60 * (overridesOf(level, by).find((override) => override?.duration)?.duration ?? level.duration ?? 0),
  );

export const getPackageItemDurationInSeconds = ({
  packageItem,
  ...by
}: OfferedBy & { packageItem?: { servicePricingLevel?: Timed | null } | null }) =>
  packageItem?.servicePricingLevel ? secondsOf(packageItem.servicePricingLevel, by) : 0;

/**
 * A version with a `validTo` date has been replaced or ended and yields no items, whatever the
 * date is. Items without a `sortingId` count as 0, and equal ones keep the order in which they
 * came. The given array isn't changed.
 */
export function getSortedPackageVersionItems<Item extends { sortingId?: number | null }>(
  version?: { validTo?: string | null; items?: readonly Item[] | null } | null,
): Item[] {
  if (!version || version.validTo) return [];
  return (version.items ?? []).toSorted((a, b) => (a.sortingId ?? 0) - (b.sortingId ?? 0));
}

export const toOfferItemPrices = (sent: {
  price?: Amount;
  retailPrice?: Amount;
  nonDiscountedPrice?: Amount;
  priceType?: string | null;
}): { nonDiscountedPrice: number; retailPrice: number; priceType?: PriceType } => ({
  nonDiscountedPrice: Number(sent.nonDiscountedPrice ?? sent.price ?? 0),
  retailPrice: Number(sent.retailPrice ?? sent.price ?? 0),
  ...(sent.priceType && { priceType: toPriceType(sent.priceType) }),
});

/**
 * Zero seconds normally become null, meaning no extra time; with `keepsZero` a 0 survives, so it
 * can be told apart from a value that isn't set.
 */
export function toExtraTime(
  level?: Pick<LevelTerms, 'extraTimeInSeconds' | 'extraTimeType'> | null,
  keepsZero = false,
) {
  if (!level) return undefined;
  const seconds = level.extraTimeInSeconds ?? null;
  return {
    extraTimeInSeconds: keepsZero ? seconds : seconds || null,
    extraTimeType: level.extraTimeType?.toLowerCase() ?? null,
  };
}

export const toExtraTimeTypeKey = (type?: string | null) =>
  type === 'PROCESSING' ? 'processing' : type === 'BLOCKING' ? 'blocking' : null;

/** The length and price of a pricing level: the team member's, otherwise the location's, otherwise the level's own. */
export function getOfferItemData(level: LevelTerms, by: OfferedBy, serviceName = level.name) {
  const durationInSeconds = secondsOf(level, by);
  // An empty `OfferedBy` matches no override, which gives the level's own length. A level of 60
  // minutes with an override of 75 makes `longer` 900, and a main segment of 2400 seconds becomes
  // 3300. A shorter override makes it negative.
  const longer = durationInSeconds - secondsOf(level, {});
  // Searched separately from the duration, so the length may come from the team member and the
  // price from the location. The price type is taken from the override that supplied the price,
  // and from the level if that has none.
  const priced = overridesOf(level, by).find((override) => override?.price);
  return {
    name: level.name && level.name !== serviceName ? `${serviceName} - ${level.name}` : serviceName,
    durationInSeconds,
    // If a team member is quicker or slower, only the main servicing time changes.
    timeSegments: level.timeSegments.map((segment) =>
      longer && segment.isMainServicingTime
        ? { ...segment, durationInSeconds: segment.durationInSeconds + longer }
        : segment,
    ),
    ...toOfferItemPrices({ price: priced?.price ?? level.price }),
    priceType: toPriceType(priced?.priceType ?? level.priceType),
  };
}

/**
 * The items with a pricing level, each with its share of the bundle's price, with the currency's `places`. `employeeOf` gets the item's index among
 * all items, including those without a pricing level.
 */
export function getDataForPackageOfferItems(
  bundle: BundleTerms,
  places: number,
  employeeOf: (place: number) => string | null | undefined,
  locationId?: string | null,
) {
  const items = getSortedPackageVersionItems<BundleItemTerms>(bundle).flatMap(
    ({ id, servicePricingLevel: level }, place) => {
      // Skipped inside the callback rather than filtered out beforehand, so that `place` still
      // counts items without a pricing level, as `employeeOf` expects.
      if (!level) return [];
      const employeeId = employeeOf(place);
      const data = getOfferItemData(level, { employeeId, locationId }, level.service?.name);
      return [{ ...data, id, level, employeeId }];
    },
  );
  const prices = items.map(({ retailPrice }) => String(retailPrice));
  const sum = addAmounts(...prices);
  // Prices of 60 and 40 with 10 percent off give a sum of 100 and a discount of 10, so 90 is
  // shared out. A `customPrice` replaces that amount entirely, even if it is zero. Rounding to the
  // currency's places comes before sharing, so the shares are cut from an amount that can be
  // charged.
  const discount = multiplyAmount(multiplyAmount(sum, bundle.percentageDiscount ?? 0), '0.01');
  const shares = shareOut(
    roundAmount(bundle.customPrice ?? subtractAmounts(sum, discount), places),
    prices,
    places,
  );
  // Shares are matched to items by index, so `prices` must keep the order of `items`.
  // `nonDiscountedPrice` keeps the price before the bundle's discount.
  return items.map((item, index) => ({ ...item, retailPrice: Number(shares[index]) }));
}
