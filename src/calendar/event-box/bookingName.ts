import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __ } from '#src/calendar/texts.ts';

export const clientName = ({ client }: Pick<BookingEvent, 'client'>) => client || __('Walk-in');

/** What a screen reader says of a booking. */
export const bookingName = (event: BookingEvent, person: string) =>
  __('%{time}, %{client}, %{service}, with %{person}, %{status}', {
    time: event.timeLabel,
    client: clientName(event),
    service: event.service,
    person,
    status: bookingStatusLabels(event.status).short,
  });
