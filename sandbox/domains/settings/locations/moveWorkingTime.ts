// Whoever has worked at a location that closes keeps their shifts and breaks where they work from then on.
import { distinct } from '#sandbox/world/distinct.ts';
import { splitBlockedTime } from '#sandbox/engines/work/splitBlockedTime.ts';
import {
  DAYS_COMPARED,
  isBlockedOn,
  patternOn,
  plannedShiftsOn,
  weeksFrom,
} from '#sandbox/engines/work/workingDays.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { BlockedTime, RecurringSchedule, TimeRange } from '#sandbox/model/shifts.ts';
import { nextDay, todayAt, weekdayOf } from '#sandbox/world/wallClock.ts';
import { BLOCKED_TIME_UPDATE_SCOPE } from '#src/calendar/wire.ts';

type Week = RecurringSchedule['week'];

/** A day's shifts at both places as one list, in which none overlap. */
function together(shifts: readonly TimeRange[]): TimeRange[] {
  // The ranges are copied into new objects, because the loop lengthens `last.end` and must not
  // write to the stored shifts.
  const joined: TimeRange[] = [];
  // Times are compared as text, which works while they are all written alike with leading zeros.
  // Sorting by start means that a range can only overlap the last one joined: 09:00–12:00 and
  // 11:00–15:00 become 09:00–15:00.
  for (const { start, end } of shifts.toSorted((a, b) => a.start.localeCompare(b.start))) {
    const last = joined.at(-1);
    // Only a real gap begins a new range. Shifts that touch, such as 09:00–12:00 and 12:00–15:00,
    // become one.
    if (!last || last.end < start) joined.push({ start, end });
    else if (last.end < end) last.end = end;
  }
  return joined;
}

/** Patterns of different lengths are in step again after this many weeks. */
function weeksTogether(patterns: readonly Week[][]): Week[] {
  // Takes the smallest count that all lengths divide: 2 and 3 give 6, 3 and 4 give 12. Every
  // length must therefore be a divisor of 12.
  const count = [1, 2, 3, 4, 6, 12].find((weeks) => patterns.every(({ length }) => weeks % length === 0))!;
  // Each pattern repeats until the count is reached. With lengths 2 and 3, place 4 joins week 0 of
  // the first with week 1 of the second.
  return Array.from({ length: count }, (_, place) =>
    Object.fromEntries(
      [0, 1, 2, 3, 4, 5, 6].map((day) => [
        day,
        together(patterns.flatMap((weeks) => weeks[place % weeks.length]![day] ?? [])),
      ]),
    ),
  );
}

interface Route {
  employeeId: string;
  from: string;
  to: string;
}

function moveShifts({ tables, workspace }: Visit, { employeeId, from, to }: Route, first: string) {
  const { schedules, scheduleDays } = tables;
  const isAtEither = ({ locationId }: { locationId: string }) => locationId === from || locationId === to;
  // Days at the destination are taken too, because they are replaced by the joined days below.
  const ownDays = tables.scheduleDaysOf(employeeId).filter((day) => isAtEither(day) && day.date >= first);
  const days = distinct(ownDays.map(({ date }) => date)).map((date) => ({
    date,
    shifts: together([from, to].flatMap((place) => plannedShiftsOn(tables, employeeId, place, date))),
  }));

  const patterns = tables
    .schedulesOf(employeeId)
    .filter((pattern) => isAtEither(pattern) && (!pattern.endDate || pattern.endDate >= first));
  // The plan can change where a pattern starts and on the day after one ends. A pattern without an
  // end adds `first`, which the next line drops because it is already in the list.
  const turns = patterns.flatMap(({ startDate, endDate }) => [startDate, endDate ? nextDay(endDate) : first]);
  // If `first` is 10 March and one of two patterns runs from 1 to 30 April, the stretches start on
  // 10 March, 1 April and 1 May.
  const starts = distinct([first, ...turns.filter((date) => date > first)]).toSorted();
  const joined = starts.flatMap((startDate, index) => {
    const there = [from, to].flatMap((place) => patternOn(tables, employeeId, place, startDate) ?? []);
    // A stretch without a pattern at either place adds nothing, but its start still ends the
    // stretch before it.
    if (!there.length) return [];
    const [week, ...laterWeeks] = weeksTogether(there.map((pattern) => weeksFrom(pattern, startDate)));
    // Goes back to the first day of the business's week, so that the rotation counts whole weeks.
    // With a week start of 1, weekday 3 goes back 2 days and weekday 0 goes back 6.
    const weekStart = nextDay(startDate, -((weekdayOf(startDate) - workspace.weekStart + 7) % 7));
    const next = starts[index + 1];
    const endDate = next ? nextDay(next, -1) : null;
    return { startDate, endDate, week: week!, rotation: { laterWeeks, from: weekStart } };
  });

  // Removing starts only here, because `days` and `joined` are worked out from these same tables.
  for (const { id } of ownDays) scheduleDays.remove(id);
  for (const day of days)
    scheduleDays.add({ ...day, id: scheduleDays.newId(workspace.id), employeeId, locationId: to });
  // A pattern that began earlier keeps its past and ends the day before `first`. One that starts
  // later goes entirely, since the joined patterns cover its time.
  for (const { id, startDate } of patterns)
    if (startDate < first) schedules.change(id, { endDate: nextDay(first, -1) });
    else schedules.remove(id);
  for (const pattern of joined)
    schedules.add({ ...pattern, id: schedules.newId(workspace.id), employeeId, locationId: to });
}

function moveBreaks({ tables }: Visit, time: BlockedTime, routes: readonly Route[], first: string) {
  const { blockedTimes } = tables;
  const begin = time.date > first ? time.date : first;
  // The split needs a day on which the break really takes place. If there is none within the days
  // looked at, the break stays as it is.
  const date = Array.from({ length: DAYS_COMPARED }, (_, days) => nextDay(begin, days)).find((day) =>
    isBlockedOn(time, day),
  );
  if (!date) return;
  const { id, ...rest } = splitBlockedTime(tables, time, { date, scope: BLOCKED_TIME_UPDATE_SCOPE.FUTURE });
  const concerned = routes.filter(({ employeeId }) => time.employeeIds.includes(employeeId));
  // An entry has one location, so people are grouped by where they go. If two go to one place and
  // a third to another, the entry keeps the first two and a copy is added for the third.
  const [main, ...others] = [...Map.groupBy(concerned, ({ to }) => to)].map(([locationId, those]) => ({
    locationId,
    employeeIds: those.map(({ employeeId }) => employeeId),
  }));
  // It keeps its id, because somebody may have its form open.
  if (main) blockedTimes.change(id, main);
  else blockedTimes.remove(id);
  for (const place of others)
    blockedTimes.add({ ...rest, ...place, id: blockedTimes.newId(time.businessId) });
}

/** Call it once these people no longer belong to the location. What they do there today stays. */
export function moveWorkingTime(
  visit: Visit,
  from: string,
  { employeeIds, heirId }: { employeeIds: readonly string[]; heirId: string },
) {
  const { world, tables, workspace } = visit;
  const first = nextDay(todayAt(visit));
  // The heir wins if the person works there, otherwise it is the first open location in their
  // list. Their `locationIds` must already be up to date and hold an open location, or `to` would
  // be undefined.
  const routes = employeeIds.map((employeeId): Route => {
    const { locationIds } = tables.employees.need(employeeId);
    const isOpen = (id: string) => !tables.locations.need(id).deletedAt;
    return { employeeId, from, to: locationIds.includes(heirId) ? heirId : locationIds.find(isOpen)! };
  });
  for (const route of routes) moveShifts(visit, route, first);
  for (const time of tables.blockedTimesAt(from))
    if (time.employeeIds.length) moveBreaks(visit, time, routes, first);
  // Published once per table after all the moves, so that whoever reads again finds the finished
  // state.
  for (const table of ['schedules', 'scheduleDays', 'blockedTimes'] as const)
    world.publish({ table, businessId: workspace.id, ids: [] });
}
