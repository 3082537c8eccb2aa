import { getDatePattern } from '#src/localisation/dates/datePatterns.ts';
import { formatDateWithPattern } from '#src/localisation/dates/formatDateWithPattern.ts';
import { businessTimeFormat } from './businessTimeFormat.ts';
import type { ZonedDateTime } from './temporal.ts';

function findPattern(name: string): string {
  try {
    return getDatePattern(`moment.${name}.${businessTimeFormat()}`);
  } catch {
    // A pattern without a time is the same for both clocks.
    return getDatePattern(`moment.${name}`);
  }
}

/** Writes a date by a named pattern ("date", "day_of_year_with_time") on the business's 12- or 24-hour clock. */
export const formatInProviderTimeFormat = (date: ZonedDateTime, name: string) =>
  formatDateWithPattern(date, findPattern(name));
