/*
 * Keeps the drawer's filters in the query string. One function parses them, the hook hands them to
 * components, and the writer merges changes into the current address and redirects, so components
 * learn of a change through the new location.
 */
import { useMemo } from 'react';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { PERFORMANCE_INSIGHTS_PARAMS as PARAMS } from '#src/reports/paths.ts';
import { __ } from '#src/reports/texts.ts';
import { PERFORMANCE_PERIOD_KEYS, type PerformancePeriodKey } from '#src/reports/wire.ts';

export const PERFORMANCE_PERIOD_LABELS: Record<PerformancePeriodKey, () => string> = {
  yesterday: () => __('Yesterday'),
  today: () => __('Today'),
  week: () => __('Week'),
  month: () => __('Month'),
};

/** What the drawer is about, as its address says it. An unknown period is today. */
export function readInsightsFilters(search: string) {
  // Empty pieces between commas are dropped: "4,,7" gives ["4", "7"], and a missing parameter
  // gives an empty list. The employee flag is on only for the exact text "true".
  const query = new URLSearchParams(search);
  return {
    selectedDatePeriod:
      PERFORMANCE_PERIOD_KEYS.find((key) => key === query.get(PARAMS.period)) ?? ('today' as const),
    selectedLocationIds: query.get(PARAMS.locationIds)?.split(',').filter(Boolean) ?? [],
    isUseCurrentEmployee: query.get(PARAMS.useCurrentEmployee) === 'true',
  };
}
type InsightsFilters = ReturnType<typeof readInsightsFilters>;

export function useInsightsFilters(): InsightsFilters {
  const search = useLocationValue((location) => location.search);
  // Parsing builds a new object and list each time; the memo keeps them the same until the search
  // text changes.
  return useMemo(() => readInsightsFilters(search), [search]);
}

/** The page below and all else in the address stay. */
export function writeInsightsFilters(changes: Partial<InsightsFilters>) {
  // Read from the history at the moment of writing, so a filter left out of the changes keeps its
  // latest value.
  const { pathname, search, state } = currentHistory().location;
  const next = { ...readInsightsFilters(search), ...changes };
  redirectTo(pathname, {
    keepQueryParams: true,
    queryParams: {
      [PARAMS.period]: next.selectedDatePeriod,
      [PARAMS.locationIds]: next.selectedLocationIds.join(),
      [PARAMS.useCurrentEmployee]: next.isUseCurrentEmployee || '',
    },
    userState: state,
  });
}
