import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import { CALENDAR_ACTION, type CalendarAction } from '#src/calendar/wire.ts';
import { DAY_SECONDS, MINIMUM_TIME_STEP } from './daySeconds.ts';

type Timed = Pick<CalendarEvent, 'type' | 'startSeconds' | 'endSeconds'>;

const standsAt = (type: Timed['type'], seconds: number) => (event: Timed) =>
  event.type === type && event.startSeconds <= seconds && event.endSeconds > seconds;

export const countBookingsAt = (events: readonly Timed[], seconds: number) =>
  events.filter(standsAt('booking', seconds)).length;

export const hasBlockedTimeAt = (events: readonly Timed[], seconds: number) =>
  events.some(standsAt('blocked-time', seconds));

/** What stands in the way anywhere in a stretch of time: the most bookings at once, and whether some of it is blocked. */
export function findTaken(events: readonly Timed[], start: number, end: number) {
  // Nothing gets fuller but where something begins.
  const moments = [
    start,
    ...events.map(({ startSeconds }) => startSeconds).filter((at) => at > start && at < end),
  ];
  return {
    bookings: Math.max(...moments.map((at) => countBookingsAt(events, at))),
    isBlocked: moments.some((at) => hasBlockedTimeAt(events, at)),
  };
}

/** The start of the selection at a time under the pointer: the slot there, or one centred on it in the smallest steps. */
export function getTimeSelectionFromPointer(
  seconds: number,
  timelineInterval: number,
  isCentred: boolean,
): number {
  const [time, step] = isCentred
    ? [seconds - timelineInterval / 2, MINIMUM_TIME_STEP]
    : [seconds, timelineInterval];
  return Math.floor(Math.min(Math.max(time, 0), DAY_SECONDS - 1) / step) * step;
}

/** Whether a box has no part in a group action, `groupId` being the group at hand. */
export function isEventDisabled(
  event: CalendarEvent,
  action: CalendarAction,
  groupId: string | null,
): boolean {
  if (event.type !== 'booking') return true;
  const { appointmentGroupId } = event.record.details;
  if (action === CALENDAR_ACTION.GROUP_APPOINTMENT_WITH) return false;
  if (action === CALENDAR_ACTION.NEW_APPOINTMENT_FOR_GROUP) return appointmentGroupId !== groupId;
  return appointmentGroupId !== null && appointmentGroupId !== groupId;
}
