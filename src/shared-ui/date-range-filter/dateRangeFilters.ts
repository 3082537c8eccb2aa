import { getDateRangePreset } from '#src/core/dates/dateRangePresets.ts';
import { formatDateRange } from '#src/core/dates/formatRange.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

/** Days are "YYYY-MM-DD", and the range includes both. All three are empty while nothing is chosen. */
export type DateRangeFilters = { dateShortcut: string; dateFrom: string; dateTo: string };

export interface BusinessDay {
  today: string;
  firstDayOfWeek: number;
}

export const NO_DATE_RANGE: DateRangeFilters = { dateShortcut: '', dateFrom: '', dateTo: '' };

export const toDayText = (date: Date) => date.toISOString().slice(0, 10);

export function isValidDay(text: unknown): text is string {
  if (typeof text !== 'string' || !/^\d{4}-\d\d-\d\d$/.test(text)) return false;
  // A day that doesn't exist would become a date in the next month.
  const date = new Date(text);
  return !Number.isNaN(date.getTime()) && toDayText(date) === text;
}

/** The dates that the filters stand for today. A shortcut wins: "Today" in a link from yesterday means today. */
export function resolveDateRange(
  { dateShortcut, dateFrom, dateTo }: Partial<Record<keyof DateRangeFilters, unknown>>,
  { today, firstDayOfWeek }: BusinessDay,
): DateRangeFilters {
  const { value, range } = getDateRangePreset(String(dateShortcut));
  if (range) {
    const { startDate, endDate } = range({ today: Temporal.PlainDate.from(today), firstDayOfWeek });
    return { dateShortcut: value, dateFrom: startDate.toString(), dateTo: endDate.toString() };
  }
  const isRange = isValidDay(dateFrom) && isValidDay(dateTo) && dateFrom <= dateTo;
  return isRange ? { dateShortcut: value, dateFrom, dateTo } : NO_DATE_RANGE;
}

/** The text for a button or a chip: the shortcut's name, or else the dates. Undefined without a range. */
export function getDateRangeLabel({ dateShortcut, dateFrom, dateTo }: DateRangeFilters): string | undefined {
  const preset = getDateRangePreset(dateShortcut);
  if (preset.range) return preset.label;
  return dateFrom ? formatDateRange(dateFrom, dateTo) : undefined;
}
