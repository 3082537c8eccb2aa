/*
 * Turns the opening hours of a location into weekly shifts and keeps the two in step. A new
 * pattern carries the mark followsOpeningHours, and by that mark a later change of hours finds the
 * patterns to renew. One that is already running is split at today, so that past days keep their
 * hours; one that starts today or later is changed in place.
 */
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import type { RecurringSchedule } from '#sandbox/model/shifts.ts';
import { nextDay, todayAt } from '#sandbox/world/wallClock.ts';
import { leaveOutClashes } from './joinLocation.ts';

/**
 * Each weekday gets a key, with an empty list when the location is closed.
 */
function weekOf({ openingHours }: Location): RecurringSchedule['week'] {
  const hours = Map.groupBy(openingHours, ({ weekday }) => weekday);
  return Object.fromEntries(
    [0, 1, 2, 3, 4, 5, 6].map((day) => [
      day,
      (hours.get(day) ?? []).map(({ start, end }) => ({ start, end })),
    ]),
  );
}

/** People who join a location work there while it is open, until somebody plans their shifts. */
export function planFirstShifts(visit: Visit, employeeId: string, location: Location) {
  const { world, tables, workspace } = visit;
  tables.schedules.add({
    id: tables.schedules.newId(workspace.id),
    employeeId,
    locationId: location.id,
    startDate: todayAt(visit),
    endDate: null,
    week: weekOf(location),
    followsOpeningHours: true,
  });
  world.publish({ table: 'schedules', businessId: workspace.id, ids: [] });
}

/** New opening hours are new shifts for those whose shifts nobody has planned. What they have worked stays. */
export function followOpeningHours(visit: Visit, location: Location) {
  const { world, tables, workspace } = visit;
  const { schedules } = tables;
  const today = todayAt(visit);
  // A pattern whose last day is today still counts.
  const isToCome = ({ endDate }: RecurringSchedule) => !endDate || today <= endDate;
  const followers = schedules.where(
    (pattern) =>
      pattern.locationId === location.id && pattern.followsOpeningHours === true && isToCome(pattern),
  );
  for (const pattern of followers) {
    const { id, startDate, employeeId } = pattern;
    const week = weekOf(location);
    // If today is the 19th, the old row ends on the 18th and its copy starts on the 19th, so no
    // day has both.
    if (startDate < today) schedules.change(id, { endDate: nextDay(today, -1) });
    const followed =
      startDate < today
        ? schedules.add({ ...pattern, id: schedules.newId(workspace.id), startDate: today, week })
        : schedules.change(id, { week });
    const employee = tables.employees.need(employeeId);
    // With a single location there is nowhere else to clash with.
    if (employee.locationIds.length > 1) leaveOutClashes(world, employee, followed);
  }
  if (followers.length) world.publish({ table: 'schedules', businessId: workspace.id, ids: [] });
}
