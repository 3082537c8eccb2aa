import { readClock, type DateTimeInput } from '#src/core/dates/readDateTime.ts';
import { Temporal, type ZonedDateTime } from '#src/core/dates/temporal.ts';

/** Now, or the given text or date, as a moment in a time zone. A date without a time means the start of that day. */
export function momentIn(timeZone: string, value?: DateTimeInput): ZonedDateTime {
  if (value === undefined) return Temporal.Now.zonedDateTimeISO(timeZone);
  const reading = readClock(value, timeZone, 'momentIn');
  if ('epochNanoseconds' in reading) return reading;
  if ('year' in reading) return reading.toZonedDateTime(timeZone);
  return Temporal.Now.plainDateISO(timeZone).toZonedDateTime({ timeZone, plainTime: reading });
}
