/*
 * Fetches the figures of a fixed dashboard and shares them with its widgets. useStatDashboard
 * reads the period and filters from the address and asks the service for them; the page passes the
 * result to StatDashboardProvider. The provider picks out the data, works out the comparison text
 * and puts both into the context. Widgets get them through useStatDashboardContext, so one query
 * serves the whole page.
 */
import { createContext, type ReactNode, use } from 'react';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { formatDayRange } from '#src/reports/report/dateLabels.ts';
import { questionIn } from '#src/reports/report/reportAddress.ts';
import { useReportingQuery } from '#src/reports/shared/reportingClient.ts';
import { __ } from '#src/reports/texts.ts';
import { COMPARE_TO, type ReportPeriod, type StatDashboardData } from '#src/reports/wire.ts';
import { useBusinessDay } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { getStatDashboard } from './statDashboard.graphql.ts';

/** The figures of a page with fixed widgets, for the settings in the address. */
export function useStatDashboard(id: string) {
  const search = useLocationValue((location) => location.search);
  const { dateRange, filters } = questionIn(id, search, useBusinessDay());
  const { dateFrom, dateTo, shortcut, compareTo } = dateRange;
  const { data, ...read } = useReportingQuery(getStatDashboard, {
    id,
    filters,
    compareTo,
    dateRange: { dateFrom, dateTo, shortcut },
  });
  const dashboard = data?.getStatDashboard;
  // The list is empty until the first answer names what the dashboard depends on.
  useTableChanges(dashboard?.changedBy ?? [], read.reload);
  // Undefined if the address has no such filter.
  const valueOf = (filterId: string) => filters.find((filter) => filter.id === filterId)?.value;
  return {
    ...read,
    dashboard,
    dateRange: { dateFrom, dateTo, shortcut },
    filtersFromQueryDict: { employeeId: valueOf('employee_id'), locationId: valueOf('location_id') },
    hideCompareTo: compareTo === COMPARE_TO.NONE,
  };
}

interface StatDashboardState {
  data: StatDashboardData | undefined;
  loading: boolean;
  dateRange: ReportPeriod & { shortcut: string };
  filtersFromQueryDict: { employeeId?: string; locationId?: string };
  hideCompareTo: boolean;
  /** The days for comparison. */
  compareText?: string;
}

/**
 * There is no default state, so a widget outside the provider fails with a clear error and doesn't
 * look as if it were loading forever.
 */
const StatDashboardContext = createContext<StatDashboardState | undefined>(undefined);

export function useStatDashboardContext() {
  const state = use(StatDashboardContext);
  if (!state) throw new Error('Stat widgets stand in a StatDashboardProvider.');
  return state;
}

interface StatDashboardProviderProps extends Pick<
  ReturnType<typeof useStatDashboard>,
  'dashboard' | 'dateRange' | 'filtersFromQueryDict' | 'hideCompareTo'
> {
  children: ReactNode;
}

export function StatDashboardProvider({ children, dashboard, ...question }: StatDashboardProviderProps) {
  // The cast checks nothing at run time, so fields may be missing; widgets read them with
  // fallbacks or through statPayload.
  const data = dashboard?.data as StatDashboardData | undefined;
  // The periods come in a fixed order, with the one for comparison second. With only one period
  // compareText stays undefined.
  const [, before] = data?.total_sales_over_time_breakdown_metadata ?? [];
  const compareText = before && __('vs %{days}', { days: formatDayRange(before.from, before.to) });
  // Data and loading come after the spread, so they win over fields of the same name from the
  // query. Loading here means that there is no data yet.
  const state = { ...question, data, loading: !data, compareText };
  return <StatDashboardContext value={state}>{children}</StatDashboardContext>;
}
