/*
 * Holds the filter state of the peak pricing list: a typed context, the hook that reads it and the
 * provider that fills it with starting values. Components that call the hook belong under
 * PeakPricingListFilters, which supplies that context.
 */
import { type ReactNode, useState } from 'react';
import { Temporal } from '#src/core/dates/temporal.ts';
import { useBusinessDay } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

export const ALL = 'all';

/**
 * The range ends today and starts seven days earlier, so on the 20th dateFrom falls on the 13th.
 * Both are ISO date strings.
 */
const getDefaults = (today: string) => ({
  offset: 0,
  search: '',
  active: ALL,
  locationId: ALL,
  type: 'appointment',
  dateShortcut: '',
  dateFrom: Temporal.PlainDate.from(today).subtract({ days: 7 }).toString(),
  dateTo: today,
});

export type PeakPricingFilters = ReturnType<typeof getDefaults>;

const { Context, useContext } = createFiltersContext<PeakPricingFilters>();
export const usePeakPricingFilters = useContext;

export function PeakPricingListFilters({ children }: { children: ReactNode }) {
  const { today } = useBusinessDay();
  // The initialiser runs once per mount, so the defaults stay the same object across renders, even
  // if today changes meanwhile.
  const [defaults] = useState(() => getDefaults(today));
  return (
    <FiltersProvider
      ContextInstance={Context}
      prefix="peak-pricing-list"
      defaultValues={defaults}
      persistentFilters={{ offset: 0 }}
      useQsImplementation
    >
      {children}
    </FiltersProvider>
  );
}
