import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import { keepFormatters } from '#src/localisation/locale/keepFormatters.ts';
import { type DateTimeInput, readClock, toPlainDate } from './readDateTime.ts';
import { Temporal } from './temporal.ts';

const getRelativeTimeFormat = keepFormatters<Intl.RelativeTimeFormatOptions, Intl.RelativeTimeFormat>(
  Intl.RelativeTimeFormat,
);

/** "yesterday", "in 3 days", "2 weeks ago": in the largest unit that fits. */
function formatDayDistance(
  formatter: Intl.RelativeTimeFormat,
  day: Temporal.PlainDate,
  today: Temporal.PlainDate,
) {
  const { years, months, days } = today.until(day, { largestUnit: 'year' });
  if (years) return formatter.format(years, 'year');
  if (months) return formatter.format(months, 'month');
  const weeks = Math.trunc(days / 7);
  return weeks ? formatter.format(weeks, 'week') : formatter.format(days, 'day');
}

/** Each step begins where rounding would reach the next unit, so that nothing reads "60 seconds". */
export function formatRelativeTime(
  formatter: Intl.RelativeTimeFormat,
  valueMs: number,
  referenceMs: number,
  timeZone: string,
): string {
  const seconds = (valueMs - referenceMs) / 1000;
  const distance = Math.abs(seconds);
  const write = () => {
    if (distance < 30) return formatter.format(Math.round(seconds), 'second');
    if (distance < 3570) return formatter.format(Math.round(seconds / 60), 'minute');
    if (distance < 84_600) return formatter.format(Math.round(seconds / 3600), 'hour');
    const [day, today] = [valueMs, referenceMs].map((milliseconds) =>
      Temporal.Instant.fromEpochMilliseconds(milliseconds).toZonedDateTimeISO(timeZone).toPlainDate(),
    );
    return formatDayDistance(formatter, day!, today!);
  };
  return plainBlanks(write());
}

interface RelativeDateOptions {
  /** The time zone whose midnight separates the days. */
  displayTimeZone?: string;
  referenceDate?: Temporal.ZonedDateTime;
}

/** A day relative to the reference day ("today", "yesterday"), or a moment relative to now ("5 minutes ago"). */
export function formatRelativeDate(
  value: DateTimeInput,
  {
    displayTimeZone = 'UTC',
    referenceDate = Temporal.Now.zonedDateTimeISO(displayTimeZone),
  }: RelativeDateOptions = {},
): string {
  const formatter = getRelativeTimeFormat({ numeric: 'auto' });
  const reading = readClock(value, displayTimeZone, 'formatRelativeDate');
  return 'epochMilliseconds' in reading
    ? formatRelativeTime(
        formatter,
        reading.epochMilliseconds,
        referenceDate.epochMilliseconds,
        displayTimeZone,
      )
    : plainBlanks(formatDayDistance(formatter, toPlainDate(reading), referenceDate.toPlainDate()));
}
