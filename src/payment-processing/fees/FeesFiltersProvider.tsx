/*
 * Gives the fee views one shared year filter, which starts at "all" and is read through
 * useFeesFilters.
 */
import { type ReactNode, useState } from 'react';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';

export const FEES_FILTER_ALL = 'all';
export const DEFAULT_FEES_FILTERS = { year: FEES_FILTER_ALL };
/**
 * The property is widened to string, so a year such as '2024' fits as well as 'all'.
 */
type FeesFilters = typeof DEFAULT_FEES_FILTERS;

const { Context, useContext } = createFiltersContext<FeesFilters>();
export const useFeesFilters = useContext;

export function FeesFiltersProvider(props: { defaultFilters: FeesFilters; children: ReactNode }) {
  // Holds the defaults of the first render, so a new object from the parent changes nothing.
  const [defaultFilters] = useState(props.defaultFilters);
  return (
    <FiltersProvider ContextInstance={Context} prefix="fees" defaultValues={defaultFilters}>
      {props.children}
    </FiltersProvider>
  );
}
