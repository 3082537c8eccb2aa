// What a person gets to see, and to change, of calendars, colleagues and clients.
import { Refusal } from '#sandbox/http/answers.ts';
import { presentPlaceOf } from './presentPlace.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { Client } from '#sandbox/model/clients.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { TimeOff } from '#sandbox/model/shifts.ts';
import type { Table } from '#sandbox/world/Table.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { PermissionId } from '#src/accounts/wire.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { may } from './permissions.ts';

type Viewer = Pick<Visit, 'tables' | 'employee' | 'may'>;

/** A team member on whose behalf something is done, also after their request has been answered. */
export const viewerOf = (tables: Tables, employee: Employee): Viewer => ({
  tables,
  employee,
  may: (...rights: PermissionId[]) => rights.some((right) => may(tables, employee, right)),
});

/** What a closed location has left behind is open to those who can open the one that took over. */
export const reaches = ({ tables, may, employee }: Viewer, locationId: string) =>
  may('ALL_LOCATIONS') || employee.locationIds.includes(presentPlaceOf(tables, locationId));

/** Refuses a location where the person doesn't work, unless they may see all. */
export function visibleLocation(visit: Visit, id: string | null | undefined): Location {
  const location = visit.own(visit.tables.locations, id);
  if (!reaches(visit, location.id)) throw new Refusal(403, 'You don’t have access to this location.');
  return location;
}

/** The row of an id that somebody sent, unless it belongs to a location that they can't open. */
export function reachableRow<Row extends { id: string; businessId: string; locationId?: string | null }>(
  visit: Visit,
  table: Table<Row>,
  id: string | null | undefined,
): Row {
  const row = visit.own(table, id);
  if (row.locationId) visibleLocation(visit, row.locationId);
  return row;
}

const openPlacesOf = ({ tables }: Viewer, { locationIds }: Employee) =>
  locationIds.filter((id) => !tables.locations.need(id).deletedAt);

/** Pay, and when somebody leaves, concern all places where they work. */
export const reachesAllPlacesOf = (visit: Viewer, colleague: Employee) =>
  openPlacesOf(visit, colleague).every((id) => reaches(visit, id));

/** For a colleague's time off, one of the places where they work is enough. */
export function reachesColleague(visit: Viewer, colleague: Employee) {
  const places = openPlacesOf(visit, colleague);
  return places.length === 0 || places.some((id) => reaches(visit, id));
}

/** The colleague of an id that somebody sent, whose pay they may change. */
export function payableColleague(visit: Visit, id: string): Employee {
  const colleague = visit.own(visit.tables.employees, id);
  if (!reachesAllPlacesOf(visit, colleague))
    throw new Refusal(403, 'This team member also works at a location that you don’t have access to.');
  return colleague;
}

/** Bookings without a team member only appear to people who see all calendars. */
export const seesCalendarOf = (
  { may, employee }: Pick<Viewer, 'employee' | 'may'>,
  employeeId: string | null,
) => may('ALL_CALENDARS') || (employeeId === employee.id && may('OWN_CALENDAR'));

/** Shifts and leave are visible in the calendar and in the roster. */
export const seesHoursOf = (visit: Visit, employeeId: string) =>
  seesCalendarOf(visit, employeeId) ||
  visit.may('ROSTER') ||
  (employeeId === visit.employee.id && visit.may('ROSTER_SEE_OWN', 'ROSTER_MANAGE_OWN'));

/** The team sees that somebody is away. Why is for that person, and for whoever manages the shifts. */
export const whyAway = ({ may, employee }: Visit, { employeeId, note }: TimeOff) =>
  employeeId === employee.id || may('ROSTER') ? note : '';

/** Everybody knows their colleagues' names; how to reach them at home is for who looks after the team. */
export const seesContactOf = ({ may, employee }: Visit, employeeId: string) =>
  employeeId === employee.id || may('EMPLOYEES');

export const seesBooking = (visit: Viewer, { employeeId, locationId }: Booking) =>
  seesCalendarOf(visit, employeeId) && (employeeId === visit.employee.id || reaches(visit, locationId));

/** Anybody with a booking in a visit sees all of it. */
export const seesAppointment = (visit: Viewer, id: string) =>
  visit.tables.bookingsOf(id).some((booking) => seesBooking(visit, booking));

/** Refuses people who may not see the appointment. */
export function visibleAppointment(visit: Visit, id: string | null | undefined): Appointment {
  visit.demand('OWN_CALENDAR', 'ALL_CALENDARS');
  const appointment = visit.own(visit.tables.appointments, id);
  if (!seesAppointment(visit, appointment.id))
    throw new Refusal(403, 'You don’t have access to this appointment.');
  return appointment;
}

/** Whoever may change an appointment may also cancel it, by itself or along with something else. */
export const changesAppointment = (visit: Viewer, id: string) =>
  visit.may('CAN_BOOK_APPOINTMENTS') && seesAppointment(visit, id);

/** The same for somebody who changes a whole series. A client or the system changes all of it. */
export function changesForAuthor(
  { tables, employeeId }: { tables: Tables; employeeId: string | null },
  id: string,
): boolean {
  const employee = tables.employees.get(employeeId);
  return !employee || changesAppointment(viewerOf(tables, employee), id);
}

export function changeableAppointment(visit: Visit, id: string | null | undefined): Appointment {
  const appointment = visibleAppointment(visit, id);
  visit.demand('CAN_BOOK_APPOINTMENTS');
  return appointment;
}

/** How the person may call clients: by their full name, or by the first one alone. */
export function clientNames({ may }: Pick<Viewer, 'may'>): (client: Client) => string {
  const isFull = may('CAN_SEE_CUSTOMER_FULL_NAME');
  return (client) => (isFull ? fullNameOf(client) : client.firstName);
}

/** The same for a colleague who is written to. */
export const clientNamesFor = (tables: Tables, colleague: Employee) =>
  clientNames(viewerOf(tables, colleague));
