import { ApiModel } from '#src/core/store/ApiModel.ts';
import { orm } from '#src/core/store/orm.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { ReportPeriod } from '#src/reports/wire.ts';

/** One chart of the home dashboard: a total for each of its series and for the refunds in them, and what is drawn. */
export interface DashboardChartData {
  id: string;
  totals: Readonly<Record<string, number>>;
  /** The days until today. */
  period: ReportPeriod;
  /** In per cent, compared with the same days a week ago; null if there was nothing then. */
  change: number | null;
  /** Days in the future only have the earlier figure. */
  points: readonly { date: string; current: number | null; previous: number }[];
}

export const DashboardChartData = new ApiModel<DashboardChartData>({
  modelName: 'DashboardChartData',
  jsonApiType: 'dashboard-chart-data',
});
orm.register(DashboardChartData);

export const dashboardChartSelectors = wrapSelectors({
  getDashboardChartData: (session, id: string) => session.get(DashboardChartData, id),
  /** As much sold as refunded is no total, but something has happened. */
  dashboardChartHasNoData: (session, id: string) =>
    Object.values(session.get(DashboardChartData, id)?.totals ?? {}).every((total) => total === 0),
});
