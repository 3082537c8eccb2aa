/*
 * Turns the service's raw dashboard answer into what the cards, charts and tables show. The
 * functions start with payloadIn, which replaces anything but an object with an empty one, so a
 * bad answer ends in empty results and not in an error. Sales and ratings over time share
 * toColumns, which works out the labels from the dates and leaves the values to a callback. Dates
 * become moments through the providerMoment function that the caller passes in.
 */
import { isJSONObject } from '#src/core/json-api/jsonApiDocument.ts';
import { Temporal } from '#src/core/dates/temporal.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatDateLabel } from '#src/reports/report/dateLabels.ts';
import { __ } from '#src/reports/texts.ts';
import { toTopEmployeeRow, type TopEmployeeRow } from '#src/reports/top-employees/topEmployeeRows.ts';
import type { ChartColumn, StatDashboardData, TopTeamMember } from '#src/reports/wire.ts';
import { channelName } from './bookingChannels.ts';

/** What is missing or no object leaves its widgets empty, and nothing fails. */
const payloadIn = (data: unknown): StatDashboardData =>
  isJSONObject(data) ? (data as StatDashboardData) : {};

/** A part of a figure, below it. */
export interface StatBreakdownItem {
  name: string;
  tooltip: string;
  /**
   * The plain number as text, not yet formatted; BreakdownItems formats it when it is shown.
   */
  value: string;
  compareValue?: number | null;
  addStar: boolean;
}

interface Shown {
  compareText?: string;
  loading: boolean;
}

/** The sum of all sales, and how they were booked: the highest first. */
export function toTotalSalesStatbox({ data, ...shown }: Shown & { data: unknown }) {
  const { total_sales_statbox: statbox } = payloadIn(data);
  // The same shape as below, so callers can take it apart without a check.
  if (!statbox) return { ...shown, stat: undefined, compareValue: undefined, breakdownItems: [] };
  // Whatever stands beside the total counts as a channel, so a new one appears without a change
  // here.
  const { total, ...channels } = statbox;
  return {
    ...shown,
    stat: total?.value,
    compareValue: total?.diff,
    breakdownItems: Object.entries(channels)
      .map(([channel, { value, diff }]): StatBreakdownItem => {
        const name = channelName(channel);
        return { name, tooltip: name, value: String(value ?? 0), compareValue: diff, addStar: false };
      })
      .toSorted((a, b) => Number(b.value) - Number(a.value)),
  };
}

type ProviderMoment = (day: string) => Temporal.ZonedDateTime;

interface SalesOverTimeOptions {
  data: unknown;
  loading: boolean;
  hideCompareTo: boolean;
  /** Whether so few points are better told as bars than as a way through time. */
  isBarChart: (points: readonly unknown[]) => boolean;
  providerMoment: ProviderMoment;
}

/** Within a week, weekdays are enough as labels. */
const WEEK = { days: 7 };

function toColumns<Point extends { date: string }>(
  points: readonly Point[],
  providerMoment: ProviderMoment,
  valuesOf: (point: Point) => ChartColumn['values'],
) {
  // A month such as "2026-01" has 7 characters, a day such as "2026-01-05" has 10. Only the first
  // point is looked at, so the points must not mix the two.
  const isByMonth = points[0]?.date.length === '2026-01'.length;
  // A month stands for its first day, because providerMoment takes a full day.
  const days = points.map(({ date }) => providerMoment(isByMonth ? `${date}-01` : date));
  const [first, last] = [days[0], days.at(-1)];
  // Relies on points in order of date. From 5 January, a last day of 11 January still gets weekday
  // names; 12 January doesn't, as the same weekday would appear twice.
  const isShort = !isByMonth && first && last && Temporal.ZonedDateTime.compare(last, first.add(WEEK)) < 0;
  return points.map((point, index): ChartColumn => {
    const day = days[index]!;
    const name = isShort
      ? formatDate(day, { format: 'weekday-short' })
      : formatDateLabel(day, isByMonth ? 'monthYear' : 'dayMonth');
    // Non-breaking spaces keep a label of several words on one line.
    return {
      name: name.replaceAll(' ', '\u00a0'),
      tooltipLabel: formatDateLabel(day, isByMonth ? 'monthYear' : 'weekdayDay'),
      values: valuesOf(point),
    };
  });
}

/** Undefined if the service sent no points. */
export function toSalesOverTime({
  data,
  loading,
  hideCompareTo,
  isBarChart: decide,
  providerMoment,
}: SalesOverTimeOptions) {
  const { total_sales_over_time_breakdown: points, total_sales_over_time_breakdown_metadata: periods = [] } =
    payloadIn(data);
  if (!points) return undefined;
  // Needs a second period in the answer as well, even if the user wants a comparison.
  const isCompared = !hideCompareTo && periods.length > 1;
  // The default covers only undefined; a null from the earlier period is turned into 0 by the
  // caller below.
  const money = (value = 0) => ({ value, format: 'CURRENCY' as const });
  // "Sales" must stay the last value: OverTimeCard reads its bars from there, and TimeCard gives
  // the last series the current period's colour.
  return {
    isBarChart: decide(points),
    loading,
    points: toColumns(points, providerMoment, ({ value, value_before: before }) => [
      ...(isCompared ? [{ name: __('Before'), value: money(before ?? 0) }] : []),
      { name: __('Sales'), value: money(value) },
    ]),
  };
}

/** A day without a review has no rating, not a bad one. Nothing where no day has any. */
export function toRatingOverTime(data: unknown, providerMoment: ProviderMoment) {
  const { rating_over_time: days = [] } = payloadIn(data);
  // This is true for an empty list too, so missing days also give no columns.
  if (days.every(({ value }) => value === null)) return [];
  return toColumns(days, providerMoment, ({ value }) => [
    { name: __('Rating'), value: value === null ? null : { value, format: 'RATING' } },
  ]);
}

/** In the service's order. */
export function toTopEmployeeRows(data: unknown, key: `top_${string}`): TopEmployeeRow[] {
  // The key is chosen by the caller, so what it holds is treated as unknown until the array check.
  const list: unknown = payloadIn(data)[key];
  if (!Array.isArray(list)) return [];
  return (list as TopTeamMember[]).map(({ employee_id, employee_name, employee_location, ...figures }) =>
    toTopEmployeeRow({
      id: String(employee_id),
      name: employee_name,
      locationName: employee_location,
      ...figures,
    }),
  );
}
