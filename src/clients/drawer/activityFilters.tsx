/*
 * Sets up the filters of the drawer's feed: their defaults, a provider that keeps them under a
 * prefix, and a hook that reads them. A separate helper takes these filters out of a query string
 * by the same prefix.
 */
import type { ReactNode } from 'react';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

/**
 * Shared by the provider and withoutFeedFilters, so the two must keep using the same value.
 */
const PREFIX = 'drawer-feed';

export interface DrawerFeedFilters {
  triggeredBy: readonly string[];
  topics: readonly string[];
  limit: number;
  offset: number;
  startDate: string | null;
  endDate: string | null;
  'details[sale-type]': string | null;
  recurringDistinct: boolean;
}

export const DRAWER_FEED_DEFAULTS: DrawerFeedFilters = {
  triggeredBy: [],
  topics: [],
  limit: 20,
  offset: 0,
  startDate: null,
  endDate: null,
  'details[sale-type]': null,
  recurringDistinct: false,
};

const { Context, useContext } = createFiltersContext<DrawerFeedFilters>();
export const useDrawerFeedFilters = useContext;

export const DrawerFeedFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={Context}
    prefix={PREFIX}
    defaultValues={DRAWER_FEED_DEFAULTS}
    persistentFilters={{ offset: 0, startDate: null, endDate: null }}
    useQsImplementation
  >
    {children}
  </FiltersProvider>
);

/**
 * Drops parameters whose key starts with the prefix and keeps the rest in order:
 * '?drawer-feed-x=1&tab=2' becomes '?tab=2'. If nothing is left, the result is a lone '?', not an
 * empty string.
 */
export const withoutFeedFilters = (search: string) =>
  `?${new URLSearchParams([...new URLSearchParams(search)].filter(([key]) => !key.startsWith(PREFIX)))}`;
