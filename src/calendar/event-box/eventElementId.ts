import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';

const PREFIX = 'calendar-event-';

type Event = Pick<CalendarEvent, 'key' | 'startsHere' | 'dayKey' | 'type' | 'columnKey' | 'isRepeated'>;

/**
 * The id of an event's box, such as "calendar-event-booking-42". An event over midnight has a box on each day; the
 * later ones add the day. Blocked times, and bookings shown in a second column, add both the day and the column.
 */
export function eventElementId({ key, startsHere, dayKey, type, columnKey, isRepeated }: Event) {
  if (type === 'blocked-time' || isRepeated) return `${PREFIX}${key}-${dayKey}-${columnKey}`;
  return PREFIX + (startsHere ? key : `${key}-${dayKey}`);
}

/** The event box at or around an element of the grid. */
export const findEventBox = (target: EventTarget) =>
  (target as Element).closest<HTMLElement>(`[id^="${PREFIX}"]`);
