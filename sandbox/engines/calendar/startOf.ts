/*
 * Finds when a visit begins, in the time zone of its business: the earliest start among its
 * bookings, of which there must be one.
 */
import type { Tables } from '#sandbox/world/tables.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { timesOf } from './calendarDay.ts';

export function startOf(tables: Tables, { id, businessId }: Appointment): Temporal.ZonedDateTime {
  const { timeZone } = tables.businesses.need(businessId);
  const starts = tables
    .bookingsOf(id)
    .map((booking) => Temporal.ZonedDateTime.from(timesOf(booking, timeZone).start));
  return starts.toSorted(Temporal.ZonedDateTime.compare)[0]!;
}
