/*
 * Keeps two independent sets of filters, one for pay runs and one for their activity. Each set has
 * its defaults, a context made from their type, a provider that fills this context and a hook that
 * reads it. A component therefore needs the provider that belongs to its hook, and the different
 * prefixes tell the two sets apart.
 */
import type { ReactNode } from 'react';
import { NO_DATE_RANGE } from '#src/shared-ui/date-range-filter/dateRangeFilters.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

/** These filters are shared by the page, the wizard and the drawer. */
const PAYRUN_FILTER_DEFAULTS = { query: '', periodId: '', locationId: '' };

/**
 * The type comes from the defaults, so a new filter is added there and nowhere else.
 */
const payrun = createFiltersContext<typeof PAYRUN_FILTER_DEFAULTS>();
export const usePayRunFilters = payrun.useContext;

export const PAYRUN_FILTER_PREFIX = 'payrun';

export const PayRunFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={payrun.Context}
    prefix={PAYRUN_FILTER_PREFIX}
    defaultValues={PAYRUN_FILTER_DEFAULTS}
  >
    {children}
  </FiltersProvider>
);

const PAYRUN_ACTIVITY_FILTER_DEFAULTS = {
  category: '',
  subcategory: '',
  ...NO_DATE_RANGE,
  sortBy: 'TIMESTAMP',
  sortOrder: 'DESC',
  page: 1,
};

const activity = createFiltersContext<typeof PAYRUN_ACTIVITY_FILTER_DEFAULTS>();
export const usePayRunActivityFilters = activity.useContext;

export const PayRunActivityFiltersProvider = ({ children }: { children: ReactNode }) => (
  <FiltersProvider
    ContextInstance={activity.Context}
    prefix="activity"
    defaultValues={PAYRUN_ACTIVITY_FILTER_DEFAULTS}
  >
    {children}
  </FiltersProvider>
);
