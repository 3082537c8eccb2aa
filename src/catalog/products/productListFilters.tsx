/*
 * Defines the filters of the product list: their defaults, the keys that count as filters, the
 * sort options and the texts for their values. The context created here connects the list, the
 * toolbar and the drawer, which read and change it through useProductListFilters. The type of the
 * filters is derived from the defaults, so a new filter starts there. To appear as a chip or in
 * the drawer it also needs a key, a text and a field.
 */
import type { ReactNode } from 'react';
import { sortOption } from '#src/catalog/inventory/sortOption.ts';
import type { ProductLabel } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import type { ChipValue } from '#src/shared-ui/filters/ActiveFilterChips.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { WITHOUT_LABEL } from '#src/catalog/wire.ts';

/**
 * The casts matter because ProductListFilters is taken from this object: an empty array says
 * nothing about its elements.
 */
export const PRODUCT_LIST_DEFAULTS = {
  page: 1,
  pageSize: 10,
  search: '',
  sortOrder: 'desc',
  sortBy: 'updated_at',
  locationIds: [] as string[],
  categoryIds: [] as string[],
  supplierIds: [] as string[],
  brandIds: [] as string[],
  outOfStockOnly: false,
  lowStock: false,
};
export type ProductListFilters = typeof PRODUCT_LIST_DEFAULTS;

/**
 * Search, sorting and paging are not included, because the toolbar gives them no chip or drawer
 * field. Code that needs search as well adds it, as NARROWING_KEYS does.
 */
export const PRODUCT_LIST_FILTER_KEYS = [
  'locationIds',
  'categoryIds',
  'supplierIds',
  'brandIds',
  'outOfStockOnly',
  'lowStock',
] as const;
export const PRODUCT_LIST_STATE_KEYS = [...PRODUCT_LIST_FILTER_KEYS, 'sortBy', 'sortOrder'] as const;

/**
 * Texts are functions, so they needn't be translated while the module loads. The default order,
 * updated_at with desc, is the entry "Updated (newest first)".
 */
export const PRODUCT_LIST_SORT_OPTIONS = [
  sortOption('name', 'asc', () => __('Product name (A-Z)')),
  sortOption('name', 'desc', () => __('Product name (Z-A)')),
  sortOption('created_at', 'asc', () => __('Created (oldest first)')),
  sortOption('created_at', 'desc', () => __('Created (newest first)')),
  sortOption('updated_at', 'asc', () => __('Updated (oldest first)')),
  sortOption('updated_at', 'desc', () => __('Updated (newest first)')),
  sortOption('quantity', 'desc', () => __('Quantity (highest first)')),
  sortOption('quantity', 'asc', () => __('Quantity (lowest first)')),
  sortOption('category', 'asc', () => __('Category (A-Z)')),
  sortOption('category', 'desc', () => __('Category (Z-A)')),
  sortOption('supplier', 'asc', () => __('Supplier (A-Z)')),
  sortOption('supplier', 'desc', () => __('Supplier (Z-A)')),
  sortOption('retail_price', 'asc', () => __('Retail Price (lowest first)')),
  sortOption('retail_price', 'desc', () => __('Retail Price (highest first)')),
];

const productListFilters = createFiltersContext<ProductListFilters>();
export const useProductListFilters = productListFilters.useContext;

/**
 * Components that call useProductListFilters must be below this provider to share its values.
 */
export const ProductListFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={productListFilters.Context}
    prefix="product-list"
    useQsImplementation
    defaultValues={PRODUCT_LIST_DEFAULTS}
    persistentFilters={{ page: 1 }}
  >
    {children}
  </FiltersProvider>
);

/**
 * The names match what useProductLabels returns, with the locations added by the caller.
 * filterChoicesOf maps them to the filter keys.
 */
type FilterRecords = Record<
  'locations' | 'productCategories' | 'productBrands' | 'productSuppliers',
  readonly ProductLabel[]
>;

/** The valid values of each filter that is a list. */
export const filterChoicesOf = (records: FilterRecords) => ({
  locationIds: records.locations,
  categoryIds: [...records.productCategories, { id: WITHOUT_LABEL, name: __('No category') }],
  brandIds: [...records.productBrands, { id: WITHOUT_LABEL, name: __('No brand') }],
  supplierIds: [...records.productSuppliers, { id: WITHOUT_LABEL, name: __('No supplier') }],
});

/**
 * Takes the records first, so that the returned function fits the chips, which know just a key and
 * a value. For brandIds and WITHOUT_LABEL it finds "No brand". An unknown key or an id without a
 * record gives an empty text.
 */
export const getProductListFilterLabel = (records: FilterRecords) => (key: string, value: ChipValue) => {
  // The two switches come first because they have no list of choices to search.
  if (key === 'outOfStockOnly') return value === true ? __('Out of stock') : '';
  if (key === 'lowStock') return value === true ? __('Low in stock') : '';
  return (
    new Map(Object.entries(filterChoicesOf(records))).get(key)?.find(({ id }) => id === value)?.name ?? ''
  );
};
