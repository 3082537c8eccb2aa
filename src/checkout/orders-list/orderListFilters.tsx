/*
 * Holds the filters of the draft sales list: their defaults, the context that shares them and the
 * choices offered for item types and sorting. Components below the provider read and change the
 * values through useOrderListFilters, and the page turns them into a request with useAskedFilters.
 */
import { type ReactNode, useMemo } from 'react';
import { __ } from '#src/checkout/texts.ts';
import { NO_DATE_RANGE } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import type { OrderListFilters } from './orderFilters.ts';

/**
 * FilterValues is derived from this object, so the empty arrays are cast to give them an element
 * type. By default the newest drafts come first and canceled ones are left out.
 */
const DEFAULTS = {
  ...NO_DATE_RANGE,
  search: '',
  saleItemType: [] as string[],
  locationId: [] as string[],
  draftSaleDisplayCancelledStatus: false,
  sortBy: 'orderDate',
  sortOrder: 'desc',
};
export type FilterValues = typeof DEFAULTS;

/** The filters in the filter drawer. */
export const FILTER_KEYS = ['locationId', 'saleItemType', 'draftSaleDisplayCancelledStatus'] as const;
/**
 * These filters can make the list shorter. The canceled switch is missing because it adds orders,
 * so it cannot be the cause of an empty list.
 */
export const NARROWING_KEYS = [
  'search',
  'dateShortcut',
  'dateFrom',
  'dateTo',
  'locationId',
  'saleItemType',
] as const;

const { Context, useContext } = createFiltersContext<FilterValues>();
export const useOrderListFilters = useContext;

export const OrderListFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="sales" defaultValues={DEFAULTS} useQsImplementation>
    {children}
  </FiltersProvider>
);

/** The filters to request from the store. */
export function useAskedFilters(): OrderListFilters {
  const { filterValues } = useOrderListFilters();
  const { dateFrom, dateTo } = useDateRange(filterValues);
  // The page fetches whenever this object changes; without the memo each render would create a new
  // one and start another fetch.
  return useMemo(
    () => ({
      ...filterValues,
      dateFrom,
      dateTo,
      // An empty list of types would match no draft, so it is left out.
      saleItemType: filterValues.saleItemType.length ? filterValues.saleItemType : undefined,
    }),
    [filterValues, dateFrom, dateTo],
  );
}

/**
 * A function, so that the labels are translated when it is called and not when the module loads.
 * Each value needs an entry in ITEM_TYPES, or it would be dropped from the request.
 */
export const itemTypeOptions = () => [
  { value: 'service', label: __('Services') },
  { value: 'product', label: __('Products') },
  { value: 'gift-card', label: __('Gift cards') },
  { value: 'paid-plan', label: __('Memberships') },
  { value: 'package', label: __('Packages') },
  { value: 'no-show', label: __('No-show fees') },
  { value: 'cancellation', label: __('Cancellation fees') },
];

/**
 * Both filters are set together, so a choice replaces key and direction at once; "client" with
 * "asc" gets the qaType "client-asc".
 */
const sorting = (sortBy: string, sortOrder: 'asc' | 'desc', label: string) => ({
  qaType: `${sortBy}-${sortOrder}`,
  values: { sortBy, sortOrder },
  label,
});

export const sortOptions = () => [
  sorting('orderDate', 'desc', __('Date (newest first)')),
  sorting('orderDate', 'asc', __('Date (oldest first)')),
  sorting('client', 'asc', __('Client (A-Z)')),
  sorting('client', 'desc', __('Client (Z-A)')),
  sorting('totalAmount', 'desc', __('Total (highest first)')),
  sorting('totalAmount', 'asc', __('Total (lowest first)')),
];
