// What is in the way of a visit that has been saved in spite of it.
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { clientNames, seesAppointment } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { DoubleBooking, DropConflict } from '#src/appointments/wire.ts';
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

/** What is in the way of a booking where it was dropped. */
export function conflictsOfDrop(
  visit: Visit,
  booking: Booking,
): { doubleBooking: DoubleBooking | null; conflicts: DropConflict[] } {
  const { tables } = visit;
  const { id, appointmentId, locationId, date } = booking;
  const items = tables
    .bookingsOf(appointmentId)
    .filter((one) => one.date === date)
    .map((line) => ({ key: line.id, service: serviceOf(tables, line.pricingLevelId).service, line }));
  const warnings = warningsOf(visit, { locationId, date, items }, appointmentId).filter(
    ({ itemKey }) => itemKey === id,
  );
  const member = tables.employees.get(booking.employeeId);
  const names: Record<DropConflict['type'], () => string[]> = {
    LOCATION_CLOSED: () => [''],
    OUTSIDE_SERVICE_SCHEDULE: () => [serviceOf(tables, booking.pricingLevelId).service.name],
    OUTSIDE_SHIFT: () => [fullNameOf(member!)],
    TIME_OFF: () => [fullNameOf(member!)],
    BLOCKED_TIME: () => [fullNameOf(member!)],
    RESOURCE_UNAVAILABLE: () => {
      const day = openDay(tables, { locationId, date, excludeAppointmentId: appointmentId });
      const others = items.flatMap(({ line }) => (line.id === id ? [] : [line]));
      return booking.resourceIds
        .filter((room) => !day.isResourceFree(room, booking, others))
        .map((room) => tables.resources.need(room).name);
    },
  };
  const isNamed = (code: string): code is DropConflict['type'] => code in names;
  const conflicts = warnings.flatMap(({ code }) =>
    isNamed(code) ? names[code]().map((name) => ({ type: code, name })) : [],
  );

  const beside = warnings.find(({ code }) => code === 'EMPLOYEE_BOOKED');
  if (!beside || !member) return { doubleBooking: null, conflicts };
  const client = tables.clients.get(beside.appointment?.clientId);
  const doubleBooking = {
    member: fullNameOf(member),
    client: client ? clientNames(visit)(client) : null,
    bookingIds: beside.appointment ? tables.bookingsOf(beside.appointment.id).map((one) => one.id) : [],
  };
  return { doubleBooking, conflicts };
}
