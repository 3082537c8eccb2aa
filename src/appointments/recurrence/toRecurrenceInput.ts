/*
 * Turns an appointment's repeat rule into request input: the interval goes in capitals, so
 * "weekly" becomes "WEEKLY", and the end date is passed as endsAt.
 */
import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';

/** Nothing for an appointment that doesn't repeat. */
export function toRecurrenceInput({ bookingSequence }: Partial<Pick<AppointmentDetails, 'bookingSequence'>>) {
  const rule = bookingSequence?.attributes;
  return (
    rule && {
      intervalBase: rule.intervalBase.toUpperCase(),
      intervalMultiplier: rule.intervalMultiplier,
      endsAt: rule.endDate,
      occurrences: rule.occurrences,
    }
  );
}
