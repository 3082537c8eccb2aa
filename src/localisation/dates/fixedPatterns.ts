import type { DateTimeInput } from '#src/core/dates/readDateTime.ts';
import { formatDateWithPattern } from './formatDateWithPattern.ts';

/** The few dates whose parts have the same order in every language: a report's. For all others, use `formatDate`. */
const FIXED_PATTERNS = {
  date: 'D MMM YYYY',
  'day-month': 'D MMM',
  'weekday-day': 'dddd, D MMM',
  'month-year': 'MMM YYYY',
  year: 'YYYY',
  'day-2-digit': 'DD',
  'clock-12h': 'h:mma',
  'clock-24h': 'HH:mm',
} as const;

export const formatFixedDate = (
  value: DateTimeInput,
  name: keyof typeof FIXED_PATTERNS,
  timeZone?: string,
): string => formatDateWithPattern(value, FIXED_PATTERNS[name], timeZone);
