/*
 * Holds the search, status, type and paging values of the sold memberships list, and shares them
 * through a context with everything drawn inside the provider.
 */
import type { ReactNode } from 'react';
import { SALES_MODULE } from '#src/checkout/sales-area/salesPages.ts';
import type { SoldMembershipsQuery } from '#src/clients/shared/membershipsApi.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

/**
 * Empty strings mean that a filter is off.
 */
const DEFAULTS: SoldMembershipsQuery = {
  limit: SALES_MODULE.LIMIT,
  offset: 0,
  name: '',
  status: '',
  type: '',
};
const FIRST_PAGE = { offset: 0 };

/** The filters in the filter drawer. */
export const SOLD_MEMBERSHIPS_FILTER_KEYS = ['status', 'type'] as const;

/**
 * The context and its hook come from one call and belong together: the provider below has to
 * receive this Context, or the hook would not see its values.
 */
const { Context, useContext } = createFiltersContext<SoldMembershipsQuery>();
export const useSoldMembershipsFilters = useContext;

export const SoldMembershipsFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix="memberships"
    defaultValues={DEFAULTS}
    persistentFilters={FIRST_PAGE}
  >
    {children}
  </FiltersProvider>
);
