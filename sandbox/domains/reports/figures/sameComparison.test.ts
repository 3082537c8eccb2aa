/*
 * Checks that four places which show the change in sales since the period before give the same
 * percentage. For each date a new world is opened at 13:00 UTC, and the report's change is what
 * the dashboard, the drawer and Home are held against. The drawer is skipped for periods without a
 * name of its own, and Home is compared for the week only.
 */
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import type { InsightsWidget, ReportData } from '#src/reports/wire.ts';

const REPORT = `query ($range: DateRangeFilter) { getReport(id: "sales_summary", dateRange: $range) { data } }`;
const DASHBOARD = `query ($range: DashboardDateRange) {
  getDashboard(id: "employee_performance", dateRange: $range) {
    sections { widgets { id mainValue { comparison { diff { value { value } } } } } }
  }
}`;
const DRAWER = `query ($period: String!) {
  performanceDashboard(period: $period, locationIds: [], useCurrentEmployee: false) { widgets }
}`;

// On 1 May the month so far is a single day, and 31 March has no counterpart in February, which
// has 28 days in 2026.
test.each(['2026-05-01', '2026-03-19', '2026-03-31'])(
  'on %s, Home, drawer, dashboard and report say the same of each period that they share',
  async (today) => {
    const { ask, query } = await openWorld(`${today}T13:00:00Z`);
    const read = async (text: string, variables: object) =>
      (await query(text, '/services/reporting', variables)).data;
    const day = Temporal.PlainDate.from(today);
    const yesterday = day.subtract({ days: 1 });
    // From 31 March this gives 28 February, as Temporal falls back to the last day that exists.
    // The month is right either way, and its first and last days are set below.
    const lastMonth = day.subtract({ months: 1 });
    const periods = [
      ['today', 'today', day, day],
      ['yesterday', 'yesterday', yesterday, yesterday],
      ['week', 'week_to_date', day.subtract({ days: day.dayOfWeek - 1 }), day],
      ['month', 'month_to_date', day.with({ day: 1 }), day],
      // The drawer doesn't offer these.
      [null, 'last_7_days', day.subtract({ days: 7 }), yesterday],
      [null, 'last_month', lastMonth.with({ day: 1 }), lastMonth.with({ day: lastMonth.daysInMonth })],
    ] as const;

    for (const [period, shortcut, first, last] of periods) {
      const range = { dateFrom: first.toString(), dateTo: last.toString(), shortcut };
      const { data } = (await read(REPORT, { range: { ...range, compareTo: 'previous_period' } }))
        .getReport as { data: ReportData };
      const { changes } = data.tables[0]!.totals;
      const change = Number(changes!.at(-1));
      // In a salon whose team is as busy as before.
      expect(Math.abs(change)).toBeLessThan(50);
      // If nothing had been compared, zeros everywhere would agree as well.
      expect(change).not.toBe(0);

      const [section] = (await read(DASHBOARD, { range })).getDashboard.sections;
      const sales = section.widgets.find(({ id }: { id: string }) => id === 'sales');
      expect(Number(sales.mainValue.comparison.diff.value.value)).toBeCloseTo(change, 6);

      if (!period) continue;
      const { widgets } = (await read(DRAWER, { period })).performanceDashboard;
      const total = (widgets as InsightsWidget[]).find(({ id }) => id === 'total_sales')!;
      expect(Number(total.header!.diff!.value.value)).toBeCloseTo(change, 6);

      if (period === 'week') {
        const home = await (await ask('/api/dashboard-chart-data')).json();
        expect(home.data[0].attributes.change).toBeCloseTo(change, 6);
      }
    }
  },
  60_000,
);
