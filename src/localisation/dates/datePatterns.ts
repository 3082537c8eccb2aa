import { getCachedDateTimeFormat } from '#src/core/dates/dateTimeFormat.ts';
import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import type { DateTimeInput } from '#src/core/dates/readDateTime.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { formatDateWithPattern } from './formatDateWithPattern.ts';

const DAY = { day: 'numeric', month: 'short' } as const;
const TIME = { hour: 'numeric', minute: '2-digit' } as const;

const FORMATS: Record<string, Intl.DateTimeFormatOptions> = {
  date: { ...DAY, year: 'numeric' },
  month_title: { month: 'long', year: 'numeric' },
  day_of_year_short: DAY,
  day_of_year_with_time: { ...DAY, year: 'numeric', ...TIME },
  time: TIME,
  time_no_meridiem: TIME,
};

// One-digit values, so that a leading zero reveals a two-digit token.
const SAMPLE = Date.UTC(2001, 1, 3, 4, 5);

const isNumber = (text: string) => /^\p{Nd}+$/u.test(text);

function toToken(
  { type, value }: Intl.DateTimeFormatPart,
  isLongMonth: boolean,
  has12Hours: boolean,
): string {
  switch (type) {
    case 'day':
      return 'D'.repeat(value.length);
    case 'month':
      if (isNumber(value)) return 'M'.repeat(value.length);
      return isLongMonth ? 'MMMM' : 'MMM';
    case 'year':
      return 'YYYY';
    case 'hour':
      return (has12Hours ? 'h' : 'H').repeat(value.length);
    case 'minute':
      return 'mm';
    case 'dayPeriod':
      return 'A';
    default:
      return value.replace(/\p{L}+/gu, '[$&]');
  }
}

function buildPattern(locale: string, key: string): string {
  const [, name = '', clock] = /^moment\.(\w+)(?:\.(12h|24h))?$/.exec(key) ?? [];
  const format = Object.hasOwn(FORMATS, name) ? FORMATS[name] : undefined;
  // Only formats with a time have a separate pattern for each clock.
  if (!format || Boolean(format.hour) !== Boolean(clock))
    throw new Error(`There is no date pattern "${key}".`);

  const hour12 = clock === '12h';
  const formatter = getCachedDateTimeFormat(locale, { format, hour12, timeZone: 'UTC' });
  const parts = formatter
    .formatToParts(SAMPLE)
    .filter(({ type }) => name !== 'time_no_meridiem' || type !== 'dayPeriod');
  return plainBlanks(parts.map((part) => toToken(part, format.month === 'long', hour12)).join('')).trim();
}

const patterns = new Map<string, string>();

/**
 * The pattern under "moment.<name>" or, if it contains a time, "moment.<name>.<12h|24h>". It is derived from how the
 * person's language writes such a date: "D MMM YYYY", "MMM D, YYYY".
 */
export function getDatePattern(key: string): string {
  const { locale } = getCurrentLocale();
  let pattern = patterns.get(`${locale} ${key}`);
  if (pattern === undefined) {
    pattern = buildPattern(locale, key);
    patterns.set(`${locale} ${key}`, pattern);
  }
  return pattern;
}

/** Formats a date with the pattern under that key. */
export const formatByPatternKey = (value: DateTimeInput, key: string): string =>
  formatDateWithPattern(value, getDatePattern(key));
