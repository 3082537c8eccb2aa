/*
 * Answers queries about shifts, time off, blocked times and the opening hours of resources. The
 * list queries spread stored records over the days of the requested range, then keep the people or
 * resources asked for. They only read the tables, and the workspace or location in the request
 * limits most of what they look at.
 */
import { isAway, isBlockedOn, openRangesOn, shiftsOn } from '#sandbox/engines/workingDays.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { TimeRange } from '#sandbox/model/shifts.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { daysBetween } from '#sandbox/world/wallClock.ts';
import { blockedWithin, employeeOccurrences, resourceOccurrences } from './occurrences.ts';

interface Range {
  fromDate: string;
  toDate: string;
}

const toTimes = ({ start, end }: TimeRange) => ({ startTime: start, endTime: end });

/**
 * Employees asked for by id are included even if deleted; without ids, deleted ones are left out.
 * An empty list of ids isn't the same as none: it gives nobody.
 */
const teamOf = (tables: Tables, businessId: string, ids: string[] | null | undefined) =>
  tables
    .employeesOf(businessId)
    .filter((employee) => (ids ? ids.includes(employee.id) : !employee.deletedAt));

export default {
  Query: {
    employeeScheduleDays: (
      _,
      { fromDate, toDate, locationId, employeeIds }: Range & { locationId: string; employeeIds?: string[] },
      { tables, workspace },
    ) =>
      teamOf(tables, workspace.id, employeeIds).flatMap((employee) =>
        daysBetween(fromDate, toDate).flatMap((date) => {
          // A day without shifts at this location has no entry at all, rather than one with an
          // empty list.
          const shifts = shiftsOn(tables, employee.id, locationId, date).map(toTimes);
          return shifts.length ? [{ date, employeeId: employee.id, locationId, shifts }] : [];
        }),
      ),

    // Time off over three days gives three entries that share the stored fields and differ in
    // date.
    timesOffOccurrences: (
      _,
      { fromDate, toDate, employeeIds }: Range & { employeeIds?: string[] },
      { tables, workspace },
    ) =>
      teamOf(tables, workspace.id, employeeIds).flatMap((employee) =>
        tables.timesOffOf(employee.id).flatMap((time) =>
          daysBetween(fromDate, toDate)
            .filter((date) => isAway(time, date))
            .map((date) => ({ ...time, ...toTimes(time), date, title: time.typeName })),
        ),
      ),

    // Filtered after the expansion, since a blocked time can yield entries for several employees.
    blockedTimeOccurrences: (
      _,
      { fromDate, toDate, locationId, employeeIds }: Range & { locationId: string; employeeIds: string[] },
      { tables },
    ) =>
      blockedWithin(tables, locationId, fromDate, toDate)
        .flatMap(({ time, date }) => employeeOccurrences(tables, time, date))
        .filter(({ employeeId }) => employeeIds.includes(employeeId)),

    blockedTime: (_, { id, date }: { id: string; date: string }, { tables }) => {
      const time = tables.blockedTimes.get(id);
      // A blocked time that exists but doesn't fall on this date counts as not found.
      return time && isBlockedOn(time, date) ? employeeOccurrences(tables, time, date)[0] : undefined;
    },

    blockedTimeTypes: (_, _args, { tables, workspace }) =>
      tables.blockedTimeTypes.where((type) => type.businessId === workspace.id),

    Resources_resourceBlockedTimeOccurrences: (
      _,
      { fromDate, toDate, locationId, resourceIds }: Range & { locationId: string; resourceIds: string[] },
      { tables },
    ) =>
      blockedWithin(tables, locationId, fromDate, toDate)
        .flatMap(({ time, date }) => resourceOccurrences(time, date))
        .filter(({ resourceId }) => resourceIds.includes(resourceId)),

    Resources_resourceBlockedTime: (_, { id, date }: { id: string; date: string }, { tables }) => {
      // Only what precedes the first hyphen is looked up: "5000001-2" finds the blocked time
      // 5000001.
      const time = tables.blockedTimes.get(id.split('-')[0]);
      return time && isBlockedOn(time, date) ? resourceOccurrences(time, date)[0] : undefined;
    },

    // The list wins if both it and a single id are given.
    resourceScheduleDays: (
      _,
      { fromDate, toDate, resourceId, resourceIds }: Range & { resourceId?: string; resourceIds?: string[] },
      { tables },
    ) =>
      (resourceIds ?? [resourceId]).flatMap((id) => {
        const resource = tables.resources.need(id);
        // Unlike the days of employees, a day without open ranges is still sent, with an empty
        // list. The ranges are those of the resource's location.
        return daysBetween(fromDate, toDate).map((date) => ({
          resourceId: resource.id,
          date,
          timeRanges: openRangesOn(tables, resource.locationId, date).map(toTimes),
        }));
      }),
  },
} satisfies Resolvers;
