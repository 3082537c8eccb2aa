/*
 * Reads and changes the planned shifts and the time off of team members. Each mutation first
 * checks the permission for the person, and for shifts the location too, then reads what was sent
 * and refuses what clashes, and writes only after that. Shifts come as single days or as patterns
 * of up to four weeks, and clearDays cuts older plans to make way for a new pattern or to end one.
 * Refusals that carry a code let the client tell the cases apart.
 */
import { changed } from '#sandbox/http/changed.ts';
import { readDays, readRange, type SentTimes } from '#sandbox/http/sentTimes.ts';
import { invalid, Refusal } from '#sandbox/http/answers.ts';
import { reachesColleague, seesHoursOf, visibleLocation, whyAway } from '#sandbox/engines/access/sight.ts';
import { hasLeftBy, startsAfter } from '#sandbox/engines/work/employment.ts';
import {
  DAYS_COMPARED,
  overlaps,
  patternOn,
  shiftsElsewhere,
  weeksFrom,
} from '#sandbox/engines/work/workingDays.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';

import type { Visit } from '#sandbox/http/Visit.ts';
import type { TimeRange } from '#sandbox/model/shifts.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { nextDay, readDay, weekdayOf } from '#sandbox/world/wallClock.ts';
import {
  SHIFT_AFTER_LAST_DAY,
  SHIFT_BEFORE_FIRST_DAY,
  SHIFT_ELSEWHERE,
  type ShiftElsewhere,
  TIME_OFF_EXISTS,
} from '#src/calendar/wire.ts';

interface Place {
  employeeId: string;
  locationId: string;
}

interface Days {
  startDate: string;
  endDate?: string | null;
}

type TimeOffInput = SentTimes & Record<'employeeId' | 'typeName' | 'startDate' | 'endDate' | 'note', string>;

/**
 * For their own roster, people need one of two permissions, for anybody else's the wider one. It
 * gives back the team member, so callers can check locations without another lookup.
 */
function demandRosterOf({ own, tables, demand, employee }: Visit, employeeId: string) {
  if (employeeId === employee.id) demand('ROSTER', 'ROSTER_MANAGE_OWN');
  else demand('ROSTER');
  return own(tables.employees, employeeId);
}

function demandTimeOffOf(visit: Visit, employeeId: string) {
  if (!reachesColleague(visit, demandRosterOf(visit, employeeId)))
    throw new Refusal(403, 'You don’t have access to any location of this team member.');
}

/**
 * Both have to hold: the visitor sees the location, and the team member works there.
 */
function demandPlace(visit: Visit, { employeeId, locationId }: Place) {
  const { locationIds } = demandRosterOf(visit, employeeId);
  if (!locationIds.includes(visibleLocation(visit, locationId).id))
    throw invalid('This team member doesn’t work at this location.');
}

function readShifts(sent: readonly SentTimes[]) {
  const shifts = sent.map(readRange);
  // Shifts have to be sent in order, with a gap between them. 09:00 to 12:00 followed by 12:00 to
  // 15:00 is refused as well, because an end equal to the next start counts.
  if (shifts.some(({ start }, index) => index > 0 && shifts[index - 1]!.end >= start))
    throw invalid('These shifts overlap.');
  return shifts;
}

/** Nobody works in two places at once. */
function refuseTwoPlaces(
  { tables }: Visit,
  { employeeId, locationId }: Place,
  date: string,
  shifts: readonly TimeRange[],
) {
  // A day without shifts can't clash, so a day off can be planned whatever happens elsewhere.
  if (!shifts.length) return;
  // Only the first clash is reported, with its place and times for the message.
  const other = shiftsElsewhere(tables, tables.employees.need(employeeId), locationId, date).find((known) =>
    shifts.some((shift) => overlaps(shift, known.shift)),
  );
  if (!other) return;
  const { name: locationName } = other.location;
  const { start: startTime, end: endTime } = other.shift;
  const known: ShiftElsewhere = { date, startTime, endTime, locationName };
  throw new Refusal(409, `This team member is working at ${locationName} at that time.`, {
    code: SHIFT_ELSEWHERE,
    ...known,
  });
}

/** Nobody would see these shifts. */
function refuseBeforeFirstDay({ tables }: Visit, { employeeId }: Place, date: string) {
  if (startsAfter(tables, employeeId, date))
    throw new Refusal(409, 'This is before their first day.', {
      code: SHIFT_BEFORE_FIRST_DAY,
      firstDay: tables.employees.need(employeeId).employmentStartDate,
    });
}

/** Nobody would see these shifts, either. */
function refuseAfterLastDay({ tables }: Visit, { employeeId }: Place, date: string) {
  if (hasLeftBy(tables, employeeId, date))
    throw new Refusal(409, 'This is after their last day.', {
      code: SHIFT_AFTER_LAST_DAY,
      lastDay: tables.employees.need(employeeId).worksUntil,
    });
}

/** Takes these days out of everything that was planned. What is before and after them stays. */
function clearDays(
  tables: Tables,
  businessId: string,
  { employeeId, locationId, startDate, endDate }: Place & Days,
) {
  const { schedules, scheduleDays } = tables;
  // Both ends belong to the range, and a missing end means that it goes on for good.
  const touches = (from: string, to: string | null) =>
    (!endDate || from <= endDate) && (!to || startDate <= to);
  for (const day of tables.scheduleDaysOf(employeeId))
    if (day.locationId === locationId && touches(day.date, day.date)) scheduleDays.remove(day.id);
  for (const pattern of tables.schedulesOf(employeeId)) {
    if (pattern.locationId !== locationId || !touches(pattern.startDate, pattern.endDate)) continue;
    // A pattern that began earlier is cut off on the day before. Clearing 10 to 20 March from one
    // that runs from 1 to 31 March leaves 1 to 9 here, and the step below adds 21 to 31 as a
    // pattern of its own.
    if (pattern.startDate < startDate) schedules.change(pattern.id, { endDate: nextDay(startDate, -1) });
    else schedules.remove(pattern.id);
    // The rest needs a new id, as the first part may still hold the old one. Weeks and rotation
    // are copied along. Without an end date, nothing is left after the cleared days.
    if (endDate && (!pattern.endDate || pattern.endDate > endDate))
      schedules.add({ ...pattern, id: schedules.newId(businessId), startDate: nextDay(endDate) });
  }
}

export default {
  Query: {
    recurringSchedule: (_, { employeeId, locationId, date }: Place & { date: string }, visit) => {
      visibleLocation(visit, locationId);
      if (!seesHoursOf(visit, employeeId)) throw new Refusal(403, 'You don’t have access to these shifts.');
      const pattern = patternOn(visit.tables, employeeId, locationId, readDay(date).toString());
      if (!pattern) return null;
      // Each week gets seven lists, with an empty one for a day that has no shifts.
      const weeks = weeksFrom(pattern, date).map((week) =>
        Array.from({ length: 7 }, (_day, weekday) =>
          (week[weekday] ?? []).map(({ start, end }) => ({ startTime: start, endTime: end })),
        ),
      );
      return { ...pattern, weeks };
    },

    // The note isn't handed out as stored: whyAway decides what this visitor gets.
    timeOff: (_, { id }: { id: string }, visit) => {
      visit.admit();
      const time = visit.tables.timesOff.need(id);
      visit.own(visit.tables.employees, time.employeeId);
      if (!seesHoursOf(visit, time.employeeId))
        throw new Refusal(403, 'You don’t have access to this time off.');
      return {
        ...time,
        date: time.startDate,
        startTime: time.start,
        endTime: time.end,
        title: time.typeName,
        note: whyAway(visit, time),
      };
    },
  },

  Mutation: {
    setScheduleDayV2: (_, { input }: { input: Place & { date: string; shifts: SentTimes[] } }, visit) => {
      demandPlace(visit, input);
      const { tables, workspace } = visit;
      const { employeeId, locationId } = input;
      const date = readDay(input.date).toString();
      refuseBeforeFirstDay(visit, input, date);
      refuseAfterLastDay(visit, input, date);
      // A day that is already planned at this location keeps its id, so there is one entry for
      // each person, place and date.
      const known = tables
        .scheduleDaysOf(employeeId)
        .find((day) => day.locationId === locationId && day.date === date);
      const id = known?.id ?? tables.scheduleDays.newId(workspace.id);
      const shifts = readShifts(input.shifts);
      refuseTwoPlaces(visit, input, date, shifts);
      tables.scheduleDays.add({ id, employeeId, locationId, date, shifts });
      return changed(visit, 'scheduleDays', id);
    },

    setRecurringScheduleV2: (_, { input }: { input: Place & Days & { weeks: SentTimes[][][] } }, visit) => {
      demandPlace(visit, input);
      const { tables, workspace } = visit;
      const { employeeId, locationId, startDate, endDate = null } = input;
      readDays(startDate, endDate);
      // The end is compared with the first day of work and the start with the last one. So a
      // pattern may begin before somebody starts or go on after they leave, but must not lie
      // wholly outside. One without an end isn't checked against the first day.
      if (endDate) refuseBeforeFirstDay(visit, input, endDate);
      refuseAfterLastDay(visit, input, startDate);
      // Days after the seventh are dropped. Spreading the list gives an object with the keys 0 to
      // 6, which is looked up by weekday below.
      const [week, ...laterWeeks] = input.weeks.map((days) => ({ ...days.slice(0, 7).map(readShifts) }));
      if (!week || laterWeeks.length > 3) throw invalid('A pattern can have one to four weeks.');
      // Goes back to the start of the week that contains the first day, so that the rotation
      // counts whole weeks. With weekday 3 and a week that starts on 1, it is two days earlier.
      // Adding 7 keeps the result from being negative: weekday 0 gives 6.
      const from = nextDay(startDate, -((weekdayOf(startDate) - workspace.weekStart + 7) % 7));
      const pattern = { employeeId, locationId, startDate, endDate, week, rotation: { laterWeeks, from } };
      // A pattern without an end could be compared for ever, so this stops after DAYS_COMPARED
      // days. It runs before anything is cleared, so a refused pattern leaves the old plan as it
      // was.
      for (let days = 0; days < DAYS_COMPARED; days++) {
        const date = nextDay(startDate, days);
        if (endDate && date > endDate) break;
        refuseTwoPlaces(visit, input, date, weeksFrom(pattern, date)[0]![weekdayOf(date)] ?? []);
      }
      // This has to come before adding, or it would take out the new pattern, too.
      clearDays(tables, workspace.id, input);
      const id = tables.schedules.newId(workspace.id);
      tables.schedules.add({ id, ...pattern });
      return changed(visit, 'schedules', id);
    },

    deleteRecurringScheduleFromDateV2: (_, { input }: { input: Place & { date: string } }, visit) => {
      demandPlace(visit, input);
      // No end date is given, so single days and patterns at this location go from this date on,
      // and what lies before it stays.
      clearDays(visit.tables, visit.workspace.id, { ...input, startDate: readDay(input.date).toString() });
      return changed(visit, 'schedules');
    },

    saveTimeOff: (_, { id, input }: { id?: string | null; input: TimeOffInput }, visit) => {
      const { tables, workspace } = visit;
      const { employeeId, typeName, startDate, endDate, note } = input;
      const before = id ? tables.timesOff.need(id) : undefined;
      // When a time off moves to another team member, the visitor needs access to both, the former
      // and the new one.
      if (before) demandTimeOffOf(visit, before.employeeId);
      demandTimeOffOf(visit, employeeId);
      readDays(startDate, endDate);
      // A time off that is already planned keeps its type even if that was renamed or deleted.
      const reasons = [before?.typeName, ...tables.timeOffTypesOf(workspace.id).map(({ name }) => name)];
      if (!reasons.includes(typeName)) throw invalid('This type of time off doesn’t exist.');
      const fields = { employeeId, typeName, startDate, endDate, note, ...readRange(input) };
      // The same type for the same person may not overlap in both days and hours. Days include
      // their ends, hours don't: on the same days, 09:00 to 12:00 and 12:00 to 15:00 can stand
      // side by side. The entry being changed is left out, or it would clash with itself.
      const isThere = tables
        .timesOffOf(employeeId)
        .some(
          (known) =>
            known.id !== id &&
            known.typeName === typeName &&
            known.startDate <= endDate &&
            startDate <= known.endDate &&
            known.start < fields.end &&
            fields.start < known.end,
        );
      if (isThere) throw new Refusal(409, 'This time off already exists.', { code: TIME_OFF_EXISTS });
      const time = tables.timesOff.add({ id: id ?? tables.timesOff.newId(workspace.id), ...fields });
      return changed(visit, 'timesOff', time.id);
    },

    deleteTimeOff: (_, { id }: { id: string }, visit) => {
      // Demanded before the lookup, so somebody without either permission is turned away before
      // any id is looked up.
      visit.demand('ROSTER', 'ROSTER_MANAGE_OWN');
      demandTimeOffOf(visit, visit.tables.timesOff.need(id).employeeId);
      visit.tables.timesOff.remove(id);
      return changed(visit, 'timesOff', id);
    },
  },
} satisfies Resolvers;
