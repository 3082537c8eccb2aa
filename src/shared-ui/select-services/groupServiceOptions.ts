/*
 * Turns a flat list of offers into sorted option groups, one for each category. The offers pass
 * through the filters first, then, on request, the pricing levels of a service are merged into one
 * row, and finally the rows are grouped, sorted and converted. The inputs aren't reordered, as the
 * sorting works on copies.
 */
import type { OptionGroup } from './groupedSelectOptions.ts';

/** The fields of an offer that a picker needs. */
export interface OfferRow {
  id: string;
  name: string;
  description?: string | null;
  sortingId: number;
  retailPrice: number;
  nonDiscountedPrice?: number | null;
  priceType: string;
  servicePricingLevel?: { serviceId: string; service?: { name: string } | null } | null;
  category?: { id: string; name: string; sortingId: number } | null;
}

export type OfferFilter<Row> = (rows: Row[]) => Row[];

export interface ServiceOption {
  value: string;
  name: string;
  data: {
    name: string;
    description: string;
    price: { value: number; type: string; nonDiscountedValue?: number | null };
  };
}

const bySortingId = (a: { sortingId: number }, b: { sortingId: number }) => a.sortingId - b.sortingId;

/** Combines all pricing levels of a service into one row, with the service's id and the lowest price. */
function mergeLevels(levels: OfferRow[]): OfferRow {
  // On equal prices the earlier row wins. `reduce` has no initial value and would throw on an
  // empty array, but `Map.groupBy` creates no empty groups.
  const cheapest = levels.reduce((best, row) => (row.retailPrice < best.retailPrice ? row : best));
  const level = cheapest.servicePricingLevel;
  if (!level) return cheapest;
  // Levels at 40, 30 and 30 become one row at 30 with the type `starts_at`; if all cost 30, the
  // cheapest row's own type stays.
  const isOnePrice = levels.every(({ retailPrice }) => retailPrice === cheapest.retailPrice);
  return {
    ...cheapest,
    id: level.serviceId,
    name: level.service?.name ?? cheapest.name,
    description: '',
    priceType: isOnePrice ? cheapest.priceType : 'starts_at',
  };
}

/**
 * The prefixes keep a service and a bundle with the same id in separate groups.
 */
const serviceOf = ({ id, servicePricingLevel: level }: OfferRow) =>
  level ? `service ${level.serviceId}` : `bundle ${id}`;

/**
 * The id becomes the stored value, so after merging a selection holds service ids instead of offer
 * ids.
 */
const toOption = ({
  id,
  name,
  description,
  retailPrice,
  priceType,
  nonDiscountedPrice,
}: OfferRow): ServiceOption => ({
  value: id,
  name,
  data: {
    name,
    description: description ?? '',
    price: { value: retailPrice, type: priceType, nonDiscountedValue: nonDiscountedPrice },
  },
});

/** The offers by category, both in the order of the service menu. */
export function groupServiceOptions<Row extends OfferRow>(
  offers: readonly Row[],
  filters: readonly OfferFilter<Row>[] = [],
  groupSplInServices = false,
): OptionGroup<ServiceOption>[] {
  // Filters run in order, each on the result of the one before. The first gets a copy, so sorting
  // in place can't disturb `offers`.
  const kept = filters.reduce((rows, filter) => filter(rows), [...offers]);
  const rows = groupSplInServices ? [...Map.groupBy(kept, serviceOf).values()].map(mergeLevels) : kept;
  // Offers without a category share one group. Spreading their missing category adds nothing, so
  // it keeps the empty label and the highest sorting id, which puts it last.
  return [...Map.groupBy(rows, ({ category }) => category?.id).values()]
    .map((ofCategory) => ({
      name: '',
      sortingId: Number.MAX_SAFE_INTEGER,
      ...ofCategory[0]!.category,
      ofCategory,
    }))
    .toSorted(bySortingId)
    .map(({ name, ofCategory }) => ({ label: name, values: ofCategory.toSorted(bySortingId).map(toOption) }));
}
