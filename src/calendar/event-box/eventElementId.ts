import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';

const PREFIX = 'calendar-event-';

type Event = Pick<CalendarEvent, 'key' | 'startsHere' | 'dayKey' | 'type' | 'columnKey' | 'isRepeated'>;

/**
 * "calendar-event-booking-42"; an event over midnight has a box on each day, and the later ones name theirs. A blocked
 * time may stand in many columns and on many days, so it names both; so does a booking in its second column.
 */
export function eventElementId({ key, startsHere, dayKey, type, columnKey, isRepeated }: Event) {
  if (type === 'blocked-time' || isRepeated) return `${PREFIX}${key}-${dayKey}-${columnKey}`;
  return PREFIX + (startsHere ? key : `${key}-${dayKey}`);
}

/** The event box at or around an element of the grid. */
export const findEventBox = (target: EventTarget) =>
  (target as Element).closest<HTMLElement>(`[id^="${PREFIX}"]`);
