/*
 * Holds the filters of the package list and translates them for the people and the server that
 * read them. The values are kept as the form has them, as strings and lists of strings.
 * `toTemplateFilters` turns them into query filters, in which undefined means "not filtered", and
 * `asksForWholeList` relies on that. The chip labels and the count of active filters are worked
 * out from the form values instead.
 */
import { __ } from '#src/catalog/texts.ts';
import type { Packages_PackageTemplateFilters } from '#src/core/graphql/types.ts';
import { formatMoney } from '#src/localisation/money/formatMoney.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { PACKAGES_VIEW_MODES } from './packageOrder.ts';

/**
 * The search, category, tab and view are part of the same values but aren't listed here.
 */
export const PACKAGE_FILTER_KEYS = [
  'status',
  'availableOnline',
  'commissionOnSale',
  'priceMin',
  'priceMax',
] as const;

/** The value for all categories. */
export const ALL_CATEGORIES = 'all';

/**
 * An empty `status` doesn't mean every state: `stateOf` reads it as active packages. The casts
 * widen the types, which would otherwise allow nothing but the default view and empty lists.
 */
export const DEFAULT_PACKAGE_FILTERS = {
  tab: 'packages',
  view: PACKAGES_VIEW_MODES.CATEGORIES_AND_PACKAGES as string,
  search: '',
  categoryId: ALL_CATEGORIES,
  status: [] as string[],
  availableOnline: [] as string[],
  commissionOnSale: [] as string[],
  priceMin: '',
  priceMax: '',
};
export type PackageFilters = typeof DEFAULT_PACKAGE_FILTERS;

export const { Context: PackageFiltersContext, useContext: usePackageFilters } =
  createFiltersContext<PackageFilters>();

/** Active packages are shown by default, so choosing them doesn't count as a filter. */
export const countActivePackageFilters = ({
  status,
  availableOnline,
  commissionOnSale,
  priceMin,
  priceMax,
}: Partial<PackageFilters>) =>
  [
    status?.includes('archived'),
    availableOnline?.length,
    commissionOnSale?.length,
    priceMin || priceMax,
  ].filter(Boolean).length;

/**
 * `value` is a single value, so a filter with two chosen options needs two calls. A key without a
 * case of its own gets its value as text.
 */
export function getPackageFilterChipLabel(key: string, value: unknown, currencyCode?: string) {
  // A function, because the value is an amount for the two price keys alone. Text that isn't a
  // number is shown as 0.
  const asMoney = () => formatMoney(Number(value) || 0, { currencyCode });
  if (key === 'availableOnline')
    return value === 'enabled' ? __('Available online') : __('Not available online');
  if (key === 'commissionOnSale')
    return value === 'enabled' ? __('Commission enabled') : __('Commission disabled');
  if (key === 'priceMax') return __('Max price: %{maxPriceAmount}', { maxPriceAmount: asMoney() });
  if (key === 'priceMin') return __('Min price: %{minPriceAmount}', { minPriceAmount: asMoney() });
  if (key === 'status') return value === 'archived' ? __('Archived') : __('Active');
  return String(value);
}

/** If both options of a pair are chosen, or neither, nothing is filtered. */
const eitherOf = (chosen: readonly string[]) => (chosen.length === 1 ? chosen[0] === 'enabled' : undefined);
/**
 * Lets through digits with an optional decimal part, such as '10' or '10.5'. '', '10.', '-5' and
 * 'cheap' become undefined, so half-typed text never reaches the query.
 */
const amountOf = (text: string) => (/^\d+(\.\d+)?$/.test(text) ? text : undefined);

/**
 * [] and ['active'] give 'ACTIVE', ['archived'] gives 'ARCHIVED', and both together give
 * undefined, which leaves the state open.
 */
function stateOf(status: readonly string[]) {
  if (!status.includes('archived')) return 'ACTIVE';
  return status.includes('active') ? undefined : 'ARCHIVED';
}

export const toTemplateFilters = (filters: PackageFilters): Packages_PackageTemplateFilters => ({
  searchTerm: filters.search.trim() || undefined,
  categoryId: filters.categoryId === ALL_CATEGORIES ? undefined : filters.categoryId,
  state: stateOf(filters.status),
  availableOnline: eitherOf(filters.availableOnline),
  commissionEnabled: eitherOf(filters.commissionOnSale),
  priceMin: amountOf(filters.priceMin),
  priceMax: amountOf(filters.priceMax),
});

/** Whether the filters include exactly the active packages. */
export const asksForWholeList = ({ state, ...others }: Packages_PackageTemplateFilters) =>
  state === 'ACTIVE' && Object.values(others).every((value) => value === undefined);

/**
 * Only knows three keys, so a paused or used package would be shown as "canceled". For a client's package, use
 * `packageStatusLooks`.
 */
export function toStatusBadgeKey(status: string) {
  // States come in capitals, such as 'ACTIVE', while the badge keys are in small letters.
  const key = status.toLowerCase();
  return key === 'active' || key === 'pending' ? key : 'canceled';
}
