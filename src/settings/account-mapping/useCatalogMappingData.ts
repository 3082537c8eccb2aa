/*
 * Builds one data hook for each catalog row, all of them running the same query with other words.
 * The first answer brings the categories with as many items as the row needs now, and onLoadMore
 * fetches further items for one category. Those later items are kept apart and joined to the
 * answer when the categories are put together. They are tied to the answer object they continue,
 * so a new answer leaves them out without any clearing.
 */
import { useMemo, useState } from 'react';
import { formatDuration } from '#src/core/dates/formatDuration.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { settings_mappingCategoriesQuery } from '#src/core/graphql/types.ts';
import { useNewestQuery } from '#src/core/graphql/useNewestQuery.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import type { CatalogRowId } from '#src/settings/accounting/wire.ts';
import { __ } from '#src/settings/texts.ts';
import type { MappingCategory, MappingItem } from './mappedAccounts.ts';
import { settings_mappingCategories } from './mapping.graphql.ts';
import type { MappingSource, MappingSourceOptions } from './mappingSources.ts';

type Category = settings_mappingCategoriesQuery['categories'][number];

/** Folded categories load nothing, and a search shows only a few items of each. */
const PAGE_SIZE = 50;
const FOUND_PER_CATEGORY = 5;
/**
 * Handed to useNewestQuery below, together with variables that change with each typed letter.
 */
const TYPING_PAUSE = 250;

interface RowWords {
  /** The name of the only list in a row without categories, and of items without a category. */
  all: () => string;
  items: () => string;
  hasCategoryLevel: boolean;
}

/**
 * The texts are functions, so they are looked up when a row is drawn and not when the module
 * loads. Because the functions themselves stay the same, all can be a dependency of useMemo below.
 */
const WORDS: Record<CatalogRowId, RowWords> = {
  services: { all: () => __('Other services'), items: () => __('Services'), hasCategoryLevel: true },
  products: {
    all: () => __('Products without a category'),
    items: () => __('Products'),
    hasCategoryLevel: true,
  },
  packages: { all: () => __('Other packages'), items: () => __('Packages'), hasCategoryLevel: true },
  memberships: {
    all: () => __('All memberships'),
    items: () => __('Memberships'),
    hasCategoryLevel: false,
  },
  vouchers: { all: () => __('All vouchers'), items: () => __('Vouchers'), hasCategoryLevel: false },
  service_charges: {
    all: () => __('All service charges'),
    items: () => __('Service charges'),
    hasCategoryLevel: false,
  },
};

/**
 * A duration of null or 0 spreads to nothing, so such an item has no subtitle at all.
 */
const itemsOf = ({ items }: Category): MappingItem[] =>
  items.edges.map(({ node: { id, label, durationInSeconds: seconds } }) => ({
    id,
    label,
    ...(seconds && { subtitle: formatDuration({ seconds }) }),
  }));

/** Returns the source for a row that represents a part of the catalog. Its categories load at once, items by page. */
export const catalogMappingSource = (row: CatalogRowId) =>
  function useCatalogMappingData(options: MappingSourceOptions): MappingSource {
    const { isActive, accountOptions, baseAccountId, baseAccountLabel, accountColumnLabel } = options;
    const search = options.search.trim();
    const { all, items: itemsLabel, hasCategoryLevel } = WORDS[row];
    // A row without a category level has no heading to unfold, so its items are needed from the
    // start.
    const withItems = options.withItems || !hasCategoryLevel;
    // A search for 'cut' asks for 5 items of each category. Without a search, memberships ask for
    // 50, and services ask for 0 until withItems is true.
    const first = search ? FOUND_PER_CATEGORY : withItems ? PAGE_SIZE : 0;
    const { lastData, error, isLoading, retry } = useNewestQuery(
      settings_mappingCategories,
      isActive ? { row, search, first } : undefined,
      TYPING_PAUSE,
    );
    // Later pages count only as long as the answer that they continue is the latest.
    const [later, setLater] = useState<{ to?: typeof lastData; items: Record<string, MappingItem[]> }>({
      items: {},
    });
    const [loadingMore, setLoadingMore] = useState<string | false>(false);

    const categories = useMemo(
      () =>
        lastData?.categories.map((category): MappingCategory => {
          // Compared by identity: a new answer, even for the same search, sets the later items
          // aside.
          const more = later.to === lastData ? (later.items[category.id] ?? []) : [];
          const items = [...itemsOf(category), ...more];
          // With a totalCount of 120, a first page of 50 and one later page of 50, remainingCount
          // is 20.
          return {
            id: category.id,
            label: category.label || all(),
            items,
            remainingCount: category.items.totalCount - items.length,
          };
        }),
      [lastData, later, all],
    );

    async function onLoadMore(categoryId: string) {
      // The last item's id serves as the cursor. A category with nothing loaded yet gives
      // undefined, and its first page is read.
      const loaded = categories?.find(({ id }) => id === categoryId)?.items ?? [];
      setLoadingMore(categoryId);
      try {
        const answer = await readOrThrow(settings_mappingCategories, {
          row,
          search,
          categoryId,
          first: PAGE_SIZE,
          after: loaded.at(-1)?.id,
        });
        const next = answer.categories.flatMap(itemsOf);
        // The updater works on the newest state, so pages for two categories don't overwrite each
        // other. Items that continued another answer are dropped here, since their cursors belong
        // to that list.
        setLater(({ to, items }) => {
          const kept = to === lastData ? items : {};
          return { to: lastData, items: { ...kept, [categoryId]: [...(kept[categoryId] ?? []), ...next] } };
        });
      } catch (failure) {
        reportAndToastError(failure, __('The list couldn’t be loaded. Try again.'));
      }
      // The catch above swallows the failure, so the loading mark goes away after a failed page
      // too.
      setLoadingMore(false);
    }

    const base = { accountOptions, baseAccountId, baseAccountLabel, accountColumnLabel };
    return {
      data:
        isActive && categories
          ? { ...base, categories, hasCategoryLevel, itemsColumnLabel: itemsLabel() }
          : undefined,
      fetching: isLoading,
      loadingMore,
      error,
      onLoadMore,
      onRetry: retry,
      isSearched: true,
    };
  };
