/*
 * Defines the filters of the stock order list: their defaults, the sort options, the context that
 * shares them and the labels of chosen values. The provider and the hook use the same context, so
 * a component that calls the hook belongs under the provider.
 */
import type { ReactNode } from 'react';
import { __ } from '#src/catalog/texts.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { getStockOrderStatusLabel, getStockOrderTypeLabel } from './inventoryStatuses.ts';
import { sortOption as option } from './sortOption.ts';

/**
 * Empty text stands for a filter that isn't set. The default sorting matches one of the sort
 * options below, so a change to either must keep them in step.
 */
export const STOCK_ORDER_LIST_DEFAULTS = {
  page: 1,
  pageSize: 10,
  search: '',
  sortOrder: 'desc',
  sortBy: 'updated_at',
  locationIds: '',
  supplierIds: '',
  orderType: '',
  status: '',
  productId: '',
};
/**
 * Derived from the defaults, so a filter added there is part of the type at once.
 */
export type StockOrderListFilters = typeof STOCK_ORDER_LIST_DEFAULTS;

/**
 * Page, page size, search and sorting are left out, though they are kept among the same values.
 */
export const STOCK_ORDER_FILTER_KEYS = [
  'locationIds',
  'supplierIds',
  'orderType',
  'status',
  'productId',
] as const;

/**
 * Each label is a function that `sortOption` calls when the label is read, so no text is looked up
 * on import.
 */
export const STOCK_ORDER_SORT_OPTIONS = [
  option('reference_number', 'asc', () => __('Order No. (A-Z)')),
  option('reference_number', 'desc', () => __('Order No. (Z-A)')),
  option('created_at', 'asc', () => __('Created (oldest first)')),
  option('expected_date', 'desc', () => __('Delivery (newest first)')),
  option('expected_date', 'asc', () => __('Delivery (oldest first)')),
  option('created_at', 'desc', () => __('Created (newest first)')),
  option('updated_at', 'asc', () => __('Updated (oldest first)')),
  option('updated_at', 'desc', () => __('Updated (newest first)')),
  option('total_price', 'asc', () => __('Total Cost (lowest first)')),
  option('total_price', 'desc', () => __('Total Cost (highest first)')),
];

/**
 * Created once for the module; a second call would make another context, which the provider below
 * wouldn't fill.
 */
const { Context, useContext } = createFiltersContext<StockOrderListFilters>();
export const useStockOrdersFilters = useContext;

export const StockOrdersFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix="orders-list"
    useQsImplementation
    defaultValues={STOCK_ORDER_LIST_DEFAULTS}
    persistentFilters={{ page: 1 }}
  >
    {children}
  </FiltersProvider>
);

type Named = readonly { id: string; name: string }[];

/**
 * Takes the records first and returns a function of a key and a single value. Statuses and order
 * types have fixed labels, while locations and suppliers are found by id. A key or an id that
 * isn't known gives ''.
 */
export const getStockOrderFilterLabel =
  ({ locations, productSuppliers }: { locations: Named; productSuppliers: Named }) =>
  (key: string, value: string) => {
    if (key === 'status') return getStockOrderStatusLabel(value);
    if (key === 'orderType') return getStockOrderTypeLabel(value);
    const records = key === 'locationIds' ? locations : key === 'supplierIds' ? productSuppliers : [];
    return records.find(({ id }) => id === value)?.name ?? '';
  };
