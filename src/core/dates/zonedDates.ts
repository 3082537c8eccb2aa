import { plainBlanks } from '#src/core/values/plainBlanks.ts';
import { getCachedDateTimeFormat } from './dateTimeFormat.ts';
import { daysBetweenDates } from './compareDates.ts';
import type { ZonedDateTime } from './temporal.ts';

/** Whole days from the day of the first to the day of the second; -1 means yesterday when the first is now. */
export const daysBetween = (from: ZonedDateTime, to: ZonedDateTime) =>
  daysBetweenDates(from.toPlainDate(), to.toPlainDate());

const secondOf = (date: ZonedDateTime) => Math.floor(date.epochMilliseconds / 1000);

export const isSameSecond = (a: ZonedDateTime, b: ZonedDateTime) => secondOf(a) === secondOf(b);

export function getMonthName(date: ZonedDateTime | null | undefined, locale = 'en'): string {
  if (!date) return '';
  const formatter = getCachedDateTimeFormat(locale, { format: { month: 'long' }, timeZone: date.timeZoneId });
  return plainBlanks(formatter.format(date.epochMilliseconds));
}
