import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import type { ChartColorsConfig } from '#src/reports/charts/chartColors.ts';
import {
  normaliseReportQueryParams,
  questionIn,
  writeReportParams,
} from '#src/reports/report/reportAddress.ts';
import { useBusinessDay } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import type { DashboardAnswer, DashboardQuestion } from './dashboardClient.ts';
import { colorsOf } from './dashboardColors.ts';
import { useDashboard } from './useDashboard.ts';

interface DashboardState {
  dashboardId: string;
  colorsConfig: ChartColorsConfig;
  response: {
    /** The title stays while other days are loading. */
    config?: DashboardAnswer['config'];
    sections: DashboardAnswer['sections'];
    canManage: boolean;
    /** The period with which the figures are compared. */
    compareTo?: string;
    loading: boolean;
    lastUpdated?: string | null;
    error?: unknown;
    retry: () => unknown;
  };
}

const DashboardContext = createContext<DashboardState>({
  dashboardId: '',
  colorsConfig: colorsOf(''),
  response: { sections: [], canManage: false, loading: false, retry: () => {} },
});

export const useDashboardContext = () => use(DashboardContext);

/** The parts of the address that decide what the dashboard shows. */
function useQuestion(id: string): DashboardQuestion {
  const search = useLocationValue((location) => location.search);
  const { dateRange, filters } = questionIn(id, search, useBusinessDay());
  const { dateFrom, dateTo, shortcut, compareTo } = dateRange;
  return { id, dateRange: { dateFrom, dateTo, shortcut }, filters, compareTo };
}

/** If a period has no earlier one, the service compares with another. A page that has moved on ignores that. */
function followComparison(asked: DashboardQuestion, compareTo: string) {
  const current = normaliseReportQueryParams(currentHistory().location.search).compareTo;
  if (current === asked.compareTo) writeReportParams({ compareTo });
}

export function DashboardProvider({ dashboardId, children }: { dashboardId: string; children: ReactNode }) {
  const { data, error, isLoading, ...read } = useDashboard(useQuestion(dashboardId), {
    onOtherComparison: followComparison,
  });
  // If other widgets are there, only the failed one shows that it is loading.
  const retry = useStableCallback(() => (data ? read.reload() : read.retry()));
  const [known, setKnown] = useState(data);
  if (data && data !== known) setKnown(data);
  const shown = data ?? known;
  const state = useMemo(
    () => ({
      dashboardId,
      colorsConfig: colorsOf(dashboardId),
      response: {
        config: shown?.config,
        sections: data?.sections ?? [],
        canManage: Boolean(shown?.permissions.canManage),
        compareTo: shown?.compareToFilter?.selectedValue,
        loading: isLoading,
        lastUpdated: shown ? shown.lastUpdatedAt : isLoading ? '' : null,
        error,
        retry,
      },
    }),
    [dashboardId, data, shown, error, isLoading, retry],
  );
  return <DashboardContext value={state}>{children}</DashboardContext>;
}
