import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __ } from '#src/calendar/texts.ts';

export const clientName = ({ client }: Pick<BookingEvent, 'client'>) => client || __('Walk-in');

/** What a screen reader says of a booking. It begins with what the box shows, so that it can be spoken to. */
export const bookingName = (event: BookingEvent, person: string) =>
  __('%{client}, %{service}, %{time}, with %{person}, %{status}', {
    time: event.timeLabel,
    client: clientName(event),
    service: event.service,
    person,
    status: bookingStatusLabels(event.status).short,
  });
