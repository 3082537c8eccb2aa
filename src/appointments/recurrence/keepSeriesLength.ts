import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

/** A new series that has gone past its last day takes that day along: otherwise only one visit would be left of it. */
export function keepSeriesLength(details: AppointmentDetails, formerStart: string): AppointmentDetails {
  const { bookingSequence: series, startDate } = details;
  const endDate = series?.attributes.endDate;
  if (!endDate || series.id || endDate >= startDate) return details;
  const length = Temporal.PlainDate.from(formerStart).until(endDate);
  const attributes = {
    ...series.attributes,
    endDate: Temporal.PlainDate.from(startDate).add(length).toString(),
  };
  return { ...details, bookingSequence: { ...series, attributes } };
}
