import { WITHOUT_LABEL } from '#src/catalog/wire.ts';
import { DEFAULT_STORE_SORT, type StoreSort, type StoreSorting } from '#src/marketing/wire.ts';

/** The order for each category; `allProducts` is the list of everything. Missing categories use the default order. */
export type CategorySortConfig = Readonly<Record<string, StoreSort>>;

const toCategorySortConfig = ({ allProducts, categories }: StoreSorting): CategorySortConfig => ({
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

/** New categories come after those that somebody has sorted. */
export function inStoreOrder<Category extends { id: string }>(
  categories: readonly Category[],
  categoryIds: readonly string[] = [],
) {
  const place = ({ id }: Category) => categoryIds.indexOf(id) + 1 || Infinity;
  return categories.filter(({ id }) => id !== WITHOUT_LABEL).toSorted((a, b) => place(a) - place(b) || 0);
}

/** The values of the editor for both. */
export interface Arrangement {
  /** In the order in which they show. */
  categoryIds: readonly string[];
  /** "name-asc" for each category, and for `allProducts`. */
  sorting: Readonly<Record<string, string>>;
}

export const sortKeyOf = ({ sortBy, sortOrder }: StoreSort) => `${sortBy}-${sortOrder}`;

export const toSortConfig = (sorting: Arrangement['sorting']) =>
  Object.fromEntries(
    Object.entries(sorting).map(([id, key]) => {
      const [sortBy, sortOrder] = key.split('-');
      return [id, { sortBy, sortOrder } as StoreSort];
    }),
  );

export function toArrangement(
  shop: { categoryIds?: readonly string[]; defaultSort?: StoreSorting | null } | null,
  categories: readonly { id: string }[],
): Arrangement {
  const config = shop?.defaultSort ? toCategorySortConfig(shop.defaultSort) : {};
  const categoryIds = inStoreOrder(categories, shop?.categoryIds).map(({ id }) => id);
  const keyOf = (id: string) => [id, sortKeyOf(config[id] ?? DEFAULT_STORE_SORT)] as const;
  return { categoryIds, sorting: Object.fromEntries(['allProducts', ...categoryIds].map(keyOf)) };
}
