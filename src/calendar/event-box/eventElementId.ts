import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';

const PREFIX = 'calendar-event-';

type Event = Pick<CalendarEvent, 'key' | 'startsHere' | 'dayKey'>;

/** "calendar-event-booking-42"; an event over midnight has a box on each day, and the later ones name theirs. */
export const eventElementId = ({ key, startsHere, dayKey }: Event) =>
  PREFIX + (startsHere ? key : `${key}-${dayKey}`);

/** The event box at or around an element of the grid. */
export const findEventBox = (target: EventTarget) =>
  (target as Element).closest<HTMLElement>(`[id^="${PREFIX}"]`);
