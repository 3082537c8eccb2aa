import type { AppointmentDetails } from '#src/appointments/booking-items/BookingItem.ts';
import { Temporal } from '#src/core/dates/temporal.ts';

/** When a new series moves past its end date, the end date moves with it. Otherwise only one visit would be left. */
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
