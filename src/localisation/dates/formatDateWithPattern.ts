import { getCachedDateTimeFormat } from '#src/core/dates/dateTimeFormat.ts';
import { type DateTimeInput, readClock, toPlainDate } from '#src/core/dates/readDateTime.ts';
import type { ZonedDateTime } from '#src/core/dates/temporal.ts';
import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { keepFormatters } from '#src/localisation/locale/keepFormatters.ts';
import { getNumberFormat } from '#src/localisation/numbers/formatNumber.ts';
import { writeFirstOfMonth } from './writeFirstOfMonth.ts';

// Text in brackets is literal, "Do" is the day as an ordinal, and any other token repeats one letter.
const TOKEN = /\[([^\]]*)\]|Do|([A-Za-z])\2*/g;
const DAY_OF_MONTH = /(?<!d)d{1,2}(?!d)/i;

function partsOf(date: ZonedDateTime, format: Intl.DateTimeFormatOptions): Intl.DateTimeFormatPart[] {
  const options = { format, timeZone: date.timeZoneId };
  return getCachedDateTimeFormat(getCurrentLocale().locale, options).formatToParts(date.epochMilliseconds);
}

function nameOf(
  type: 'month' | 'weekday' | 'dayPeriod',
  date: ZonedDateTime,
  format: Intl.DateTimeFormatOptions,
) {
  return partsOf(date, format).find((part) => part.type === type)?.value ?? '';
}

/** In many languages, a month's name changes beside a day: Czech has "květen", but "3. května". */
function monthName(date: ZonedDateTime, month: 'short' | 'long', isBesideDay: boolean): string {
  const bent = isBesideDay ? nameOf('month', date, { day: 'numeric', month }) : '';
  return /\p{L}/u.test(bent) ? bent : nameOf('month', date, { month });
}

const getPluralRules = keepFormatters<Intl.PluralRulesOptions, Intl.PluralRules>(Intl.PluralRules);
const ENGLISH_ENDINGS: Record<string, string> = { one: 'st', two: 'nd', few: 'rd', other: 'th' };

function ordinalDay(date: ZonedDateTime): string {
  const { locale } = getCurrentLocale();
  if (locale.startsWith('en')) {
    return date.day + ENGLISH_ENDINGS[getPluralRules({ type: 'ordinal' }).select(date.day)]!;
  }
  const parts = partsOf(date, { day: 'numeric', month: 'long' });
  const day = parts.findIndex((part) => part.type === 'day');
  return parts[day]!.value + (parts[day + 1]?.value.startsWith('.') ? '.' : '');
}

/** German and Czech write "16. März", even if the pattern has no dot. */
const withDayDot = (pattern: string) =>
  getCurrentLocale().locale.startsWith('en') ? pattern : pattern.replace(/\b[Dd] (?=MMM)/, 'Do ');

function toZonedDate(value: DateTimeInput, timeZone?: string): ZonedDateTime {
  const reading = readClock(value, timeZone, 'formatDateWithPattern');
  if (!('timeZoneId' in reading)) return toPlainDate(reading).toZonedDateTime('UTC');
  return timeZone ? reading.withTimeZone(timeZone) : reading;
}

/**
 * Formats a date with a pattern such as "D MMM YYYY" or "yyyy-MM-dd"; `D` and `d` both mean the day of the month.
 * Moments are converted to the zone. Patterns that begin with the year are for machines and always use the digits 0 to
 * 9.
 */
export function formatDateWithPattern(value: DateTimeInput, pattern: string, timeZone?: string): string {
  const date = toZonedDate(value, timeZone);
  const isBesideDay = DAY_OF_MONTH.test(pattern);
  const digits = /^y/i.test(pattern) ? 'en' : undefined;
  const number = (count: number, minimumIntegerDigits: number) =>
    getNumberFormat({ minimumIntegerDigits, useGrouping: false }, digits).format(count);

  function write(token: string): string {
    const width = token.length;
    switch (token[0]) {
      case 'D':
      case 'd':
      case 'E':
        if (token === 'Do') return ordinalDay(date);
        if (token[0] !== 'E' && width < 3) return number(date.day, width);
        return nameOf('weekday', date, { weekday: width > 3 ? 'long' : 'short' });
      case 'M':
        return width < 3
          ? number(date.month, width)
          : monthName(date, width > 3 ? 'long' : 'short', isBesideDay);
      case 'Y':
      case 'y':
        return width === 2 ? number(date.year % 100, 2) : number(date.year, 1);
      case 'H':
        return number(date.hour, width);
      case 'h':
        return number(date.hour % 12 || 12, width);
      case 'm':
        return number(date.minute, width);
      case 's':
        return number(date.second, width);
      case 'A':
      case 'a':
        return nameOf('dayPeriod', date, { hour: 'numeric', hour12: true });
      default:
        return token;
    }
  }

  const text = withDayDot(pattern).replace(TOKEN, (token, literal?: string) => literal ?? write(token));
  return writeFirstOfMonth(plainBlanks(text), getCurrentLocale().locale);
}
