import type { Employee } from '#sandbox/model/people.ts';
import type { RecurringSchedule, ScheduleDay, TimeRange } from '#sandbox/model/shifts.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import { BOOKING_STATUS } from '#src/core/wire.ts';
import type { World } from '#sandbox/world/World.ts';
import { nextDay, todayAt, weekdayOf } from '#sandbox/world/wallClock.ts';
import { rememberPlaces } from './employment.ts';
import { DAYS_COMPARED, overlaps, shiftsElsewhere, weeksFrom } from './workingDays.ts';

/** From now on, somebody belongs to this location, too. */
export function joinLocation(world: World, employeeId: string, locationId: string): Employee {
  const { employees } = world.tables;
  const employee = employees.need(employeeId);
  const { locationIds } = employee;
  if (locationIds.includes(locationId)) return employee;
  rememberPlaces(world, employee);
  const joined = employees.change(employeeId, { locationIds: [...locationIds, locationId] });
  resumeShifts(world, joined, locationIds);
  return joined;
}

/**
 * The days that were planned one by one at a location end when somebody stops working there, except those on which they
 * are booked or have begun work. Call it after their locations have changed; `before` are those they had.
 */
export function dropDaysElsewhere({ tables, clock }: World, employee: Employee, before: readonly string[]) {
  const { id, businessId, locationIds } = employee;
  const { timeZone } = tables.businesses.need(businessId);
  const today = clock.now().toZonedDateTimeISO(timeZone).toPlainDate().toString();
  const isNeeded = ({ date, locationId }: ScheduleDay) =>
    tables.timesheetsOf(id).some((one) => one.locationId === locationId && one.date === date) ||
    tables
      .bookingsBy(dayKey(id, date))
      .some(
        (booking) =>
          booking.locationId === locationId &&
          tables.appointments.need(booking.appointmentId).status !== BOOKING_STATUS.CANCELLED,
      );
  for (const day of tables.scheduleDaysOf(id)) {
    const hasLeft = before.includes(day.locationId) && !locationIds.includes(day.locationId);
    if (hasLeft && day.date >= today && !isNeeded(day)) tables.scheduleDays.remove(day.id);
  }
}

/**
 * People who come back to a location have their former weekly shifts there again, except those at hours when they now
 * work elsewhere. Call it after their locations have changed; `before` are those they had.
 */
export function resumeShifts(world: World, employee: Employee, before: readonly string[]) {
  const settled = employee.locationIds.filter((id) => before.includes(id));
  for (const locationId of employee.locationIds) {
    if (before.includes(locationId)) continue;
    for (const pattern of world.tables.schedulesOf(employee.id))
      if (pattern.locationId === locationId)
        leaveOutClashes(world, { ...employee, locationIds: settled }, pattern);
    settled.push(locationId);
    world.publish({ table: 'schedules', businessId: employee.businessId, ids: [] });
  }
}

/** Nobody works in two places at once: takes the hours out of weekly shifts at which somebody is at another location. */
export function leaveOutClashes(world: World, employee: Employee, pattern: RecurringSchedule) {
  const { tables } = world;
  const { schedules, scheduleDays } = tables;
  const { id, locationId, startDate, endDate, week, rotation } = pattern;
  const { id: employeeId, businessId } = employee;
  const today = todayAt({ world, workspace: tables.businesses.need(businessId) });
  const from = startDate < today ? today : startDate;
  const ownDays = tables.scheduleDaysOf(employeeId);
  const isPlannedAlone = (place: string, date: string) =>
    ownDays.some((day) => day.locationId === place && day.date === date);

  const lost = new Set<TimeRange>();
  for (let days = 0; days < DAYS_COMPARED; days++) {
    const date = nextDay(from, days);
    if (endDate && date > endDate) break;
    const shifts = weeksFrom(pattern, date)[0]![weekdayOf(date)] ?? [];
    if (!shifts.length || isPlannedAlone(locationId, date)) continue;
    const others = shiftsElsewhere(tables, employee, locationId, date);
    const clashes = shifts.flatMap((shift) =>
      others
        .filter((other) => overlaps(shift, other.shift))
        .map(({ location }) => ({ shift, isOnce: isPlannedAlone(location.id, date) })),
    );
    for (const { shift, isOnce } of clashes) if (!isOnce) lost.add(shift);
    // A single day elsewhere takes only that day out of the weekly shifts.
    if (clashes.some(({ isOnce }) => isOnce)) {
      const free = shifts.filter((shift) => !clashes.some((clash) => clash.shift === shift));
      const dayId = scheduleDays.newId(businessId);
      scheduleDays.add({ id: dayId, employeeId, locationId, date, shifts: free });
    }
  }
  if (!lost.size) return;

  const withoutLost = (days: RecurringSchedule['week']): RecurringSchedule['week'] =>
    Object.fromEntries(
      Object.entries(days).map(([day, shifts]) => [day, shifts.filter((shift) => !lost.has(shift))]),
    );
  const kept = {
    week: withoutLost(week),
    ...(rotation && { rotation: { ...rotation, laterWeeks: rotation.laterWeeks.map(withoutLost) } }),
  };
  if (startDate < today) {
    schedules.change(id, { endDate: nextDay(today, -1) });
    schedules.add({ ...pattern, ...kept, id: schedules.newId(businessId), startDate: today });
  } else schedules.change(id, kept);
}
