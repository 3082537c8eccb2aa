import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';

const PREFIX = 'calendar-event-';

type Event = Pick<CalendarEvent, 'key' | 'startsHere' | 'dayKey' | 'type' | 'columnKey'>;

/**
 * "calendar-event-booking-42"; an event over midnight has a box on each day, and the later ones name theirs. A blocked
 * time may stand in many columns and on many days, so it names both.
 */
export function eventElementId({ key, startsHere, dayKey, type, columnKey }: Event) {
  if (type === 'blocked-time') return `${PREFIX}${key}-${dayKey}-${columnKey}`;
  return PREFIX + (startsHere ? key : `${key}-${dayKey}`);
}

/** The event box at or around an element of the grid. */
export const findEventBox = (target: EventTarget) =>
  (target as Element).closest<HTMLElement>(`[id^="${PREFIX}"]`);
