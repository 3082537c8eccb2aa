import { type ReactNode, useState } from 'react';
import { Temporal } from '#src/core/dates/temporal.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

export const ALL = 'all';

const getDefaults = () => {
  const today = Temporal.Now.plainDateISO();
  return {
    offset: 0,
    search: '',
    active: ALL,
    locationId: ALL,
    type: 'appointment',
    dateShortcut: '',
    dateFrom: today.subtract({ days: 7 }).toString(),
    dateTo: today.toString(),
  };
};

export type PeakPricingFilters = ReturnType<typeof getDefaults>;

const { Context, useContext } = createFiltersContext<PeakPricingFilters>();
export const usePeakPricingFilters = useContext;

export function PeakPricingListFilters({ children }: { children: ReactNode }) {
  const [defaults] = useState(getDefaults);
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
