// What is in the way of a visit that has been saved in spite of it.
import { serviceOf } from '#sandbox/engines/visits/calendarDay.ts';
import { openDay } from '#sandbox/engines/visits/conflicts.ts';
import { clientNames, seesAppointment } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { DoubleBooking } from '#src/appointments/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { Item } from './readAppointment.ts';

interface Saved {
  locationId: string;
  date: string;
  items: readonly Pick<Item, 'key' | 'service' | 'line'>[];
}

export function warningsOf(visit: Visit, { locationId, date, items }: Saved, excludeAppointmentId: string) {
  const { tables } = visit;
  const day = openDay(tables, { locationId, date, excludeAppointmentId });
  return items.flatMap(({ key: itemKey, service, line }) => {
    const others = items.map((item) => item.line).filter((other) => other !== line);
    const isProvided = tables.employees.get(line.employeeId)?.serviceIds.includes(service.id) ?? true;
    const codes = [
      ...day.conflictsOf(service, line, others),
      ...(isProvided ? [] : ['SERVICE_NOT_PROVIDED']),
    ];
    return codes.map((code) => {
      const other = code === 'EMPLOYEE_BOOKED' ? day.bookingBeside(line) : undefined;
      const isSeen = other && seesAppointment(visit, other.appointmentId);
      return { itemKey, code, appointment: isSeen ? tables.appointments.need(other.appointmentId) : null };
    });
  });
}

/** The appointment that the team member already had when the booking was dropped beside it. */
export function doubleBookingOf(visit: Visit, booking: Booking): DoubleBooking | null {
  const { tables } = visit;
  const { id, appointmentId, locationId, date } = booking;
  const items = tables
    .bookingsOf(appointmentId)
    .filter((one) => one.date === date)
    .map((line) => ({ key: line.id, service: serviceOf(tables, line.pricingLevelId).service, line }));
  const warning = warningsOf(visit, { locationId, date, items }, appointmentId).find(
    ({ itemKey, code }) => itemKey === id && code === 'EMPLOYEE_BOOKED',
  );
  const member = tables.employees.get(booking.employeeId);
  if (!warning || !member) return null;
  const client = tables.clients.get(warning.appointment?.clientId);
  return {
    member: fullNameOf(member),
    client: client ? clientNames(visit)(client) : null,
    bookingIds: warning.appointment ? tables.bookingsOf(warning.appointment.id).map((one) => one.id) : [],
  };
}
