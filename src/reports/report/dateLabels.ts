/*
 * Turns dates into the short English-style labels of the reports. A named format is looked up in
 * one table and passed to the fixed patterns, and the moment and range labels are both built on
 * that single-date label.
 */
import { businessTimeFormat } from '#src/core/dates/businessTimeFormat.ts';
import { formatTime } from '#src/core/dates/formatDate.ts';
import type { DateTimeInput } from '#src/core/dates/readDateTime.ts';
import type { ZonedDateTime } from '#src/core/dates/temporal.ts';
import { formatFixedDate } from '#src/localisation/dates/fixedPatterns.ts';
import { comma } from '#src/localisation/texts/comma.ts';

/** The reports' short dates: the day first, in every language. */
export const DATE_LABEL_FORMATS = {
  dayMonthYear: 'date',
  dayMonth: 'day-month',
  weekdayDay: 'weekday-day',
  monthYear: 'month-year',
  year: 'year',
} as const;

export const formatDateLabel = (value: DateTimeInput, format: keyof typeof DATE_LABEL_FORMATS) =>
  formatFixedDate(value, DATE_LABEL_FORMATS[format]);

/** "19 Mar 2026, 11:38 AM" */
export const formatMomentLabel = (moment: ZonedDateTime) =>
  [formatDateLabel(moment, 'dayMonthYear'), formatTime(moment, { timeFormat: businessTimeFormat() })].join(
    comma(),
  );

/** "3 Jan - 6 Jan 2026", "30 Dec 2025 - 2 Jan 2026", or the one day. */
export function formatDayRange(from: string, to: string) {
  // The end carries its year in both forms of a range, so this text also serves when the range is
  // one day.
  const last = formatDateLabel(to, 'dayMonthYear');
  if (from === to) return last;
  // The year is the first four characters, so both days must be ISO texts: "2025-12-30" and
  // "2026-01-02" differ, and each side then names its year.
  const isOneYear = from.slice(0, 4) === to.slice(0, 4);
  return `${formatDateLabel(from, isOneYear ? 'dayMonth' : 'dayMonthYear')} - ${last}`;
}
