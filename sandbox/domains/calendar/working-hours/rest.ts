/*
 * Sets who works at a location from a complete list of employees. It works out who has to join or
 * leave, asks for confirmation if leavers still have appointments there, and only then changes the
 * assignments one by one. The order matters: a refused confirmation must come before the first
 * change.
 */
import { demandConfirmed, dependent } from '#sandbox/http/dependents.ts';
import { dropDaysElsewhere, joinLocation } from '#sandbox/engines/work/joinLocation.ts';
import { rememberPlaces } from '#sandbox/engines/work/employment.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import { noContent, invalid } from '#sandbox/http/answers.ts';
import { changed } from '#sandbox/http/changed.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { appointmentsOf, upcomingBookings } from '#sandbox/engines/calendar/toCome.ts';

export default restDomain({
  /** From now on exactly these people work there. The others keep their shifts and bookings. */
  'PATCH /locations/:id/employee_assignments': (request) => {
    const { world, tables, workspace, params, body, demand, own } = request;
    demand('EMPLOYEES');
    const { id: locationId } = visibleLocation(request, params.id);
    // A request without a body becomes an empty object and is then turned down by the array check,
    // like any other missing list.
    const { employeeIds, isConfirmed } = (body ?? {}) as { employeeIds?: unknown; isConfirmed?: unknown };
    if (!Array.isArray(employeeIds)) throw invalid('Choose the team members.');
    const chosen = new Set(employeeIds.map((id) => own(tables.employees, String(id)).id));
    // Keeps those whose wish and state differ: chosen but not yet there, or there but not chosen.
    // Somebody who is both, or neither, is left untouched.
    const moving = tables
      .employeesOf(workspace.id)
      .filter((one) => !one.deletedAt && chosen.has(one.id) !== one.locationIds.includes(locationId));
    // People who join are in moving too, but their bookings drop out because they are chosen.
    const staying = moving
      .flatMap((one) => upcomingBookings(world, one))
      .filter((booking) => booking.locationId === locationId && !chosen.has(booking.employeeId ?? ''));
    demandConfirmed(dependent('STAYING_APPOINTMENTS', appointmentsOf(world, staying).length), isConfirmed);
    for (const member of moving) {
      const { id, locationIds } = member;
      if (chosen.has(id)) joinLocation(world, id, locationId);
      else {
        // The places are remembered before the change below takes this location out of the
        // member's list.
        rememberPlaces(world, member);
        // filter makes a new list, so locationIds still holds the former places when
        // dropDaysElsewhere gets it as its last argument.
        const left = { locationIds: locationIds.filter((one) => one !== locationId) };
        dropDaysElsewhere(world, tables.employees.change(id, left), locationIds);
      }
    }
    changed(request, 'employees', ...chosen);
    return noContent();
  },
});
