// Shifts and breaks that begin and end by the clock.
import type { Employee } from '#sandbox/model/people.ts';
import { daysOf, newTimesIn, type Span } from '#sandbox/world/everyMinute.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { momentOn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { automaticFor } from './automaticClocking.ts';
import { changeTimesheet, clockedOut } from '#sandbox/engines/work/changeTimesheet.ts';
import type { Timesheet } from '#sandbox/model/timesheets.ts';
import { plannedSteps, type Step } from './plannedSteps.ts';
import { workplacesOn } from '#sandbox/engines/work/employment.ts';
import { isOpen, plannedTimesheets } from '#sandbox/engines/work/timesheets.ts';

interface DueStep extends Step {
  planned: Timesheet;
  at: number;
}

/** Takes the steps that have become due in a span, in their order. */
export function clockByPlan(world: World, span: Span) {
  const { tables } = world;
  const due = tables.employees.all().flatMap((employee) => dueSteps(tables, employee, span));
  for (const step of due.toSorted((a, b) => a.at - b.at)) world.alone(() => take(world, step, span.until));
}

function dueSteps(tables: Tables, employee: Employee, span: Span): DueStep[] {
  const automatic = automaticFor(tables, employee);
  if (!automatic.length) return [];
  const business = tables.businesses.need(employee.businessId);
  const { after, until } = newTimesIn(business, span);
  return daysOf(business, { after, until })
    .map(String)
    .flatMap((day) =>
      placesOf(tables, employee, day).flatMap((id) => plannedTimesheets(tables, employee, id, day)),
    )
    .flatMap((planned) =>
      plannedSteps(tables, planned).map((step) => ({
        ...step,
        planned,
        at: momentOn(business, planned.date, step.time),
      })),
    )
    .filter(({ setting, at }) => automatic.includes(setting) && at > after && at <= until);
}

/**
 * Also where they help out that day, and where somebody is still at work, though they no longer belong there or the
 * location has closed.
 */
const placesOf = (tables: Tables, employee: Employee, date: string) => [
  ...new Set([
    ...workplacesOn(tables, employee, date),
    ...tables
      .timesheetsOf(employee.id)
      .filter(isOpen)
      .map(({ locationId }) => locationId),
  ]),
];

function take(world: World, { planned, kind, at: plannedAt, change }: DueStep, until: number) {
  const { tables } = world;
  const now = timesheetFor(tables, planned);
  // By a corrected clock, the end of the shift may have been before somebody clocked in.
  const at = plannedAt < (now.clockIn ?? 0) ? until : plannedAt;
  const { timeZone } = tables.businesses.need(now.businessId);
  const changes = change(now, at, timeZone);
  if (!changes) return;
  if (kind === 'TIMESHEET_CLOCKED_IN') {
    // What is left open of an earlier day was forgotten: only the team knows when it ended.
    const elsewhere = tables
      .timesheetsOf(now.employeeId)
      .filter((one) => isOpen(one) && one.date === now.date);
    for (const open of elsewhere)
      changeTimesheet(
        world,
        open,
        { kind: 'TIMESHEET_CLOCKED_OUT', at, employeeId: null },
        clockedOut(open, at, timeZone),
      );
  }
  changeTimesheet(world, now, { kind, at, employeeId: null }, changes);
}

/** Whoever has stayed on since an earlier shift of the day is still on that one's timesheet. */
const timesheetFor = ({ timesheets, timesheetsOf }: Tables, planned: Timesheet) =>
  timesheetsOf(planned.employeeId).find(
    (one) => isOpen(one) && one.locationId === planned.locationId && one.date === planned.date,
  ) ??
  timesheets.get(planned.id) ??
  planned;
