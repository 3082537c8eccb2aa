/*
 * Writes a span of days or of clock times as one text, leaving it to the locale's range formatter
 * to merge what both ends share. Inputs are first reduced to plain dates or times and then handed
 * over in UTC, the formatter's own zone. Time ranges pass through a cache first; date ranges are
 * formatted on each call.
 */
import { reportError } from '#src/core/monitoring/reportError.ts';
import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import type { NamedFormat } from '#src/localisation/dates/namedFormats.ts';
import { writeFirstOfMonth } from '#src/localisation/dates/writeFirstOfMonth.ts';
import { getCurrentLocale } from '#src/localisation/languages/currentLanguage.ts';
import { dayInUtc, getCachedDateTimeFormat, timeInUtc } from './dateTimeFormat.ts';
import { formatTime, has12Hours } from './formatDate.ts';
import { type DateTimeInput, toPlainDate, toPlainTime } from './readDateTime.ts';
import { Temporal, type TimeFormat } from './temporal.ts';

/** "3 – 5 May 2026": the parts that both ends share appear once. */
export function formatDateRange(
  start: DateTimeInput,
  end: DateTimeInput,
  { format = 'mediumDateFormat', showYear }: { format?: NamedFormat; showYear?: boolean } = {},
): string {
  // With no zone given, a `Date` is read on the device's clock, but text with an offset is read in
  // UTC.
  const from = toPlainDate(start, undefined, 'formatDateRange');
  const to = toPlainDate(end, undefined, 'formatDateRange');
  const formatter = getCachedDateTimeFormat(getCurrentLocale().locale, {
    format,
    showYear,
    timeZone: 'UTC',
  });
  const text = plainBlanks(formatter.formatRange(dayInUtc(from), dayInUtc(to)));
  return writeFirstOfMonth(text, getCurrentLocale().locale);
}

function writeTimeRange(
  from: Temporal.PlainTime,
  to: Temporal.PlainTime,
  timeFormat?: TimeFormat | null,
): string {
  const bothEnds = () => `${formatTime(from, { timeFormat })} – ${formatTime(to, { timeFormat })}`;
  // Plain times carry no day, so 22:00 to 01:00 compares as greater than 0 and both ends are
  // written out. Equal times go on to the range formatter.
  if (Temporal.PlainTime.compare(from, to) > 0) return bothEnds();

  const formatter = getCachedDateTimeFormat(getCurrentLocale().locale, {
    format: 'timeOfDay',
    hour12: has12Hours(timeFormat),
    timeZone: 'UTC',
  });
  try {
    return plainBlanks(formatter.formatRange(timeInUtc(from), timeInUtc(to)));
  } catch (error) {
    // Only a RangeError leads to the fallback text. The caller caches that text, so the same range
    // isn't reported again while its entry exists.
    if (!(error instanceof RangeError)) throw error;
    reportError(error, { start: `${from}`, end: `${to}` }, { area: 'toolbox-date' });
    return bothEnds();
  }
}

// Formatting a range is slow, and a calendar shows hundreds of the same few.
const timeRanges = new Map<string, string>();

/** "9:00 – 10:30 AM"; a range over midnight names both ends in full. */
export function formatTimeRange(
  start: DateTimeInput,
  end: DateTimeInput,
  { timeFormat }: { timeFormat?: TimeFormat | null } = {},
): string {
  const from = toPlainTime(start, undefined, 'formatTimeRange');
  const to = toPlainTime(end, undefined, 'formatTimeRange');
  // Locale and clock setting are part of the key, so text written for one language or clock isn't
  // returned for another.
  const key = `${getCurrentLocale().locale} ${timeFormat} ${from} ${to}`;
  let text = timeRanges.get(key);
  if (text === undefined) {
    text = writeTimeRange(from, to, timeFormat);
    timeRanges.set(key, text);
  }
  return text;
}
