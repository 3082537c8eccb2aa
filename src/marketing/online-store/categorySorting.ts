import { WITHOUT_LABEL } from '#src/catalog/wire.ts';
import { DEFAULT_STORE_SORT, type StoreSort, type StoreSorting } from '#src/marketing/wire.ts';

/** By category, and `allProducts` for the listing of everything. What is missing takes the usual order. */
export type CategorySortConfig = Readonly<Record<string, StoreSort>>;

export const toCategorySortConfig = ({ allProducts, categories }: StoreSorting): CategorySortConfig => ({
  allProducts,
  ...Object.fromEntries(categories.map(({ id, sortBy, sortOrder }) => [id, { sortBy, sortOrder }])),
});

/** In the order in which the categories stand. */
export const toStoreSorting = (config: CategorySortConfig, categoryIds: readonly string[]): StoreSorting => ({
  allProducts: config.allProducts ?? DEFAULT_STORE_SORT,
  categories: categoryIds
    .filter((id) => id !== WITHOUT_LABEL)
    .map((id) => ({ id: Number(id), ...DEFAULT_STORE_SORT, ...config[id] })),
});

/** New categories follow those that somebody has put in order. */
export function inStoreOrder<Category extends { id: string }>(
  categories: readonly Category[],
  categoryIds: readonly string[] = [],
) {
  const place = ({ id }: Category) => categoryIds.indexOf(id) + 1 || Infinity;
  return categories.filter(({ id }) => id !== WITHOUT_LABEL).toSorted((a, b) => place(a) - place(b) || 0);
}
