/*
 * Serves timesheets to the people who may see them and lets those with the right add or correct
 * them by hand. Queries filter stored timesheets by sight and put them into their wire form. Both
 * mutations settle on one known timesheet, planned or stored, and hand it to `save`, which refuses
 * paid ones and records who made the change. The field resolvers on Timesheet work from that wire
 * form and look the stored record up by its id.
 */
import { changeTimesheet } from '#sandbox/engines/work/changeTimesheet.ts';
import type { Timesheet, TimesheetEvent } from '#sandbox/model/timesheets.ts';
import { breakTypeOnWire, timesheetOnWire } from '#sandbox/domains/team/timesheets/timesheetOnWire.ts';
import {
  demandTimesheetsOf,
  furtherTimesheet,
  nextTimesheet,
  plannedTimesheets,
  seesTimesheet,
  visibleTimesheet,
} from '#sandbox/engines/work/timesheets.ts';
import { workplacesOn } from '#sandbox/engines/work/employment.ts';
import { invalid } from '#sandbox/http/answers.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { daysBetween, readDay } from '#sandbox/world/wallClock.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import type { TimesheetActivityKind } from '#src/team/wire.ts';
import { readTimesheet, type SentTimesheet } from './readTimesheet.ts';

type Place = Record<'employeeId' | 'locationId', string>;

/**
 * Newest day first; timesheets of the same day keep the order they came in.
 */
const BY_DAY = (a: Timesheet, b: Timesheet) => (a.date === b.date ? 0 : a.date < b.date ? 1 : -1);

/**
 * One activity of either kind is enough for a timesheet to count as manual.
 */
const BY_HAND: readonly TimesheetActivityKind[] = ['TIMESHEET_UPDATED', 'UNSCHEDULED_TIMESHEET_CREATED'];

/**
 * The right to edit others' timesheets covers one's own too; the narrower right works only for the
 * visitor's own.
 */
const mayEdit = ({ may, employee }: Visit, employeeId: string) =>
  may('EDIT_OTHER_TEAM_MEMBER_TIMESHEETS') || (employeeId === employee.id && may('EDIT_OWN_TIMESHEETS'));

/**
 * Once mayEdit has said no, the visitor surely lacks this right, so the demand is what refuses
 * them.
 */
function demandEditing(visit: Visit, employeeId: string) {
  if (mayEdit(visit, employeeId)) return;
  visit.demand('EDIT_OTHER_TEAM_MEMBER_TIMESHEETS');
}

function save(visit: Visit, known: Timesheet, kind: TimesheetActivityKind, sent: SentTimesheet) {
  // Stands before anything is read or written, so a timesheet that has been paid stays as it was.
  if (known.isPaid) throw invalid('This timesheet has been paid.');
  const { world, employee } = visit;
  const event = { kind, at: world.clock.milliseconds, employeeId: employee.id };
  return {
    timesheet: timesheetOnWire(
      visit,
      changeTimesheet(world, known, event, readTimesheet(visit, known, sent)),
    ),
  };
}

export default {
  Query: {
    timesheets: (
      _,
      {
        input: { from, to, employeeId },
      }: { input: { from: string; to: string; employeeId?: string | null } },
      visit,
    ) => {
      const days = daysBetween(from, to);
      // A range without days gives two empty strings. No date sorts at or before an empty string,
      // so the filter below then finds nothing.
      const [first, last] = [days[0] ?? '', days.at(-1) ?? ''];
      const { tables, workspace } = visit;
      // Asking for one person by id is checked up front; for the whole team, the filter by sight
      // drops what the visitor may not see.
      if (employeeId) demandTimesheetsOf(visit, employeeId);
      const team = employeeId ? [{ id: employeeId }] : tables.employeesOf(workspace.id);
      return team
        .flatMap(({ id }) => tables.timesheetsOf(id))
        .filter(({ date }) => first <= date && date <= last)
        .filter((timesheet) => seesTimesheet(visit, timesheet))
        .toSorted(BY_DAY)
        .map((timesheet) => timesheetOnWire(visit, timesheet));
    },
    timesheet: (_, { timesheetId }: { timesheetId: string }, visit) =>
      timesheetOnWire(visit, visibleTimesheet(visit, timesheetId)),
    // Without the lower bound of 0, a negative number would count from the end: slice(0, -1) gives
    // everything except the last one, not nothing.
    timesheetsByUserAccountId: (_, { first }: { first: number }, visit) =>
      visit.tables
        .timesheetsOf(visit.employee.id)
        .toSorted(BY_DAY)
        .slice(0, Math.max(0, first))
        .map((timesheet) => timesheetOnWire(visit, timesheet)),
    breakTypes: (_, _args, { tables, workspace }) =>
      tables.blockedTimeTypes
        .all()
        .filter(({ businessId }) => businessId === workspace.id)
        .map(breakTypeOnWire),
    scheduledShift: (_, { input }: { input: Place & { date: string } }, visit) => {
      const employee = demandTimesheetsOf(visit, input.employeeId);
      visibleLocation(visit, input.locationId);
      const { tables } = visit;
      const planned = plannedTimesheets(tables, employee, input.locationId, readDay(input.date).toString());
      // Falls back to the first planned timesheet when none is next. That one may have no shift,
      // and then the answer is empty.
      const { date, shift } = nextTimesheet(tables, planned) ?? planned[0]!;
      return (
        shift && {
          scheduledShiftDate: date,
          scheduledShiftStartTime: shift.start,
          scheduledShiftEndTime: shift.end,
        }
      );
    },
    timesheetWorkspace: (_, _args, { tables, workspace }) => ({
      timeZone: workspace.timeZone,
      timeFormat: workspace.timeFormat,
      locations: tables.locationsOf(workspace.id),
    }),
  },

  Mutation: {
    createTimesheet: (_, { input }: { input: Place & SentTimesheet }, visit) => {
      const { employeeId, locationId, ...sent } = input;
      demandEditing(visit, employeeId);
      const employee = visit.own(visit.tables.employees, employeeId);
      visibleLocation(visit, locationId);
      // The day of clocking in decides which workplaces and which planned timesheets are looked
      // at.
      const { date, time } = sent.clockIn!;
      if (!workplacesOn(visit.tables, employee, date).includes(locationId))
        throw invalid('This team member doesn’t work at this location.');
      const planned = plannedTimesheets(visit.tables, employee, locationId, date);
      const [first] = planned as [Timesheet];
      // Prefers the timesheet that is next at the given time, then the stored version of the first
      // planned one, and only then the plan itself, so that a stored record isn't passed over for
      // its plan.
      const known =
        nextTimesheet(visit.tables, planned, time) ?? visit.tables.timesheets.get(first.id) ?? first;
      // A timesheet that has been clocked in already is left alone and a further one is made. With
      // one shift planned, a first entry by hand fills it and a second gets its own timesheet.
      const timesheet = known.clockIn === null ? known : furtherTimesheet(visit.tables, first);
      return save(visit, timesheet, 'UNSCHEDULED_TIMESHEET_CREATED', sent);
    },
    updateTimesheet: (_, { input }: { input: SentTimesheet & { timesheetId: string } }, visit) => {
      const { timesheetId, ...sent } = input;
      const known = visibleTimesheet(visit, timesheetId);
      // Whose timesheet it is comes from the record, not from the sender, so it has to be found
      // first.
      demandEditing(visit, known.employeeId);
      return save(visit, known, 'TIMESHEET_UPDATED', sent);
    },
  },

  Timesheet: {
    // Only tells the client whether to offer editing; the mutations check the right and the
    // payment again.
    isEditable: (
      { employeeId, paymentStatus }: Record<'employeeId' | 'paymentStatus', string>,
      _args,
      visit,
    ) => paymentStatus !== 'PAID' && mayEdit(visit, employeeId),
    // A timesheet that is only planned has no stored record, and so counts as not manual.
    isManual: ({ timesheetId }: { timesheetId: string }, _args, { tables }) =>
      tables.timesheets.get(timesheetId)?.activity.some(({ kind }) => BY_HAND.includes(kind)) ?? false,
    activity: ({ timesheetId }: { timesheetId: string }, _args, { tables }) =>
      tables.timesheets
        .get(timesheetId)
        ?.activity.map(({ kind, at, hasFailed, employeeId }: TimesheetEvent) => {
          // If the employee behind an event can't be found, the event stays in the list and its
          // name is null.
          const { firstName, lastName } = tables.employees.get(employeeId) ?? {};
          return {
            kind,
            hasFailed: hasFailed ?? false,
            at: new Date(at).toISOString(),
            employeeName: firstName === undefined ? null : fullNameOf({ firstName, lastName }),
          };
        }) ?? [],
  },
} satisfies Resolvers;
