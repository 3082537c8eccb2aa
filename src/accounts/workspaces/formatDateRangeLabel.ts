/*
 * Turns a filter value of unknown shape into display text: null reads "All time", a single day
 * stands alone, and two usable ends make a range. Values pass isDay before dayOf reduces them to
 * calendar days in the browser's time zone.
 */
import { __ } from '#src/accounts/texts.ts';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import { toPlainDate } from '#src/core/dates/readDateTime.ts';

export const toPlainDateText = (date: Date | Temporal.PlainDate | null | undefined) =>
  date ? toPlainDate(date, Temporal.Now.timeZoneId()).toString() : null;

export function daysAgoAtMidnight(days: number) {
  const now = new Date();
  // A day number of zero or less rolls back into earlier months: on 1 March 2026, one day ago is
  // day 0, which gives 28 February.
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - days);
}

export const todayAtMidnight = () => daysAgoAtMidnight(0);

const isDay = (value: unknown): value is Date | Temporal.PlainDate =>
  value instanceof Temporal.PlainDate || (value instanceof Date && !Number.isNaN(+value));
const dayOf = (value: Date | Temporal.PlainDate) => Temporal.PlainDate.from(toPlainDateText(value)!);

export function formatDateRangeLabel(value: unknown): string {
  if (value === null) return __('All time');
  if (isDay(value)) return formatDate(dayOf(value));
  const { from, to } = (value ?? {}) as { from?: unknown; to?: unknown };
  return isDay(from) && isDay(to) ? formatDateRange(dayOf(from), dayOf(to)) : __('Invalid date format');
}
