/*
 * Checks that the numbers sent for the two stat pages can be read by the application's own code
 * and agree with the report they link to. Unlike the tests that send queries, these call
 * `openDashboard` directly with a visit and run `stats` on its board. One world and one visit
 * serve the whole file, with the clock set to a fixed moment.
 */
import { expect, test } from 'vitest';
import { answerReport } from '#sandbox/domains/reports/figures/answerReport.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import { worldNamed } from '#sandbox/world/World.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';
import { toRatingOverTime, toSalesOverTime } from '#src/reports/stat-dashboards/statPayload.ts';
import { toSentFilter } from '#src/reports/report/recordFilters.ts';
import { STAT_WIDGET_DEFINITIONS } from '#src/reports/stat-dashboards/statWidgetDefinitions.ts';
import { COMPARE_TO } from '#src/reports/wire.ts';
import { openDashboard } from './dashboards.ts';

const world = worldNamed('stat dashboards');
world.clock.set(Temporal.Instant.from('2026-03-19T11:38:00Z'));
/**
 * The address has to name the same world as above, or the visit would see another one, without the
 * clock set here.
 */
const visit = new Visit('/?sandbox-world=stat%20dashboards', {});
const providerMoment = momentIn.bind(null, 'Europe/London');

// Longer periods get wider steps: 7 days for a week, 6 weeks from 9 February, 26 weeks from 22
// September, and months for two years. No count is given for the months, so there the points are
// compared with the steps that were sent.
test.each([
  ['a week', '2026-03-13', 7, 'Fri', 'Friday, 13 Mar'],
  ['six weeks', '2026-02-09', 6, '9 Feb', 'Monday, 9 Feb'],
  ['half a year', '2025-09-22', 26, '22 Sep', 'Monday, 22 Sep'],
  ['two years', '2024-03-20', undefined, /^\w{3} 202\d$/, /^\w{3} 202\d$/],
])('%s can be read on both dashboards', (_, dateFrom, count, name, tooltipLabel) => {
  for (const id of ['performance', 'online-presence']) {
    const dateRange = { dateFrom, dateTo: '2026-03-19' };
    const { dashboard, board } = openDashboard(visit, {
      id,
      dateRange,
      compareTo: COMPARE_TO.PREVIOUS_PERIOD,
    });
    const data = dashboard.stats!(board);
    const options = { loading: false, hideCompareTo: false, isBarChart: () => false, providerMoment };
    const { points } = toSalesOverTime({ data, ...options })!;
    expect(points).toHaveLength(count ?? data.total_sales_over_time_breakdown!.length);
    const asText = (text: string | RegExp) => (typeof text === 'string' ? text : expect.stringMatching(text));
    // The name may hold a no-break space, which is replaced so that "9 Feb" can be typed with an
    // ordinary one above.
    expect({ ...points[0], name: points[0]!.name.replace('\u00a0', ' ') }).toMatchObject({
      name: asText(name),
      tooltipLabel: asText(tooltipLabel),
    });
    // The last value of a point is that of the period asked for, beside the one compared with.
    // Added up, the points have to give the total in the box, apart from rounding.
    const sold = points.reduce((sum, { values }) => sum + Number(values.at(-1)!.value!.value), 0);
    expect(sold).toBeCloseTo(data.total_sales_statbox!.total!.value!, 2);
    // Only this page sends ratings over time.
    if (id === 'performance') expect(toRatingOverTime(data, providerMoment)).not.toEqual([]);
  }
});

test.each([
  ['performance', 'total_sales'],
  ['online-presence', 'online_sales'],
] as const)('%s opens a report of the same %s', (id, widget) => {
  const dateRange = { dateFrom: '2026-01-01', dateTo: '2026-03-19' };
  const { dashboard, board } = openDashboard(visit, { id, dateRange });
  // The link is relative and `URL` needs a base to parse it; only the search part is used.
  const { search } = new URL(STAT_WIDGET_DEFINITIONS[widget].linkTo(dateRange), 'http://salon.example');
  const channels = new URLSearchParams(search).get('report-channel');
  // A link that narrows the report to certain channels has to be followed with the same filter, or
  // the report would count more than the page does.
  const filters = channels ? [toSentFilter('channel', channels)] : [];
  const { tables } = answerReport(visit, { id: 'sales_summary', dateRange, filters }).workOut();
  // The report gives its totals as text with two decimals, hence `toFixed(2)`.
  expect(tables[0]!.totals.values.at(-1)).toBe(
    dashboard.stats!(board).total_sales_statbox!.total!.value!.toFixed(2),
  );
});
