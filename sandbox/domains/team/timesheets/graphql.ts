/*
 * Answers the requests by which people clock in and out, take breaks and follow a location's
 * timesheets. A mutation finds its timesheet, goes through its refusals and writes last, through
 * note. Where a step has been taken already, the answer comes before proximity is demanded, so a
 * repeated press also works from further away.
 */
import { invalid, Refusal } from '#sandbox/http/answers.ts';
import { visibleLocation } from '#sandbox/engines/access/sight.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

import type { Visit } from '#sandbox/http/Visit.ts';
import type { BlockedTimeType } from '#sandbox/model/shifts.ts';
import {
  endBreakAt,
  endShift,
  type ClockReading,
} from '#sandbox/domains/team/timesheet-records/readTimesheet.ts';
import {
  LATEST_RETURN,
  LONGEST_SHIFT,
  TIMESHEET_ERRORS,
  type TimesheetActivityKind,
} from '#src/team/wire.ts';
import {
  begin,
  changeTimesheet,
  clockedOut,
  dueEnd,
  endAt,
  newBreakId,
} from '#sandbox/engines/work/changeTimesheet.ts';
import { timesheetEvents } from './events.ts';
import type { TakenBreak, Timesheet } from '#sandbox/model/timesheets.ts';
import { breakOnWire, timesheetOnWire } from './timesheetOnWire.ts';
import {
  currentTimesheet,
  demandProximity,
  furtherTimesheet,
  hasMovedOn,
  isOpen,
  plannedBreaks,
  plannedTimesheets,
  type Position,
  startedTimesheet,
} from '#sandbox/engines/work/timesheets.ts';

type Place = Record<'employeeId' | 'locationId', string>;
type BreakInput = Position & Record<'timesheetId' | 'breakId', string>;

/**
 * Takes the changes as a function of the time, so that a clocked moment and its entry in the
 * activity are the same millisecond. The entry names the visitor's employee, not the one whose
 * timesheet it is.
 */
function note(
  { world, employee }: Visit,
  timesheet: Timesheet,
  kind: TimesheetActivityKind,
  changes: (now: number) => Partial<Timesheet>,
) {
  const now = world.clock.milliseconds;
  return changeTimesheet(world, timesheet, { kind, at: now, employeeId: employee.id }, changes(now));
}

/**
 * The new break has to be added at the end, because the answer is read from the last break of the
 * saved timesheet.
 */
function startBreakOf(
  visit: Visit,
  timesheet: Timesheet,
  begun: Pick<TakenBreak, 'id' | 'plannedEnd'> & { type: BlockedTimeType },
) {
  const { id, plannedEnd, type } = begun;
  const add = (now: number) => ({
    breaks: [...timesheet.breaks, begin(type, { id, plannedEnd, start: now })],
  });
  const { breaks } = note(visit, timesheet, 'TIMESHEET_BREAK_STARTED', add);
  return { break: breakOnWire(visit, breaks.at(-1)!) };
}

function openTimesheet(visit: Visit, id: string) {
  const timesheet = startedTimesheet(visit, id);
  if (!isOpen(timesheet)) throw invalid('This shift is over.');
  return timesheet;
}

/**
 * Starts from the first planned timesheet of the same day and place, and lets furtherTimesheet go
 * on from there. It relies on at least one being planned.
 */
function nextOfDay({ tables }: Visit, { employeeId, locationId, date }: Timesheet) {
  const [first] = plannedTimesheets(tables, tables.employees.need(employeeId), locationId, date);
  return furtherTimesheet(tables, first!);
}

export default {
  Query: {
    currentTimesheet: (_, { input }: { input: Place }, visit) => {
      const timesheet = currentTimesheet(visit, input.employeeId, input.locationId);
      return timesheet && timesheetOnWire(visit, timesheet);
    },
  },

  // What has happened already stays as it is: a second device, or a second press, changes nothing.
  Mutation: {
    clockIn: (_, { input }: { input: Place & Position & { afterTimesheetId?: string | null } }, visit) => {
      const current = currentTimesheet(visit, input.employeeId, input.locationId);
      if (!current) throw invalid('This team member doesn’t work at this location.');
      // A finished shift is followed by another only if the sender names it as the one they come
      // after. With A finished, afterTimesheetId A leads to the next of the day. Without it, A
      // stays the known one and is returned unchanged below.
      const known =
        current.clockOut !== null && current.id === input.afterTimesheetId
          ? nextOfDay(visit, current)
          : current;
      if (known.clockIn !== null && known.locationId === input.locationId)
        return { timesheet: timesheetOnWire(visit, known) };
      // This looks at all of the person's timesheets, whatever the location or day, so one left
      // open elsewhere has to be ended first.
      if (visit.tables.timesheetsOf(input.employeeId).some(isOpen))
        throw new Refusal(409, TIMESHEET_ERRORS.ACTIVE_EXISTS);
      demandProximity(visit, input.locationId, input);
      const saved = note(visit, known, 'TIMESHEET_CLOCKED_IN', (now) => ({ clockIn: now }));
      return { timesheet: timesheetOnWire(visit, saved) };
    },

    clockOut: (
      _,
      { input }: { input: Position & { timesheetId: string; endedAt?: ClockReading | null } },
      visit,
    ) => {
      const known = startedTimesheet(visit, input.timesheetId);
      if (!isOpen(known)) return { timesheet: timesheetOnWire(visit, known) };
      if (!hasMovedOn(visit.tables, known)) demandProximity(visit, known.locationId, input);
      // A shift of exactly LONGEST_SHIFT still ends now. Beyond that, clocking out now would count
      // hours that nobody may have worked, so the sender has to say when it ended. The clock-out
      // is then the stated time, while the activity entry keeps the time of the press. An endedAt
      // sent for a shorter shift is ignored.
      if (visit.world.clock.milliseconds - known.clockIn! > LONGEST_SHIFT) {
        if (!input.endedAt) throw new Refusal(422, TIMESHEET_ERRORS.END_NEEDED);
        const ended = endShift(visit, known, input.endedAt);
        return {
          timesheet: timesheetOnWire(
            visit,
            note(visit, known, 'TIMESHEET_CLOCKED_OUT', () => ended),
          ),
        };
      }
      const saved = note(visit, known, 'TIMESHEET_CLOCKED_OUT', (now) =>
        clockedOut(known, now, visit.workspace.timeZone),
      );
      return { timesheet: timesheetOnWire(visit, saved) };
    },

    startBreak: (
      _,
      { input }: { input: Position & Record<'timesheetId' | 'breakTypeId', string> },
      visit,
    ) => {
      const timesheet = openTimesheet(visit, input.timesheetId);
      const type = visit.own(visit.tables.blockedTimeTypes, input.breakTypeId);
      demandProximity(visit, timesheet.locationId, input);
      return startBreakOf(visit, timesheet, { id: newBreakId(timesheet), type, plannedEnd: null });
    },

    startScheduledBreak: (_, { input }: { input: BreakInput }, visit) => {
      const timesheet = openTimesheet(visit, input.timesheetId);
      // A planned break keeps its id once it is begun, which is how a second press finds it here
      // and doesn't start it twice.
      const begun = timesheet.breaks.find(({ id }) => id === input.breakId);
      if (begun) return { break: breakOnWire(visit, begun) };
      const planned = plannedBreaks(visit.tables, timesheet).find(({ id }) => id === input.breakId);
      if (!planned) throw new Refusal(404, 'This break doesn’t exist.');
      demandProximity(visit, timesheet.locationId, input);
      const { id, type, time } = planned;
      return startBreakOf(visit, timesheet, { id, type, plannedEnd: time.end });
    },

    endBreak: (_, { input }: { input: BreakInput & { endedAt?: ClockReading | null } }, visit) => {
      const timesheet = startedTimesheet(visit, input.timesheetId);
      const isMeant = ({ id }: TakenBreak) => id === input.breakId;
      const known = timesheet.breaks.find(isMeant);
      if (!known) throw new Refusal(404, 'This break doesn’t exist.');
      // A break with a duration counts as over even though its end may be null.
      if (known.end !== null || known.duration !== null) return { break: breakOnWire(visit, known) };
      demandProximity(visit, timesheet.locationId, input);
      const { timeZone } = visit.workspace;
      // Lateness is measured from when the break was due to end, not from its start.
      const isForgotten = visit.world.clock.milliseconds - dueEnd(known, timeZone) > LATEST_RETURN;
      if (isForgotten && !input.endedAt) throw new Refusal(422, TIMESHEET_ERRORS.BREAK_END_NEEDED);
      // False unless the break was forgotten, in which case the `||` below falls back to now.
      // endBreakAt checks the stated end against the working hours and throws before anything is
      // written.
      const trueEnd = isForgotten && endBreakAt(visit, timesheet, known, input.endedAt!);
      const { breaks } = note(visit, timesheet, 'TIMESHEET_BREAK_ENDED', (now) => ({
        breaks: timesheet.breaks.map((taken) => (isMeant(taken) ? endAt(trueEnd || now)(taken) : taken)),
      }));
      return { break: breakOnWire(visit, breaks.find(isMeant)!) };
    },
  },

  Subscription: {
    timesheetUpdated: (_, { input }: { input: { locationId: string } }, visit) =>
      timesheetEvents(visit, visibleLocation(visit, input.locationId).id),
  },
} satisfies Resolvers;
