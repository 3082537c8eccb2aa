/*
 * Turns catalog offers into the picker's list: grouped by category, narrowed by a search, cut to a
 * limit and flattened into rows. `useServiceSearch` holds the search text and filters the groups,
 * and `usePagedServiceSearch` wraps it to add the limit. Its counts by category are keyed by group
 * id, as `buildServicePickerRows` reads them.
 */
import { useMemo, useState } from 'react';
import { PICKER_PLACEHOLDER } from '#src/appointments/paths.ts';
import type { OfferCategory } from '#src/catalog/shared/catalogTerms.ts';
import type { OfferItem } from '#src/catalog/shared/OfferItem.ts';
import { matcherOf } from '#src/core/values/foldText.ts';

export const PAGE_SIZE = 20;

/**
 * A missing, empty or placeholder value becomes null, so callers have a single case for "no item".
 */
export const normalisePickerParam = (value: string | null | undefined) =>
  value && value !== PICKER_PLACEHOLDER ? value : null;

type Item = Pick<OfferItem, 'id' | 'name' | 'servicePricingLevelId' | 'packageId'> & { description?: string };

interface OfferGroup<Offer extends Item = OfferItem> extends Pick<OfferCategory, 'id' | 'name'> {
  items: readonly Offer[];
}

/**
 * Groups follow the order in which their category first occurs, and offers without a category
 * share one group. `groupBy` makes no empty groups, so `items[0]` exists.
 */
export const toOfferGroups = (offers: readonly OfferItem[]): OfferGroup[] =>
  [...Map.groupBy(offers, ({ category }) => category?.id ?? '')].map(([id, items]) => ({
    id,
    items,
    name: items[0]!.category?.name ?? '',
  }));

export type ServicePickerRow<Offer extends Item = OfferItem> =
  | { type: 'category-header'; id: string; group: OfferGroup<Offer>; totalCount: number | null }
  | { type: 'service-item'; id: string; item: Offer; groupId: string }
  | { type: 'retry'; id: 'retry'; error: unknown }
  | { type: 'loading-more'; id: 'loading-more' };

interface Page<Offer extends Item> {
  groupList: readonly OfferGroup<Offer>[];
  isFetchingMore?: boolean;
  fetchError?: unknown;
  hasNextPage?: boolean;
  /**
   * By group id. A group that is missing here gets a header with a null count.
   */
  categoryItemCounts: Readonly<Record<string, number>>;
}

export function buildServicePickerRows<Offer extends Item>(page: Page<Offer>): ServicePickerRow<Offer>[] {
  const rows = page.groupList.flatMap((group): ServicePickerRow<Offer>[] => [
    {
      type: 'category-header',
      id: `header-${group.id}`,
      group,
      totalCount: page.categoryItemCounts[group.id] ?? null,
    },
    ...group.items.map((item) => ({
      type: 'service-item' as const,
      id: `item-${item.id}-${item.servicePricingLevelId ?? item.packageId ?? ''}`,
      item,
      groupId: group.id,
    })),
  ]);
  // The retry row needs both an error and a next page to ask for. It takes precedence over the
  // loading row, so at most one of them ends the list.
  if (page.fetchError && page.hasNextPage) rows.push({ type: 'retry', id: 'retry', error: page.fetchError });
  else if (page.isFetchingMore) rows.push({ type: 'loading-more', id: 'loading-more' });
  return rows;
}

/**
 * Every word must occur in the name of the service or its category, or in the description. Matches in the name come
 * first.
 */
function filterCatalogGroups<Offer extends Item>({
  catalogItemsGroupedByServiceGroup: groups,
  filterSearchValue,
}: {
  catalogItemsGroupedByServiceGroup: readonly OfferGroup<Offer>[];
  filterSearchValue: string;
}) {
  if (!filterSearchValue.trim()) return groups;
  const holdsAll = matcherOf(filterSearchValue);
  // Gives 1 if only `b` matches by name, which puts `b` first. Ties give 0 and keep their order,
  // because the sort is stable.
  const byOwnName = (a: Offer, b: Offer) => Number(holdsAll(b.name)) - Number(holdsAll(a.name));
  // One word may match the service name and another the category, but the description must hold
  // all words by itself. Empty groups have to go before the last sort, which reads each group's
  // first item. Since name matches are already in front, that item tells whether the group has
  // one.
  return groups
    .map((group) => ({
      ...group,
      items: group.items
        .filter(({ name, description = '' }) => holdsAll(`${name} ${group.name}`) || holdsAll(description))
        .toSorted(byOwnName),
    }))
    .filter(({ items }) => items.length)
    .toSorted((a, b) => byOwnName(a.items[0]!, b.items[0]!));
}

const countItems = (groups: readonly OfferGroup<Item>[]) =>
  groups.reduce((sum, { items }) => sum + items.length, 0);

export function useServiceSearch<Offer extends Item>(groups: readonly OfferGroup<Offer>[]) {
  const [searchValue, onSearchChange] = useState('');
  const filteredList = useMemo(
    () => filterCatalogGroups({ catalogItemsGroupedByServiceGroup: groups, filterSearchValue: searchValue }),
    [groups, searchValue],
  );
  const onSearchReset = () => onSearchChange('');
  return {
    searchValue,
    onSearchChange,
    onSearchReset,
    filteredList,
    totalServicesCount: countItems(filteredList),
  };
}

/** The matches up to a limit, which is reset with every search. */
export function usePagedServiceSearch<Offer extends Item>(groups: readonly OfferGroup<Offer>[]) {
  const { filteredList: matches, ...search } = useServiceSearch(groups);
  const [limit, setLimit] = useState(PAGE_SIZE);
  // Each group gets what the groups before it leave of the limit. With a limit of 20 and groups of
  // 15, 10 and 4, they keep 15, 5 and 0 items, and the last is dropped. Without `Math.max`, the
  // third would be sliced to -5, which counts from the end.
  const filteredList = matches
    .map((group, at) => ({
      ...group,
      items: group.items.slice(0, Math.max(limit - countItems(matches.slice(0, at)), 0)),
    }))
    .filter(({ items }) => items.length);
  function onSearchChange(text: string) {
    search.onSearchChange(text);
    setLimit(PAGE_SIZE);
  }
  return {
    searchValue: search.searchValue,
    onSearchChange,
    // Goes through the function above, so that clearing the text resets the limit too.
    onSearchReset: () => onSearchChange(''),
    limit,
    setLimit,
    filteredList,
    totalServicesCount: countItems(filteredList),
    hasMore: search.totalServicesCount > limit,
    categoryItemCounts: Object.fromEntries(matches.map(({ id, items }) => [id, items.length])),
  };
}
