import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';

/** All services of one appointment light up together: they share the id of its first booking. */
export const getHoverKey = (event: CalendarEvent): string =>
  event.type === 'booking' ? (event.record.details.parentBookingId ?? event.id) : event.id;
