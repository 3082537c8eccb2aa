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

/** What is in the way during a stretch of time: the most bookings at once, and whether any of it is blocked. */
export function findTaken(events: readonly Timed[], start: number, end: number) {
  // The number of bookings can only rise where one begins, so it is enough to check those times.
  const moments = [
    start,
    ...events.map(({ startSeconds }) => startSeconds).filter((at) => at > start && at < end),
  ];
  return {
    bookings: Math.max(...moments.map((at) => countBookingsAt(events, at))),
    isBlocked: moments.some((at) => hasBlockedTimeAt(events, at)),
  };
}

/**
 * The start of the selection under the pointer: the start of that slot, or a selection centred on the pointer in the
 * smallest steps.
 */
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

/** Whether a box can't be picked during a group action on the group `groupId`. */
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
