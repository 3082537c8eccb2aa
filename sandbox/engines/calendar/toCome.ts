import type { World } from '#sandbox/world/World.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import type { Booking, Appointment } from '#sandbox/model/appointments.ts';
import { canMove } from './canMove.ts';
import type { Employee } from '#sandbox/model/people.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';

/** Tells the bookings of a business that are still to come from the others. */
export function isToCome({ tables, clock }: World, businessId: string) {
  const { timeZone } = tables.businesses.need(businessId);
  const now = clock.now().toZonedDateTimeISO(timeZone);
  const today = now.toPlainDate().toString();
  const seconds = toSeconds(now.toPlainTime().toString().slice(0, 8));
  return ({ date, startInSeconds, appointmentId }: Booking) =>
    (date > today || (date === today && startInSeconds >= seconds)) &&
    canMove(tables.appointments.need(appointmentId));
}

/** What somebody is still booked for. */
export const upcomingBookings = (world: World, { id, businessId }: Employee): Booking[] =>
  world.tables.bookingsOfEmployee(id).filter(isToCome(world, businessId));

/** The appointments that these bookings belong to. */
export const appointmentsOf = ({ tables }: World, bookings: readonly Booking[]): Appointment[] =>
  [...new Set(bookings.map(({ appointmentId }) => appointmentId))].map((id) => tables.appointments.need(id));

/** Until when the calendar needs a column for somebody at a location where they take no bookings. */
export function lastAppointments({ tables }: World, employee: Employee) {
  const isBookable = !employee.deletedAt && employee.providesServices;
  const left = tables
    .bookingsOfEmployee(employee.id)
    .filter(({ locationId }) => !isBookable || !employee.locationIds.includes(locationId))
    .filter(
      ({ appointmentId }) => tables.appointments.need(appointmentId).status !== BOOKING_STATUS.CANCELLED,
    );
  return [...Map.groupBy(left, ({ locationId }) => locationId)].map(([locationId, bookings]) => ({
    locationId,
    date: bookings
      .map(({ date }) => date)
      .toSorted()
      .at(-1)!,
  }));
}
