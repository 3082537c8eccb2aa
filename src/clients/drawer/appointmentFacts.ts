import { formatDate } from '#src/core/dates/formatDate.ts';
import { __ } from '#src/clients/texts.ts';
import type { ZonedDateTime } from '#src/core/dates/temporal.ts';
import type { CustomerAppointmentCardFragment } from '#src/core/graphql/types.ts';
import { addAmounts } from '#src/localisation/money/money.ts';

/** Dates are in the time zone of `now`. */
export function formatAppointmentDay(date: ZonedDateTime, now: ZonedDateTime) {
  const then = date.withTimeZone(now.timeZoneId);
  const { days } = now.toPlainDate().until(then.toPlainDate());
  if (days === 0) return __('Today');
  if (days === 1) return __('Tomorrow');
  return days === -1 ? __('Yesterday') : formatDate(then);
}

/** The amount charged, or the agreed price if nothing has been charged yet. */
export const appointmentTotal = ({ bookings }: CustomerAppointmentCardFragment) =>
  addAmounts(
    ...bookings.flatMap(({ price, orderItem, bookingServiceAddOns }) => [
      orderItem?.salePrice ?? price,
      ...bookingServiceAddOns.map((addOn) => addOn.orderItem.salePrice),
    ]),
  );
