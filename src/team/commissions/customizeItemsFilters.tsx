/*
 * Keeps the search term and the chosen kind of rate for a list of items in a filter context of
 * their own. Components inside CustomizeItemsFilters share these values through
 * useCustomizeItemsFilters.
 */
import type { ReactNode } from 'react';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { __ } from '#src/team/texts.ts';

/** Filters the items by the kind of rate that they have. */
export const RATE_FILTER = { ALL: 'all', OWN: 'own', DEFAULT: 'default', NONE: 'none' } as const;

/**
 * Without the cast the type would be the literal 'all', and the context would accept no other
 * rate.
 */
const DEFAULTS = { searchTerm: '', commissionRate: RATE_FILTER.ALL as string };

const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();
export const useCustomizeItemsFilters = useContext;

export const CustomizeItemsFilters = ({ children }: { children: ReactNode }) => (
  <FiltersProvider ContextInstance={Context} prefix="customize-items" defaultValues={DEFAULTS}>
    {children}
  </FiltersProvider>
);

export const rateFilterLabels = () => ({
  [RATE_FILTER.ALL]: __('All rates'),
  [RATE_FILTER.OWN]: __('Custom rate'),
  [RATE_FILTER.DEFAULT]: __('Default rate'),
  [RATE_FILTER.NONE]: __('No commission'),
});
