/*
 * Reads the categories and the packages that match the filters, and joins them into groups. Both
 * reads run through `useNewestRead`; the one for packages also depends on the first, whose counts
 * show whether a chosen category is empty. Each list of packages is returned together with the
 * filters it was read with, and the grouping uses those.
 */
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { type PackageCategory, readPackageCategories } from '#src/catalog/packages/packageCategories.ts';
import { packages_packageTemplates } from '#src/catalog/shared/packageTemplates.graphql.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import type { Packages_PackageTemplateFilters } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { ALL_CATEGORIES, asksForWholeList, toTemplateFilters, usePackageFilters } from './packageFilters.ts';
import type { ListedPackage } from './usePackageTemplates.ts';

export interface PackageGroup extends PackageCategory {
  packages: readonly ListedPackage[];
}

type ReadPage<Node> = (paging: { first: number; after: string | null }) => Promise<{
  data?: { edges: readonly { node: Node }[]; pageInfo: { hasNextPage: boolean; endCursor: string | null } };
  error?: unknown;
}>;

/**
 * Pages are read one after another, since each cursor comes from the page before. With 250 entries
 * there are three reads, of 100, 100 and 50.
 */
async function readEveryPage<Node>(read: ReadPage<Node>, after: string | null = null): Promise<Node[]> {
  const { data, error } = await read({ first: 100, after });
  // One failed page rejects the whole read, so a partial list is never taken for a complete one.
  if (!data) throw error;
  const { hasNextPage, endCursor } = data.pageInfo;
  const nodes = data.edges.map(({ node }) => node);
  return hasNextPage ? [...nodes, ...(await readEveryPage(read, endCursor))] : nodes;
}

export const readCategories = () => readEveryPage(readPackageCategories);

/**
 * A skipped read still returns its filters, so the groups can be built in the same way from an
 * empty list.
 */
async function readPackages({
  filters,
  shouldSkipFetch,
}: {
  filters: Packages_PackageTemplateFilters;
  shouldSkipFetch: boolean;
}) {
  const packages = shouldSkipFetch
    ? []
    : await readEveryPage(async (paging) => {
        const { data, error } = await queryAnew(packages_packageTemplates, { ...paging, filters });
        return { data: data?.packageTemplates, error };
      });
  return { packages, filters };
}

/** Empty categories need no request for their packages. */
export function usePackageCategorySkipFetch(
  selectedCategory: Partial<PackageCategory> | undefined,
  selectedCategoryId: string,
) {
  const providerId = useSelector(providerSelectors.getProvider)?.id;
  // Archived packages count too, as the filters may ask for them. A chosen category that isn't
  // loaded yet looks empty, so its packages are requested once the categories have arrived.
  const isEmpty = !selectedCategory?.templatesCount && !selectedCategory?.archivedTemplatesCount;
  return { shouldSkipFetch: !providerId || (selectedCategoryId !== ALL_CATEGORIES && isEmpty) };
}

/** The categories with the packages that match the filters. */
export function usePackageGroups() {
  const { filterValues } = usePackageFilters();
  const categories = useNewestRead({}, readCategories);
  const selected = categories.data?.find(({ id }) => id === filterValues.categoryId);
  const { shouldSkipFetch } = usePackageCategorySkipFetch(selected, filterValues.categoryId);
  const listed = useNewestRead({ filters: toTemplateFilters(filterValues), shouldSkipFetch }, readPackages);

  const list = useMemo(() => {
    if (!categories.data || !listed.lastData) return undefined;
    // These are the filters that belong to the packages, which may differ from the current
    // `filterValues` while a new read is under way.
    const { packages, filters } = listed.lastData;
    const byCategory = Map.groupBy(packages, ({ categoryId }) => categoryId);
    const isWhole = asksForWholeList(filters);
    // Choosing a category doesn't hide it when it is empty, but any other filter hides categories
    // without a match. With { state: 'ACTIVE', categoryId: '3' }, `isWhole` is false and
    // `showsEmpty` true.
    const showsEmpty = asksForWholeList({ ...filters, categoryId: undefined });
    // Follows the order of the categories. Without a chosen category, `filters.categoryId ?? id`
    // is the category's own id, so each one passes that check.
    const groups: PackageGroup[] = categories.data
      .filter(({ id }) => (filters.categoryId ?? id) === id && (showsEmpty || byCategory.has(id)))
      .map((category) => ({ ...category, packages: byCategory.get(category.id) ?? [] }));
    return { groups, isWhole };
  }, [categories.data, listed.lastData]);

  return {
    categories: categories.data,
    list,
    error: categories.error ?? listed.error,
    reload: useStableCallback(() => Promise.all([categories.reload(), listed.reload()])),
    retry: () => Promise.all([categories.retry(), listed.retry()]),
  };
}
