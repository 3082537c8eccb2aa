/*
 * Answers the read queries about when people and resources work, are away or are blocked. A
 * resolver expands the asked dates into single days, asks the working-days engine about a day at a
 * time and flattens the hits into one row per occurrence. The access helpers narrow what comes
 * back: teamOf reduces the asked people to those whose hours the visitor sees, and blockedAt and
 * blockedOn check rights and location for lists and for a single blocked time. Nothing here writes
 * to the tables.
 */
import { seesCalendarOf, seesHoursOf, visibleLocation, whyAway } from '#sandbox/engines/access/sight.ts';
import { isAway, isBlockedOn, resourceRangesOn, shiftsOn } from '#sandbox/engines/work/workingDays.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { TimeRange } from '#sandbox/model/shifts.ts';
import { daysBetween, readDay } from '#sandbox/world/wallClock.ts';
import { blockedWithin, employeeOccurrences, resourceOccurrences } from './occurrences.ts';

interface Range {
  /**
   * Both ends count: the same date in both fields asks for exactly one day.
   */
  fromDate: string;
  toDate: string;
}

const toTimes = ({ start, end }: TimeRange) => ({ startTime: start, endTime: end });

/** Those of the team who are asked for and whose hours the person may see. */
const teamOf = (visit: Visit, ids: string[] | null | undefined) =>
  visit.tables
    .employeesOf(visit.workspace.id)
    .filter(({ id, deletedAt }) => (ids ? ids.includes(id) : !deletedAt) && seesHoursOf(visit, id));

/**
 * The id handed on is the one that visibleLocation returns, not the one that was sent, so the
 * visitor's view of the location is settled before any blocked time is read.
 */
function blockedAt(visit: Visit, { locationId, fromDate, toDate }: Range & { locationId: string }) {
  visit.demand('OWN_CALENDAR', 'ALL_CALENDARS', 'ROSTER', 'ROSTER_SEE_OWN');
  return blockedWithin(visit.tables, visibleLocation(visit, locationId).id, fromDate, toDate);
}

/** Nothing when no such series falls on that day. A single one is found by its id, also once it has been moved. */
function blockedOn(visit: Visit, id: string | undefined, asked: string) {
  visit.demand('OWN_CALENDAR', 'ALL_CALENDARS');
  const day = readDay(asked).toString();
  const time = visit.tables.blockedTimes.get(id);
  // An unknown id leaves time undefined, which never equals the workspace id, so it gets the same
  // answer as a series of another business.
  if (time?.businessId !== visit.workspace.id) return undefined;
  // The asked day counts only for a series. A single blocked time stored on 2026-05-12 and asked
  // for with 2026-05-11 is answered for the 12th, which is how an outdated link still finds it.
  const date = time.repeat ? day : time.date;
  if (!isBlockedOn(time, date)) return undefined;
  // The result is dropped: the call is here for its access check on the location.
  visibleLocation(visit, time.locationId);
  return { time, date };
}

export default {
  Query: {
    employeeScheduleDays: (
      _,
      { fromDate, toDate, locationId, employeeIds }: Range & { locationId: string; employeeIds?: string[] },
      visit,
    ) => {
      // Called for its check alone; the lookups below use the id as it was sent.
      visibleLocation(visit, locationId);
      const dates = daysBetween(fromDate, toDate);
      return teamOf(visit, employeeIds).flatMap((employee) =>
        dates.flatMap((date) => {
          const shifts = shiftsOn(visit.tables, employee.id, locationId, date).map(toTimes);
          // A day without shifts gives no row at all, so a caller has to read a missing date as
          // not working. Three asked days with shifts on one of them give one row per employee,
          // not three.
          return shifts.length ? [{ date, employeeId: employee.id, locationId, shifts }] : [];
        }),
      );
    },

    timesOffOccurrences: (
      _,
      { fromDate, toDate, employeeIds }: Range & { employeeIds?: string[] },
      visit,
    ) => {
      const dates = daysBetween(fromDate, toDate);
      // One leave gives a row for each asked day on which isAway holds, and these rows share the
      // leave's id. The spread comes first on purpose: the later date, title and note replace
      // fields of the stored record, so the note is what whyAway lets this visitor read.
      return teamOf(visit, employeeIds).flatMap((employee) =>
        visit.tables.timesOffOf(employee.id).flatMap((time) =>
          dates
            .filter((date) => isAway(time, date))
            .map((date) => ({
              ...time,
              ...toTimes(time),
              date,
              title: time.typeName,
              note: whyAway(visit, time),
            })),
        ),
      );
    },

    blockedTimeOccurrences: (_, asked: Range & { locationId: string; employeeIds: string[] }, visit) => {
      // A blocked time can name several people. Each becomes a row of its own first, and the set
      // then drops the rows of people who were not asked for or whose hours are hidden from the
      // visitor.
      const team = new Set(teamOf(visit, asked.employeeIds).map(({ id }) => id));
      return blockedAt(visit, asked)
        .flatMap(({ time, date }) => employeeOccurrences(visit.tables, time, date))
        .filter(({ employeeId }) => team.has(employeeId));
    },

    blockedTime: (_, { id, date }: { id: string; date: string }, visit) => {
      const found = blockedOn(visit, id, date);
      // A blocked time that names no people, such as one for resources, has no row to give here
      // and counts as not found.
      if (!found?.time.employeeIds.length) return undefined;
      const occurrences = employeeOccurrences(visit.tables, found.time, found.date);
      // The answer is the row of the first person on the list whose calendar the visitor sees. The
      // refusal below is therefore kept for a blocked time that exists but involves nobody
      // visible.
      const seen = occurrences.find(({ employeeId }) => seesCalendarOf(visit, employeeId));
      if (!seen) throw new Refusal(403, 'You don’t have access to this blocked time.');
      return seen;
    },

    blockedTimeTypes: (_, _args, { tables, workspace }) =>
      tables.blockedTimeTypes.where((type) => type.businessId === workspace.id),

    Resources_resourceBlockedTimeOccurrences: (
      _,
      asked: Range & { locationId: string; resourceIds: string[] },
      visit,
    ) => {
      const resourceIds = new Set(asked.resourceIds);
      return blockedAt(visit, asked)
        .flatMap(({ time, date }) => resourceOccurrences(time, date))
        .filter(({ resourceId }) => resourceIds.has(resourceId));
    },

    Resources_resourceBlockedTime: (_, { id, date }: { id: string; date: string }, visit) => {
      // A resource row has an id made of series, resource and day, such as "12-7-2026-05-04". The
      // part before the first hyphen, "12", is the series; the day is taken from the date argument
      // instead.
      const found = blockedOn(visit, id.split('-')[0], date);
      return found && resourceOccurrences(found.time, found.date)[0];
    },

    resourceScheduleDays: (
      _,
      { fromDate, toDate, resourceId, resourceIds }: Range & { resourceId?: string; resourceIds?: string[] },
      { tables, own },
    ) => {
      const dates = daysBetween(fromDate, toDate);
      // The list wins over the single id when both are sent, and the set keeps a repeated id from
      // giving its days twice.
      return [...new Set(resourceIds ?? [resourceId])].flatMap((id) => {
        const resource = own(tables.resources, id);
        // Unlike the days of employees, a day without hours still gives a row here, with an empty
        // timeRanges.
        return dates.map((date) => ({
          resourceId: resource.id,
          date,
          timeRanges: resourceRangesOn(tables, resource.id, date).map(toTimes),
        }));
      });
    },
  },
} satisfies Resolvers;
