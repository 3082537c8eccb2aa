import { Temporal } from './temporal.ts';

/** A zone that can tell its offset from UTC, in minutes, at a moment. */
interface TimeZone {
  id: string;
  getOffsetMinutesFor(instant: Temporal.Instant): number;
  toJSON(): string;
}

const twoDigits = (count: number) => String(count).padStart(2, '0');

/** 330 gives "+05:30". */
export function formatOffset(minutes: number): string {
  const size = Math.abs(minutes);
  return `${minutes < 0 ? '-' : '+'}${twoDigits(Math.floor(size / 60))}:${twoDigits(size % 60)}`;
}

/** A zone whose clocks never change. */
export class FixedOffsetTimeZone implements TimeZone {
  readonly id: string;
  private readonly offsetMinutes: number;

  constructor(offsetMinutes: number) {
    this.offsetMinutes = offsetMinutes;
    this.id = offsetMinutes === 0 ? 'UTC' : `UTC${formatOffset(offsetMinutes)}`;
  }

  getOffsetMinutesFor(_instant?: Temporal.Instant): number {
    return this.offsetMinutes;
  }

  toJSON(): string {
    return this.offsetMinutes === 0 ? 'Z' : formatOffset(this.offsetMinutes);
  }
}

class NamedTimeZone implements TimeZone {
  readonly id: string;

  constructor(id: string) {
    this.id = Temporal.Now.zonedDateTimeISO(id).timeZoneId;
  }

  getOffsetMinutesFor(instant: Temporal.Instant): number {
    return instant.toZonedDateTimeISO(this.id).offsetNanoseconds / 60e9;
  }

  toJSON(): string {
    return this.id;
  }
}

const zones = new Map<number | string, TimeZone>();

/** One shared zone for each offset in minutes and each name, whatever the case of its letters. */
export function getTimeZone(value: number | string | TimeZone): TimeZone {
  if (typeof value === 'object') return value;
  const key = typeof value === 'string' ? value.toLowerCase() : value;
  let zone = zones.get(key);
  if (!zone) {
    zone = typeof value === 'string' ? new NamedTimeZone(value) : new FixedOffsetTimeZone(value);
    zones.set(key, zone);
  }
  return zone;
}
