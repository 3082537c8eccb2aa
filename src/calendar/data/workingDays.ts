/*
 * Turns clock texts into ranges of seconds, and records of leave and blocked time into calendar
 * events. Both converters go through `placeTimes`, which reads the times, makes them moments of
 * the record's day and places them in a column. Each converter then adds its own type, title and
 * key. The prefix in the key keeps a leave and a blocked time with the same id apart.
 */
import { hmsToSeconds } from '#src/core/dates/secondsOfDay.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import type { BlockedTimeEvent, TimeOffEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { TimeRange } from '#src/calendar/state/Timeline.ts';
import type { BlockedTimeRecord, TimeOffRecord } from './absenceRecords.ts';
import { placeEvent } from './calendarEvents.ts';
import { toClockMoment } from './clockReading.ts';

/** When a column works on a day, and its leave and blocked times. */
export interface WorkingDay {
  shifts: readonly TimeRange[];
  events: readonly (BlockedTimeEvent | TimeOffEvent)[];
}

interface Times {
  startTime: string | null;
  endTime: string | null;
}

/**
 * A missing end counts as the end of the day too. The prefix test also accepts "23:59:59", so such
 * a shift reaches `DAY_SECONDS` instead of stopping just short of it.
 */
const isEndOfDay = (time: string | null) => !time || time === 'END_OF_DAY' || time.startsWith('23:59');

/** The services write the end of a day in several ways. */
export const readTimes = ({ startTime, endTime }: Times): TimeRange => ({
  startSeconds: startTime && startTime !== 'START_OF_DAY' ? hmsToSeconds(startTime) : 0,
  endSeconds: isEndOfDay(endTime) ? DAY_SECONDS : hmsToSeconds(endTime!),
});

function placeTimes(times: Times, columnKey: string, dayKey: string) {
  const { startSeconds, endSeconds } = readTimes(times);
  const [start, end] = [toClockMoment(dayKey, startSeconds), toClockMoment(dayKey, endSeconds)];
  // The flag comes after the spread, so it is false whatever `placeEvent` returns.
  return { ...placeEvent(start, end, columnKey, dayKey)!, isHiddenByVisibilityFilters: false };
}

export function toBlockedTimeEvent(record: BlockedTimeRecord, columnKey: string): BlockedTimeEvent {
  // Records come in two shapes, and the `in` checks tell them apart. Further down, `||` lets an
  // empty title fall back to the name of the type, and then to empty text.
  const id = String('blockedTimeId' in record ? record.blockedTimeId : record.id);
  const type = 'blockedTimeType' in record ? record.blockedTimeType : undefined;
  return {
    ...placeTimes(record, columnKey, record.date),
    type: 'blocked-time',
    id,
    key: `blocked-time-${id}`,
    title: record.title || type?.name || '',
    emoji: type?.emoji ?? '',
    record,
  };
}

export function toTimeOffEvent(record: TimeOffRecord, columnKey: string): TimeOffEvent {
  const id = String(record.id);
  return {
    ...placeTimes(record, columnKey, record.date),
    type: 'time-off',
    id,
    key: `time-off-${id}`,
    title: record.title,
    record,
  };
}
