import type { BlockedTimeType } from '#sandbox/model/shifts.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { World } from '#sandbox/world/World.ts';
import { LONGEST_SHIFT } from '#src/team/wire.ts';
import type { TakenBreak, Timesheet, TimesheetEvent } from '#sandbox/model/timesheets.ts';
import { isOpen } from './timesheets.ts';

/** Stores a timesheet with its history, and tells open pages. */
export function changeTimesheet(
  world: World,
  timesheet: Timesheet,
  event: TimesheetEvent,
  changes: Partial<Timesheet>,
) {
  const saved = world.tables.timesheets.add({
    ...timesheet,
    ...changes,
    activity: [...timesheet.activity, event],
  });
  world.publish({ table: 'timesheets', businessId: saved.businessId, ids: [saved.id] });
  return saved;
}

export const endAt = (now: number) => (taken: TakenBreak) =>
  taken.duration === null && taken.end === null ? { ...taken, end: now } : taken;

/** When a break should be over: as planned, or otherwise after the usual length of its kind. */
export function dueEnd({ start, plannedEnd, breakType }: TakenBreak, timeZone: string): number {
  const begun = Temporal.Instant.fromEpochMilliseconds(start).toZonedDateTimeISO(timeZone);
  const planned = plannedEnd ? begun.withPlainTime(plannedEnd) : begun;
  const isOvernight = planned.epochMilliseconds < start - 12 * 3_600_000;
  const end = planned.add({ days: isOvernight ? 1 : 0 }).epochMilliseconds;
  // It may have begun after its planned end.
  return end > start ? end : start + breakType.duration * 1000;
}

/** With a clock-out, a break that nobody has ended is over when it should have been: the rest was work. */
export const endWithShift = (now: number, timeZone: string) => (taken: TakenBreak) =>
  endAt(Math.min(now, dueEnd(taken, timeZone)))(taken);

export const clockedOut = ({ breaks }: Timesheet, at: number, timeZone: string): Partial<Timesheet> => ({
  clockOut: at,
  breaks: breaks.map(endWithShift(at, timeZone)),
});

/** Call it when somebody leaves the team at work: they can’t clock out any more, and would lose that day’s pay. */
export function clockOutLeaving(world: World, { id, businessId }: Employee) {
  const { tables, clock } = world;
  const { timeZone } = tables.businesses.need(businessId);
  const at = clock.milliseconds;
  // Of those who forgot to clock out, only the team knows when they went home.
  const isAtWork = (one: Timesheet) => isOpen(one) && at - one.clockIn! <= LONGEST_SHIFT;
  for (const open of tables.timesheetsOf(id).filter(isAtWork)) {
    const event = { kind: 'TIMESHEET_CLOCKED_OUT', at, employeeId: null } as const;
    changeTimesheet(world, open, event, clockedOut(open, at, timeZone));
  }
}

export const begin = (
  { businessId: _business, ...breakType }: BlockedTimeType,
  begun: Pick<TakenBreak, 'id' | 'plannedEnd' | 'start'>,
): TakenBreak => ({ ...begun, breakType, duration: null, end: null });

/** A break can be removed, so the number of breaks can't serve as an id. */
export const newBreakId = ({ id, breaks }: Timesheet) => {
  const numbers = breaks.map((taken) => Number(taken.id.split('-').at(-1)));
  // For a planned break, this part of the id is its date.
  const last = Math.max(0, ...numbers.filter((number) => number < 1000));
  return `${id}-${last + 1}`;
};
