import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import type { BookingEvent } from '#src/calendar/state/CalendarEvent.ts';
import { __ } from '#src/calendar/texts.ts';

/** A client whose record has no name is still no walk-in. */
export const clientName = ({ client, record }: Pick<BookingEvent, 'client' | 'record'>) =>
  client || (record.details.customerId ? __('Client without a name') : __('Walk-In'));

/** What a screen reader says of a booking. It begins with what the box shows, so that it can be spoken to. */
export const bookingName = (event: BookingEvent, person: string) =>
  __('%{client}, %{service}, %{time}, with %{person}, %{status}', {
    time: event.timeLabel,
    client: clientName(event),
    service: event.service,
    person,
    status: bookingStatusLabels(event.status).short,
  });
