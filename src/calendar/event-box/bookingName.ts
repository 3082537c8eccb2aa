import { bookingStatusLabels } from '#src/core/vocabulary/bookingStatusLabels.ts';
import { describeSalePayment } from '#src/calendar/rules/salePayment.ts';
import type { BookingEvent, EventIconName } from '#src/calendar/state/CalendarEvent.ts';
import { __ } from '#src/calendar/texts.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';

/** A client whose record has no name is still not a walk-in. */
export const clientName = ({ client, record }: Pick<BookingEvent, 'client' | 'record'>) =>
  client || (record.details.customerId ? __('Unnamed client') : __('Walk-In'));

const ICON_LABELS = {
  arrived: () => bookingStatusLabels(BOOKING_STATUS.ARRIVED).short,
  unpaid: () => __('Not fully paid'),
  paid: () => __('Fully paid'),
  refunded: () => __('Refunded'),
  requested: () => __('Team member requested by the client'),
  'new-client': () => __('New client'),
  note: () => __('Has a note'),
  group: () => __('Group appointment'),
  repeat: () => __('Repeating appointment'),
} satisfies Record<EventIconName, () => string>;

/** The status already mentions the arrival, and the payment text says more than its icon. */
const SAID_BY_TEXT: readonly EventIconName[] = ['arrived', 'unpaid', 'paid', 'refunded'];

/** What an icon on a box means. */
export const eventIconLabel = (name: EventIconName) => ICON_LABELS[name]();

/**
 * What a screen reader says about a booking. The texts of the box come first, so that voice control finds it; its icons
 * follow.
 */
export function describeBooking(
  event: BookingEvent,
  person: string,
  status = bookingStatusLabels(event.status).short,
) {
  const name = __('%{client}, %{service}, %{time}, with %{person}, %{status}', {
    time: event.timeLabel,
    client: clientName(event),
    service: event.service,
    person,
    status,
  });
  const icons = event.icons.filter((icon) => !SAID_BY_TEXT.includes(icon));
  const marks = [describeSalePayment(event.record.details), ...icons.map(eventIconLabel)];
  return { 'aria-label': name, 'aria-description': marks.filter(Boolean).join(', ') || undefined };
}
