/*
 * Answers two REST requests of the calendar: the working hours of people or rooms over a range of
 * days, and the note that somebody has read the calendar tips. For hours, access to a calendar and
 * the location are checked first, then each person or room, and what remains is listed day by day.
 */
import { seesHoursOf, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { resourceRangesOn, shiftsOn } from '#sandbox/engines/work/workingDays.ts';
import { noContent } from '#sandbox/http/answers.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { daysBetween } from '#sandbox/world/wallClock.ts';

export default restDomain({
  /** The working hours of people (`resourceType` "employee") or rooms at a location. */
  'GET /schedules': (visit) => {
    const { tables, query, demand, own } = visit;
    demand('OWN_CALENDAR', 'ALL_CALENDARS');
    const { id: locationId } = visibleLocation(visit, query.get('locationId'));
    const resourceType = query.get('resourceType') ?? 'employee';
    const dates = daysBetween(query.get('dateFrom')!, query.get('dateTo')!);
    const hoursOf = (id: string, date: string) =>
      resourceType === 'employee'
        ? shiftsOn(tables, id, locationId, date)
        : resourceRangesOn(tables, id, date);
    // People whose hours the visitor may not see are dropped from the list without an error.
    const isSeen = (id: string) =>
      resourceType === 'employee'
        ? seesHoursOf(visit, own(tables.employees, id).id)
        : own(tables.resources, id);
    // Ids that are sent twice count once. Each one gives an entry per day, even without shifts:
    // two people over seven days make 14 entries.
    return jsonApi(
      [...new Set(query.getAll('resourceIds[]'))].filter(isSeen).flatMap((resourceId) =>
        dates.map((date) =>
          resource('schedules', {
            id: `${resourceType}-${resourceId}-${locationId}-${date}`,
            resourceType,
            resourceId,
            locationId,
            date,
            shifts: hoursOf(resourceId, date).map(({ start, end }) => ({ start, end })),
          }),
        ),
      ),
    );
  },

  'POST /calendar-tips/read': ({ world, tables, employee }) => {
    tables.employees.change(employee.id, { calendarTipsReadAt: world.clock.now().toString() });
    return noContent();
  },
});
