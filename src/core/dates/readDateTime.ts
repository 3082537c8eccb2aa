import { type DateTimeValue, Temporal } from './temporal.ts';

/** The values that the formatters accept: ISO text, a `Date`, or a date type of the platform. */
export type DateTimeInput = string | Date | DateTimeValue;

type ClockReading = Exclude<DateTimeValue, Temporal.Instant>;

const DAY_ALONE = /^\d{4}-\d\d-\d\d$/;
const TIME_ALONE = /^\d\d:\d\d/;
const HAS_OFFSET = /[T ].*(Z|[+-]\d\d)/i;

function readText(text: string, timeZone = 'UTC'): ClockReading {
  if (DAY_ALONE.test(text)) return Temporal.PlainDate.from(text);
  if (TIME_ALONE.test(text)) return Temporal.PlainTime.from(text);
  return HAS_OFFSET.test(text)
    ? Temporal.Instant.from(text).toZonedDateTimeISO(timeZone)
    : Temporal.PlainDateTime.from(text).toZonedDateTime(timeZone);
}

/**
 * The clock reading of a value: moments move to the zone, clock readings stay as they are. `caller` names the operation
 * in the error for a value that can't be read.
 */
export function readClock(value: DateTimeInput, timeZone: string | undefined, caller: string): ClockReading {
  try {
    if (typeof value === 'string') return readText(value, timeZone);
    if (value instanceof Temporal.Instant) return value.toZonedDateTimeISO(timeZone ?? 'UTC');
    if (!(value instanceof Date)) return value;
    // Date pickers mean midnight on the device, so the device's zone is the default.
    const zone = timeZone ?? Temporal.Now.timeZoneId();
    return Temporal.Instant.fromEpochMilliseconds(value.getTime()).toZonedDateTimeISO(zone);
  } catch (cause) {
    throw new RangeError(`${caller} can't read "${String(value)}" as a date or time.`, { cause });
  }
}

export function toPlainDate(
  value: DateTimeInput,
  timeZone?: string,
  caller = 'toPlainDate',
): Temporal.PlainDate {
  const reading = readClock(value, timeZone, caller);
  if ('toPlainDate' in reading) return reading.toPlainDate();
  if ('day' in reading) return reading;
  throw new RangeError(`${caller} needs a date, not the time ${reading}.`);
}

export function toPlainTime(
  value: DateTimeInput,
  timeZone?: string,
  caller = 'toPlainTime',
): Temporal.PlainTime {
  const reading = readClock(value, timeZone, caller);
  if ('toPlainTime' in reading) return reading.toPlainTime();
  if ('hour' in reading) return reading;
  throw new RangeError(`${caller} needs a time, not the day ${reading}.`);
}

/** The epoch milliseconds of a clock reading in a zone, summer time included. */
export function wallClockToEpochMs(day: string, time: string, timeZone: string): number {
  return Temporal.PlainDateTime.from(`${day}T${time}`).toZonedDateTime(timeZone).epochMilliseconds;
}
