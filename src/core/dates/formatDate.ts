/*
 * Writes days, times and moments in the current language, each through a cached formatter.
 * `formatTime` and `formatDate` first reduce the value to a clock reading, applying the display
 * zone there, and write it in UTC so that it isn't moved twice. `formatDateTime` keeps the moment
 * and leaves the zone to the formatter.
 */
import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import type { NamedFormat } from '#src/localisation/dates/namedFormats.ts';
import { writeFirstOfMonth } from '#src/localisation/dates/writeFirstOfMonth.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { dayInUtc, getCachedDateTimeFormat, timeInUtc } from './dateTimeFormat.ts';
import { type DateTimeInput, readClock, toPlainDate, toPlainTime } from './readDateTime.ts';
import { Temporal, type TimeFormat } from './temporal.ts';

interface TimeOptions {
  format?: NamedFormat;
  /** The business's setting; without one the language decides. */
  timeFormat?: TimeFormat | null;
  /** The time zone in which a moment is shown. Clock readings stay as they are. */
  displayTimeZone?: string;
}

interface DateOptions {
  format?: NamedFormat;
  /** "auto" leaves out the current year. */
  showYear?: boolean | 'auto';
  displayTimeZone?: string;
}

/**
 * Undefined differs from false: it leaves the choice to the language, while false asks for 24
 * hours.
 */
export const has12Hours = (timeFormat?: TimeFormat | null) => (timeFormat ? timeFormat === '12h' : undefined);

/**
 * The current year is taken in the zone of display. At 23:30 UTC on 31 December 2026 it is 2027 in
 * Tokyo, so "auto" keeps the year of a 2026 date there.
 */
const resolveShowYear = (showYear: boolean | 'auto', year: number, timeZone = 'UTC') =>
  showYear === 'auto' ? year !== Temporal.Now.zonedDateTimeISO(timeZone).year : showYear;

export function formatTime(value: DateTimeInput, options: TimeOptions = {}): string {
  const { format = 'timeOfDay', timeFormat, displayTimeZone } = options;
  // The last argument is the name that an error message shows to the caller.
  const time = toPlainTime(value, displayTimeZone, 'formatTime');
  const formatter = getCachedDateTimeFormat(getCurrentLocale().locale, {
    format,
    hour12: has12Hours(timeFormat),
    timeZone: 'UTC',
  });
  return plainBlanks(formatter.format(timeInUtc(time)));
}

export function formatDate(value: DateTimeInput, options: DateOptions = {}): string {
  const { format = 'mediumDateFormat', showYear = true, displayTimeZone } = options;
  const date = toPlainDate(value, displayTimeZone, 'formatDate');
  const formatter = getCachedDateTimeFormat(getCurrentLocale().locale, {
    format,
    showYear: resolveShowYear(showYear, date.year, displayTimeZone),
    timeZone: 'UTC',
  });
  return writeFirstOfMonth(plainBlanks(formatter.format(dayInUtc(date))), getCurrentLocale().locale);
}

export function formatDateTime(value: DateTimeInput, options: TimeOptions & DateOptions = {}): string {
  const { format = 'mediumDateTimeFormat', timeFormat, showYear = true, displayTimeZone } = options;
  // Checked before reading, so the message can name the missing option.
  if (value instanceof Temporal.Instant && !displayTimeZone) {
    throw new TypeError('formatDateTime needs displayTimeZone for an instant.');
  }
  const moment = readClock(value, displayTimeZone, 'formatDateTime');
  // Only a zoned value has `timeZoneId`. A bare date or time isn't a moment and is refused instead
  // of being put in some zone.
  if (!('timeZoneId' in moment)) throw new TypeError(`formatDateTime needs a moment, not ${moment}.`);
  // The requested zone wins over the value's own: 23:30 in Tokyo stays so by default and becomes
  // 15:30 for London in May.
  const timeZone = displayTimeZone ?? moment.timeZoneId;
  const formatter = getCachedDateTimeFormat(getCurrentLocale().locale, {
    format,
    timeZone,
    hour12: has12Hours(timeFormat),
    showYear: resolveShowYear(showYear, moment.withTimeZone(timeZone).year, timeZone),
  });
  // `Intl.DateTimeFormat` doesn't accept a zoned date, so it gets the milliseconds and applies
  // `timeZone` itself.
  return writeFirstOfMonth(
    plainBlanks(formatter.format(moment.epochMilliseconds)),
    getCurrentLocale().locale,
  );
}
