import type { DateTimeInput } from '#src/core/dates/readDateTime.ts';
import { formatDateWithPattern } from './formatDateWithPattern.ts';

/** The few parts of a date that look alike in every language. All others go by `formatDate`. */
const FIXED_PATTERNS = {
  'day-2-digit': 'DD',
  'clock-12h': 'h:mma',
  'clock-24h': 'HH:mm',
} as const;

export const formatFixedDate = (
  value: DateTimeInput,
  name: keyof typeof FIXED_PATTERNS,
  timeZone?: string,
): string => formatDateWithPattern(value, FIXED_PATTERNS[name], timeZone);
