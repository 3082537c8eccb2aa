/*
 * Turns the flat list of offers into the categories, services and pricing levels that a picker
 * shows, and searches and flattens that tree. toServiceOptionGroups builds it, with toChoice
 * summing up the offers behind one entry. choicesOf then settles what can really be chosen, and
 * the collecting and counting functions rest on it, so a change there reaches them too.
 */
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { formatDurationRangeText } from '#src/core/dates/formatDuration.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { PRICE_TYPE, type PriceType } from '#src/core/wire.ts';

export interface ServiceChoice {
  /** "spl12" for a pricing level, "s7" for a whole service, "p3" for a bundle. */
  value: string;
  data: {
    name: string;
    /**
     * Equal for a single offer; they differ when a service's pricing levels take different times.
     */
    seconds: readonly [shortest: number, longest: number];
    price: number;
    priceType: PriceType;
  };
}

export interface ServiceOptionGroup {
  label: string;
  /** A search hides some of its services, so it can't be chosen as a whole. */
  unselectableGroup?: boolean;
  values: readonly { service: ServiceChoice; spls: readonly ServiceChoice[] }[];
}

/**
 * Pricing levels take the place of their service. A service with "spl12" and "spl13" gives those
 * two and not "s7"; a bundle or a whole service has no levels and stands for itself.
 */
export const choicesOf = ({ values }: ServiceOptionGroup) =>
  values.flatMap(({ service, spls }) => (spls.length ? spls : [service]));

export const collectServiceOptionValues = (groups: readonly ServiceOptionGroup[]) =>
  groups.flatMap(choicesOf).map(({ value }) => value);

export const countServiceOptions = (groups: readonly ServiceOptionGroup[]) =>
  collectServiceOptionValues(groups).length;

/**
 * "spl12" gives "12". A value without "spl" in it comes back whole.
 */
export const splIdFromOptionValue = (value: string) => value.split('spl').at(-1)!;

export const durationOf = ({ data }: ServiceChoice) => formatDurationRangeText(...data.seconds);

export function filterServiceOptionGroups(search: string, groups: readonly ServiceOptionGroup[]) {
  if (!search) return groups;
  const matches = matcherOf(search);
  return groups.flatMap((group): ServiceOptionGroup[] => {
    // A match on the category's name keeps the group complete, so it can still be chosen as a
    // whole.
    if (matches(group.label)) return [group];
    // Looks at the service's name, not at those of its pricing levels; a service that is found
    // keeps them all.
    const values = group.values.filter(({ service }) => matches(service.data.name));
    // If 2 of 5 services match, the group is marked unselectable; if all 5 match, it isn't. A
    // group without a match disappears.
    return values.length
      ? [{ label: group.label, unselectableGroup: values.length < group.values.length, values }]
      : [];
  });
}

/**
 * Needs at least one offer, as reduce has no starting value. Offers of 1800 s for 30 and 3600 s
 * for 50 give the range 1800 to 3600 and a price of 30 that counts as a starting price. With equal
 * prices, the first offer's price type is kept.
 */
function toChoice(value: string, name: string, offers: readonly OfferItem[]): ServiceChoice {
  const seconds = offers.map((offer) => offer.durationInSeconds);
  const { retailPrice: price, priceType } = offers.reduce((a, b) => (b.retailPrice < a.retailPrice ? b : a));
  const differs = offers.some((offer) => offer.retailPrice !== price);
  return {
    value,
    data: {
      name,
      seconds: [Math.min(...seconds), Math.max(...seconds)],
      price,
      priceType: differs ? PRICE_TYPE.STARTS_AT : priceType,
    },
  };
}

/**
 * The key that brings the pricing levels of one service together; a bundle has no level and keeps
 * its own id.
 */
const wholeIdOf = ({ id, servicePricingLevel: level }: OfferItem) => (level ? `s${level.serviceId}` : id);

/** The menu for a picker. Whole services come without their pricing levels, and without bundles. */
export function toServiceOptionGroups(
  offers: readonly OfferItem[],
  { wholeServices = false } = {},
): ServiceOptionGroup[] {
  // Sorted before grouping, because Map.groupBy keeps the order in which keys first appear. Offers
  // without a category sort as 0. toSorted makes a copy, so the caller's list isn't reordered.
  const inOrder = offers
    .filter((offer) => !(wholeServices && offer.package))
    .toSorted(
      (a, b) => (a.category?.sortingId ?? 0) - (b.category?.sortingId ?? 0) || a.sortingId - b.sortingId,
    );
  return [...Map.groupBy(inOrder, ({ category }) => category?.id).values()].map((ofCategory) => ({
    label: ofCategory[0]!.category?.name ?? '',
    values: [...Map.groupBy(ofCategory, wholeIdOf)].map(([id, variants]) => {
      const { name, servicePricingLevel: level } = variants[0]!;
      return {
        service: toChoice(id, level?.service.name ?? name, variants),
        spls: level && !wholeServices ? variants.map((offer) => toChoice(offer.id, offer.name, [offer])) : [],
      };
    }),
  }));
}
