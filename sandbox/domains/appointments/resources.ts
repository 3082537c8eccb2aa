/*
 * Turns a stored booking into the JSON:API record that the booking routes answer with, joining the
 * booking's own fields with the status, label and note that are kept on its appointment. Whatever
 * the booking points to is given as a link built from a type and an id.
 */
import { timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { link, links, resource } from '#sandbox/http/jsonApi.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';

export function bookingResource({ tables, workspace }: Visit, booking: Booking) {
  const appointment = tables.appointments.need(booking.appointmentId);
  // A visit of three bookings gives two related ids here, and a visit of one gives none.
  const others = tables.bookingsOf(appointment.id).filter(({ id }) => id !== booking.id);
  const { id, price, employeeRequested, pricingLevelId } = booking;
  const { status, statusLabelId, note } = appointment;
  return resource(
    'bookings',
    {
      id,
      price,
      employeeRequested,
      pricingLevelId,
      status,
      statusLabelId,
      note,
      ...timesOf(booking, workspace.timeZone),
    },
    {
      appointment: link('appointments', appointment.id),
      customer: appointment.clientId ? link('customers', appointment.clientId) : null,
      employee: booking.employeeId ? link('employees', booking.employeeId) : null,
      location: link('locations', booking.locationId),
      relatedBookings: links(
        'bookings',
        others.map((other) => other.id),
      ),
      rooms: links('rooms', booking.resourceIds),
    },
  );
}
