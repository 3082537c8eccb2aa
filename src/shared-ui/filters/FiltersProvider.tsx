/*
 * Turns the address's query into one list's filter values and shares them, with the functions that
 * change them, through the context given as a prop.
 */
import { type Context, type ReactNode, useMemo } from 'react';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import type { FiltersContext } from './createFiltersContext.ts';
import { filtersInAddress, type FiltersSetup, readFilters } from './filtersInAddress.ts';
import type { FiltersOf } from './filterValues.ts';

interface FiltersProviderProps<Values> extends FiltersSetup<NoInfer<Values>> {
  ContextInstance: Context<FiltersContext<Values>>;
  children?: ReactNode;
}

/** Keeps a list's filters in the address. Other changes there don't re-render the list. */
export function FiltersProvider<Values extends FiltersOf<Values>>({
  ContextInstance,
  children,
  ...given
}: FiltersProviderProps<Values>) {
  // `given` is a new object on each render; keeping the earlier equal one lets the `useMemo` below
  // hold its result.
  const setup = useDeepMemo(given as FiltersSetup);
  const query = useLocationValue(({ search }) => search);
  // `readFilters` builds a new object each time, which would otherwise give all users of the
  // context a new value.
  const filterValues = useDeepMemo(readFilters(setup, query));
  const filters = useMemo(() => filtersInAddress(setup, filterValues), [setup, filterValues]);
  return <ContextInstance value={filters as unknown as FiltersContext<Values>}>{children}</ContextInstance>;
}
