// What is in the way of a visit that has been saved in spite of it.
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import { seesAppointment } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Item } from './readAppointment.ts';

interface Saved {
  locationId: string;
  date: string;
  items: readonly Pick<Item, 'key' | 'service' | 'line'>[];
}

export function warningsOf(visit: Visit, { locationId, date, items }: Saved, excludeAppointmentId: string) {
  const { tables } = visit;
  // The visit is already in the calendar, so it is left out of the day; otherwise it would stand
  // in its own way.
  const day = openDay(tables, { locationId, date, excludeAppointmentId });
  return items.flatMap(({ key: itemKey, service, line }) => {
    // Lines are told apart by identity, so two lines with equal content still count against each
    // other.
    const others = items.map((item) => item.line).filter((other) => other !== line);
    // An employee who isn't found gives no warning about the service.
    const isProvided = tables.employees.get(line.employeeId)?.serviceIds.includes(service.id) ?? true;
    const codes = [
      ...day.conflictsOf(service, line, others),
      ...(isProvided ? [] : ['SERVICE_NOT_PROVIDED']),
    ];
    return codes.map((code) => {
      const other = code === 'EMPLOYEE_BOOKED' ? day.bookingBeside(line) : undefined;
      // The warning stays even if the person may not see the other appointment; just the
      // appointment itself is withheld.
      const isSeen = other && seesAppointment(visit, other.appointmentId);
      return { itemKey, code, appointment: isSeen ? tables.appointments.need(other.appointmentId) : null };
    });
  });
}
