import { Temporal, type ZonedDateTime } from '#src/core/dates/temporal.ts';
import { formatByPatternKey } from '#src/localisation/dates/datePatterns.ts';
import { getCurrentLanguage } from '#src/localisation/languages/currentLanguage.ts';
import { calendarSettingsStore, getCalendarTimeZone } from '#src/calendar/state/calendarSettingsStore.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import type { ClockMoment } from '#src/calendar/rules/splitEventByDay.ts';

const ZONE_NAME = /\[[^\]]*\]$/;

/** A moment from the server on the business's clock. Its offset decides, not the zone that it names. */
export function parseWallclockDateTime(text: string): ZonedDateTime {
  try {
    return Temporal.Instant.from(text.replace(ZONE_NAME, '')).toZonedDateTimeISO(getCalendarTimeZone());
  } catch (cause) {
    throw new RangeError(`Invalid wallclock datetime: ${text.slice(0, 100)}`, { cause });
  }
}

/**
 * Turns "09:30" or "09:30:00" into seconds after midnight. Hundreds arrive at once, so it slices the text instead of
 * matching a pattern.
 */
const secondsAt = (text: string, from: number) =>
  Number(text.slice(from, from + 2)) * 3600 +
  Number(text.slice(from + 3, from + 5)) * 60 +
  Number(text.slice(from + 6, from + 8));

/**
 * What the business's clock shows at a moment. The server usually writes moments in the business's own zone, so the
 * time can be read from the text: "2026-03-19T14:00:00+00:00[Europe/London]".
 */
function parseClockMoment(text: string, timeZone: string): ClockMoment {
  if (text.endsWith(`[${timeZone}]`)) {
    const epoch = Date.parse(text.slice(0, text.indexOf('[')));
    return { epoch, dayKey: text.slice(0, 10), seconds: secondsAt(text, 11) };
  }
  const moment = parseWallclockDateTime(text);
  const { hour, minute, second } = moment;
  return {
    epoch: moment.epochMilliseconds,
    dayKey: moment.toPlainDate().toString(),
    seconds: hour * 3600 + minute * 60 + second,
  };
}

const KEPT_MOMENTS = 1000;
let moments = new Map<string, ClockMoment>();
let readFor = '';

/** Many bookings of a day share their start and end times, so each time is parsed once. */
export function readClockMoment(text: string): ClockMoment {
  const timeZone = getCalendarTimeZone();
  if (timeZone !== readFor || moments.size > KEPT_MOMENTS) {
    readFor = timeZone;
    moments = new Map();
  }
  let moment = moments.get(text);
  if (!moment) moments.set(text, (moment = parseClockMoment(text, timeZone)));
  return moment;
}

let days = new Map<string, { start: number; isPlain: boolean }>();

/** The moment at which the business's clock shows a time of a day. */
export function toClockMoment(dayKey: string, seconds: number): ClockMoment {
  const timeZone = getCalendarTimeZone();
  const key = `${dayKey} ${timeZone}`;
  let day = days.get(key);
  if (!day) {
    const start = Temporal.PlainDate.from(dayKey).toZonedDateTime(timeZone);
    day = { start: start.epochMilliseconds, isPlain: start.hoursInDay === 24 };
    days = new Map([...days, [key, day] as const].slice(-100));
  }
  if (day.isPlain) return { epoch: day.start + seconds * 1000, dayKey, seconds };
  const clock = Temporal.PlainDate.from(dayKey).toPlainDateTime().add({ seconds });
  return { epoch: clock.toZonedDateTime(timeZone).epochMilliseconds, dayKey, seconds };
}

let labels = new Map<string, string>();
let shownIn: string | undefined;
let shownAs: string | undefined;

/** Many events of a day share their times, so each time is formatted once. */
function writeTime(seconds: number, pattern: 'time' | 'time_no_meridiem'): string {
  const { timeFormat = '12h' } = calendarSettingsStore.getState();
  const language = getCurrentLanguage();
  if (language !== shownIn || timeFormat !== shownAs) {
    [shownIn, shownAs] = [language, timeFormat];
    labels = new Map();
  }
  const key = `${pattern} ${seconds}`;
  let label = labels.get(key);
  if (label === undefined) {
    const time = new Date((seconds % DAY_SECONDS) * 1000).toISOString();
    label = formatByPatternKey(time, `moment.${pattern}.${timeFormat}`);
    labels.set(key, label);
  }
  return label;
}

/** "9:05" on the 12-hour clock, "09:05" on the other. */
export const clockLabel = (seconds: number) => writeTime(seconds, 'time_no_meridiem');

/** "9:05 AM", for places without a column of hours beside them. */
export const fullClockLabel = (seconds: number) => writeTime(seconds, 'time');

/** "9:00 – 5:30"; empty for a whole day. */
export const clockRangeLabel = (startSeconds: number, endSeconds: number) =>
  startSeconds === 0 && endSeconds === DAY_SECONDS
    ? ''
    : `${clockLabel(startSeconds)} – ${clockLabel(endSeconds)}`;
