/*
 * Holds the filter state of the voucher list, shared through one context by the page that reads it
 * and the search field that changes it.
 */
import type { ReactNode } from 'react';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

export const VOUCHER_LIST_DEFAULTS = {
  LIMIT: 25,
  OFFSET: 0,
  PERSISTENT_FILTERS: { offset: 0, page: 1 },
  FILTER_KEYS: {
    SEARCH: 'search',
    LOCATION: 'locationIds',
    EMPLOYEE: 'employeeId',
    UPCOMING: 'upcoming',
    DATE_FROM: 'dateFrom',
    DATE_TO: 'dateTo',
    FILTER_LABEL: 'filterLabel',
  },
};

const { LIMIT, PERSISTENT_FILTERS } = VOUCHER_LIST_DEFAULTS;
/**
 * Also determines the type of the filter values: search, limit, offset and page.
 */
const DEFAULTS = { search: '', limit: LIMIT, ...PERSISTENT_FILTERS };

/**
 * The hook and the provider must come from the same call, or they would use different contexts.
 */
const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();
export const useVoucherFilters = useContext;

export const VoucherFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix="vouchers"
    defaultValues={DEFAULTS}
    persistentFilters={PERSISTENT_FILTERS}
  >
    {children}
  </FiltersProvider>
);
