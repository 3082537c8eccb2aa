/*
 * Turns the menu entries of the GraphQL query into flat items and words the values that their rows
 * show. toMenuItem brings services and bundles to one shape: a service gets its prices and
 * durations from its variants, a bundle from its totals. The display functions then work on that
 * shape and decide how a price, a range of durations or a count is presented.
 */
import { n__ } from '#src/catalog/texts.ts';
import { formatDurationRangeText } from '#src/core/dates/formatDuration.ts';
import type { MenuEntryFragment, services_serviceMenuQuery } from '#src/core/graphql/types.ts';
import { toPriceType } from '#src/core/vocabulary/priceTypes.ts';
import { PRICE_TYPE } from '#src/core/wire.ts';
import { tokenValue } from '#src/design-system/foundations/tokenValues.ts';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { getMenuItemPricePair } from '#src/localisation/money/menuItemPrice.ts';
import { APPOINTMENT_COLOR_KEYS } from '#src/shared-ui/employee-avatar/appointmentColors.ts';

/** A service or a bundle, with the values that its row shows. */
export type MenuItem = ReturnType<typeof toMenuItem>;

/**
 * A category as the query returns it, with its entries as ready-made items.
 */
export type MenuCategory = services_serviceMenuQuery['categories']['edges'][number]['node'] & {
  items: readonly MenuItem[];
};

interface Priced {
  price?: string | null;
  priceType?: string | null;
}

/** The lowest price of a variant, over all team members and locations. */
export function getLowestPricingLevelPrice(
  level: Priced & { locationOverrides?: readonly Priced[]; employeeOverrides?: readonly Priced[] },
) {
  // Prices are strings and stay so; they become numbers just to be compared, since "9" would sort
  // after "10" as text. A level at "50" with an employee override of "40" gives "40" as a starting
  // price.
  let lowest = { lowestPrice: level.price ?? '0', priceType: level.priceType };
  for (const { price, priceType } of [
    level,
    ...(level.locationOverrides ?? []),
    ...(level.employeeOverrides ?? []),
  ]) {
    // An override may leave the price unset; it then has no say in the result. The string "0" is
    // truthy and does take part.
    if (!price) continue;
    if (priceType === 'FREE' || lowest.priceType === 'FREE')
      lowest = { lowestPrice: '0', priceType: 'STARTS_AT' };
    else if (Number(price) < Number(lowest.lowestPrice))
      lowest = { lowestPrice: price, priceType: 'STARTS_AT' };
  }
  return lowest;
}

/**
 * The entry's own id becomes catalogItemId, while id is that of the service or bundle. Code that
 * needs the place in the menu and code that needs the record must not mix them up.
 */
export function toMenuItem({ id: catalogItemId, service, package: bundle, ...place }: MenuEntryFragment) {
  const variants = service?.servicePricingLevels ?? [];
  const prices = variants.map(getLowestPricingLevelPrice);
  // Variants are measured in minutes and bundles in seconds, so variants of 45 and 60 give 2700
  // and 3600. The shortest and longest of these form the item's range.
  const lengths = bundle ? [bundle.totals.durationInSeconds] : variants.map(({ duration }) => duration * 60);
  const retailPrice = Number(
    bundle?.totals.retailPrice ?? Math.min(...prices.map(({ lowestPrice }) => Number(lowestPrice))),
  );
  const name = service?.name ?? bundle?.currentVersion.name ?? '';
  // For a service the type is that of its first variant. This is enough, because
  // getItemPriceDisplay shows a starting price as soon as there is more than one.
  return {
    ...place,
    id: service?.id ?? bundle?.id ?? '',
    catalogItemId,
    kind: bundle ? ('package' as const) : ('service' as const),
    name,
    variants,
    numberOfItems: bundle?.currentVersion.items.length ?? 0,
    retailPrice,
    nonDiscountedPrice: Number(bundle?.totals.nonDiscountedPrice ?? retailPrice),
    priceType: toPriceType(bundle?.currentVersion.retailPriceType ?? prices[0]?.priceType),
    minDurationInSeconds: Math.min(...lengths),
    maxDurationInSeconds: Math.max(...lengths),
  };
}

/**
 * One variant isn't worth a count, so a service gets a text from two upwards; a bundle gets one
 * from its first item.
 */
export function getItemCountText(kind: MenuItem['kind'], noOfVariants: number, noOfItems: number) {
  if (kind === 'service')
    return noOfVariants > 1
      ? n__('%{noOfVariants} variants', '%{noOfVariants} variants', noOfVariants, { noOfVariants })
      : undefined;
  return noOfItems
    ? n__('%{noOfItems} service', '%{noOfItems} services', noOfItems, { noOfItems })
    : undefined;
}

export function getItemPriceDisplay({
  nonDiscountedPrice,
  retailPrice,
  priceType,
  noOfVariants,
}: Pick<MenuItem, 'nonDiscountedPrice' | 'retailPrice' | 'priceType'> & { noOfVariants: number }) {
  const { price, oldPrice } = getMenuItemPricePair(nonDiscountedPrice, retailPrice);
  // Applies to a service with one variant. A bundle has no variants, so at a price of 0 it goes on
  // to the next line and keeps its own type.
  if (price === 0 && noOfVariants === 1) return { price, oldPrice: undefined, priceType: PRICE_TYPE.FREE };
  return { price, oldPrice, priceType: noOfVariants > 1 ? PRICE_TYPE.STARTS_AT : priceType };
}

/**
 * The count may be undefined. Filtering it out before joining keeps a separator from trailing
 * after the duration.
 */
export const formatItemDurations = (item: MenuItem) =>
  [
    formatDurationRangeText(item.minDurationInSeconds, item.maxDurationInSeconds),
    getItemCountText(item.kind, item.variants.length, item.numberOfItems),
  ]
    .filter(Boolean)
    .join(DotCharacter);

/**
 * Goes from the stored colour to its key in the palette, then to the value of that key's default
 * token.
 */
export const categoryColor = ({ appointmentColor }: Pick<MenuCategory, 'appointmentColor'>) =>
  tokenValue('colors', `custom.${APPOINTMENT_COLOR_KEYS[appointmentColor]}.default`);
