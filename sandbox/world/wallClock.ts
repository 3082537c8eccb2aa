import { Refusal } from '#sandbox/http/answers.ts';
import type { Clock } from './Clock.ts';

export const DAY = 86_400;

/** "09:30" or "09:30:00" to seconds after midnight. */
export function toSeconds(time: string): number {
  const [hours = 0, minutes = 0, seconds = 0] = time.split(':').map(Number);
  return hours * 3600 + minutes * 60 + seconds;
}

export const twoDigits = (value: number) => String(value).padStart(2, '0');

export const toTimeText = (seconds: number) =>
  [seconds / 3600, (seconds / 60) % 60, seconds % 60].map((part) => twoDigits(Math.floor(part))).join(':');

const offsets = new Map<string, string | null>();

/** The zone's offset on a day; null when the clocks change on it. */
function offsetOn(date: string, timeZone: string): string | null {
  const key = date + timeZone;
  let offset = offsets.get(key);
  if (offset === undefined) {
    const start = Temporal.PlainDate.from(date).toZonedDateTime(timeZone);
    offset = start.hoursInDay === 24 ? start.offset : null;
    offsets.set(key, offset);
  }
  return offset;
}

/**
 * The moment at which the clock on the wall shows a time, and so many seconds more:
 * "2026-03-19T14:00:00+00:00[Europe/London]".
 */
export function momentText(date: string, startInSeconds: number, timeZone: string, later = 0): string {
  const offset = offsetOn(date, timeZone);
  const seconds = startInSeconds + later;
  // A calendar needs thousands of these, so only the rare ones use the slow date arithmetic.
  if (offset !== null && seconds < DAY) return `${date}T${toTimeText(seconds)}${offset}[${timeZone}]`;
  return Temporal.PlainDateTime.from(`${date}T${toTimeText(startInSeconds)}`)
    .toZonedDateTime(timeZone)
    .add({ seconds: later })
    .toString();
}

/** The same in milliseconds. */
export const momentOn = ({ timeZone }: { timeZone: string }, date: string, time: string): number =>
  Temporal.PlainDateTime.from(`${date}T${time}`).toZonedDateTime(timeZone).epochMilliseconds;

/** Whether the clock on the wall shows that time on that day. It skips an hour when it goes forward. */
export function hasTime(date: string, seconds: number, timeZone: string): boolean {
  if (offsetOn(date, timeZone) !== null) return true;
  const time = Temporal.PlainDateTime.from(`${date}T${toTimeText(seconds)}`);
  return time.toZonedDateTime(timeZone).toPlainDateTime().equals(time);
}

export const nextDay = (date: string, days = 1) => Temporal.PlainDate.from(date).add({ days }).toString();

/** 0 is Sunday. */
export const weekdayOf = (date: string) => Temporal.PlainDate.from(date).dayOfWeek % 7;

/** A day that somebody sent. */
export function readDay(text: string): Temporal.PlainDate {
  try {
    if (/^\d{4}-\d\d-\d\d$/.test(text)) return Temporal.PlainDate.from(text);
  } catch {
    // It looks like a day, and no calendar has it.
  }
  throw new Refusal(400, `“${String(text).slice(0, 20)}” isn’t a valid date.`);
}

/** Whether somebody has sent the name of a time zone. */
export function isTimeZone(name: unknown): name is string {
  try {
    return typeof name === 'string' && Boolean(Temporal.Now.zonedDateTimeISO(name));
  } catch {
    return false;
  }
}

const clocks = new Map<string, (moment: string) => string>();

/** Tells the day of a moment on the business's clock. */
export function dayOnClock({ timeZone }: { timeZone: string }) {
  let clock = clocks.get(timeZone);
  if (!clock) clocks.set(timeZone, (clock = makeClock(timeZone)));
  return clock;
}

/**
 * Midnight on the business's clock divides each day of UTC in two, so thousands of moments need the time zone's rules
 * only once.
 */
function makeClock(timeZone: string) {
  const known = new Map<number, { first: string; midnight: number; second: string }>();
  function partsOf(utcDay: number) {
    const start = Temporal.Instant.fromEpochMilliseconds(utcDay * DAY * 1000);
    const first = start.toZonedDateTimeISO(timeZone).toPlainDate();
    const second = first.add({ days: 1 });
    const midnight = second.toZonedDateTime(timeZone).epochMilliseconds;
    return { first: first.toString(), midnight, second: second.toString() };
  }
  return (moment: string) => {
    const at = Date.parse(moment);
    const utcDay = Math.floor(at / DAY / 1000);
    let parts = known.get(utcDay);
    if (!parts) known.set(utcDay, (parts = partsOf(utcDay)));
    return at < parts.midnight ? parts.first : parts.second;
  };
}

/** A year and the weeks around it. While the sandbox lists days, it can't answer other requests. */
const MOST_DAYS = 400;

/** Both ends included. */
export function daysBetween(from: string, to: string): string[] {
  const first = readDay(from);
  const length = first.until(readDay(to)).days + 1;
  if (length > MOST_DAYS) throw new Refusal(400, `Choose no more than ${MOST_DAYS} days.`);
  return Array.from({ length }, (_, days) => first.add({ days }).toString());
}

/** The day that it is there now. */
export const todayIn = ({ clock }: { clock: Pick<Clock, 'now'> }, timeZone: string): Temporal.PlainDate =>
  clock.now().toZonedDateTimeISO(timeZone).toPlainDate();

/** The same for the business that a request is about, as the services write it. */
export const todayAt = ({
  world,
  workspace,
}: {
  world: { clock: Pick<Clock, 'now'> };
  workspace: { timeZone: string };
}): string => todayIn(world, workspace.timeZone).toString();
