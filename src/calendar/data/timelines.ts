/*
 * Merges a column's bookings with its working day into one timeline, and works out the dates of
 * three neighbouring pages. The maker remembers the inputs and the result for each column and day,
 * and builds again only when an input is a different object or text. The previous timeline is
 * passed into that rebuild, so unchanged events can be kept. Repeated bookings are found
 * beforehand, column by column, and reach the maker as one of its inputs. Remembered timelines
 * stay until `keepDates` drops their day.
 */
import {
  addDays,
  DAYS_IN_VIEW,
  getCalendarDays,
  getFirstDayInView,
} from '#src/calendar/rules/calendarDays.ts';
import { calendarColumnToken } from '#src/calendar/rules/columnTokens.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { withoutTimeOff } from '#src/calendar/rules/timelineContent.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { CalendarColumn, CalendarPageParams } from '#src/calendar/state/CalendarState.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { keepUnchangedEvents } from './calendarEvents.ts';
import { clockRangeLabel } from './clockReading.ts';
import type { WorkingDay } from './workingDays.ts';

/** The days of the previous page, the one on the screen and the next. */
export function getPageDates(
  { calendarDate, calendarView }: Pick<CalendarPageParams, 'calendarDate' | 'calendarView'>,
  weekStart?: number,
): readonly [string[], string[], string[]] {
  const count = DAYS_IN_VIEW[calendarView];
  const first = getFirstDayInView(calendarDate, calendarView, weekStart);
  // One run of three pages, cut apart below. A day page for 19 March has a count of 1 and gives 18
  // to 20 March; a week that begins on the 16th gives 21 dates from the 9th.
  const { dates } = getCalendarDays(addDays(first, -count), count * 3);
  return [dates.slice(0, count), dates.slice(count, -count), dates.slice(-count)];
}

const WHOLE_DAY = [{ startSeconds: 0, endSeconds: DAY_SECONDS }];

/**
 * With equal starts the longer event goes first: 9 to 12 comes before 9 to 10.
 */
const byStartLongerFirst = (a: CalendarEvent, b: CalendarEvent) =>
  a.startSeconds - b.startSeconds || b.endSeconds - a.endSeconds;

interface ColumnData {
  column: CalendarColumn;
  date: string;
  bookings: readonly CalendarEvent[] | undefined;
  /**
   * Undefined means the hours aren't known yet, which is not the same as a known day without
   * shifts.
   */
  hours: WorkingDay | undefined;
  /** The keys of the bookings that an earlier column shows too, joined into one text. */
  repeated?: string;
}

/** Finds bookings that an earlier column of the same day has already shown. Call it for each column in order. */
export function createRepeatFinder() {
  // The set is never emptied, so each day needs a finder of its own.
  const met = new Set<string>();
  return (bookings: ColumnData['bookings'] = []) => {
    const keys = bookings.map(({ key }) => key);
    // Has to run before this column's keys are added, or every booking would count as a repeat of
    // itself.
    const repeated = keys.filter((key) => met.has(key));
    for (const key of keys) met.add(key);
    // Text rather than an array, because the maker compares it with `===`: the same repeats give
    // equal text, while two arrays would always differ.
    return repeated.join();
  };
}

function markRepeated({ bookings = [], repeated }: ColumnData) {
  if (!repeated) return bookings;
  // Splitting undoes the join above, so event keys must not contain a comma.
  const keys = new Set(repeated.split(','));
  return bookings.map((event) => (keys.has(event.key) ? { ...event, isRepeated: true } : event));
}

function makeTimeline(data: ColumnData, before?: Timeline): Timeline {
  const { column, date, hours } = data;
  const events = [...(hours?.events ?? []), ...markRepeated(data)].toSorted(byStartLongerFirst);
  const { highlights } = withoutTimeOff({ events, highlights: hours?.shifts ?? WHOLE_DAY });
  // The label spans from the first start to the last end and leaves out gaps: shifts of 9 to 12
  // and 13 to 17 read "9:00 – 5:00". It stays empty while the hours are unknown or when no
  // highlights are left.
  const [first, last] = [highlights[0], highlights.at(-1)];
  return {
    ...column,
    key: `${calendarColumnToken(column)},${date}`,
    date,
    events: before ? keepUnchangedEvents(before.events, events) : events,
    highlights,
    hoursLabel: hours && first && last ? clockRangeLabel(first.startSeconds, last.endSeconds) : '',
  };
}

/** Makes timelines, and returns the same object again while its data hasn't changed. */
export function createTimelineMaker() {
  const made = new Map<string, ColumnData & { timeline: Timeline }>();

  return {
    make(data: ColumnData): Timeline {
      const key = `${calendarColumnToken(data.column)},${data.date}`;
      const known = made.get(key);
      // On the first call `known` is undefined and can't equal a real column, so the comparisons
      // after this one run only with a remembered entry.
      const isSame =
        known?.column === data.column &&
        known.bookings === data.bookings &&
        known.hours === data.hours &&
        known.repeated === data.repeated;
      if (isSame) return known.timeline;
      const timeline = makeTimeline(data, known?.timeline);
      made.set(key, { ...data, timeline });
      return timeline;
    },
    /** Forgets the timelines of all other days. */
    keepDates(dates: ReadonlySet<string>) {
      // Deleting the current entry while looping over a Map is allowed and skips no other entry.
      for (const [key, { date }] of made) if (!dates.has(date)) made.delete(key);
    },
  };
}
