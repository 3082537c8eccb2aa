/*
 * Turns a planned timesheet into the timed steps of its day: clocking in, the start and end of its
 * planned breaks, and clocking out. A step carries a wall-clock time and a change function, which
 * is given the timesheet as it stands when the step is applied and answers with the fields to
 * overwrite. Nothing is written here.
 */
import type { Tables } from '#sandbox/world/tables.ts';
import type { TimesheetActivityKind } from '#src/team/wire.ts';
import type { AutomaticSetting } from './automaticClocking.ts';
import { begin, clockedOut, endAt } from '#sandbox/engines/work/changeTimesheet.ts';
import type { Timesheet } from '#sandbox/model/timesheets.ts';
import { isOpen, plannedBreaks } from '#sandbox/engines/work/timesheets.ts';

export interface Step {
  setting: AutomaticSetting;
  time: string;
  kind: TimesheetActivityKind;
  /** Returns false if it has already been done by hand. */
  change: (now: Timesheet, at: number, timeZone: string) => Partial<Timesheet> | false;
}

/** What happens on a planned timesheet: in, the breaks, and out. */
export function plannedSteps(tables: Tables, planned: Timesheet): Step[] {
  const { shift } = planned;
  // Without a shift there are no times to clock in or out at, so there are no steps, not even for
  // breaks.
  if (!shift) return [];
  return [clockIn(shift.start), ...breaks(tables, planned), clockOut(shift.end)];
}

const clockIn = (time: string): Step => ({
  setting: 'autoClockIn',
  time,
  kind: 'TIMESHEET_CLOCKED_IN',
  change: (now, at) => now.clockIn === null && { clockIn: at },
});

const breaks = (tables: Tables, planned: Timesheet) =>
  plannedBreaks(tables, planned).flatMap(({ id, time, type }): Step[] => [
    {
      setting: 'autoManageBreaks',
      time: time.start,
      kind: 'TIMESHEET_BREAK_STARTED',
      // A break with this id blocks a second start even if it has already ended.
      change: (now, at) =>
        isOpen(now) &&
        !now.breaks.some((taken) => taken.id === id) && {
          breaks: [...now.breaks, begin(type, { id, start: at, plannedEnd: time.end })],
        },
    },
    {
      setting: 'autoManageBreaks',
      time: time.end,
      kind: 'TIMESHEET_BREAK_ENDED',
      // Needs this break to be running, so one that never began, or has ended, is left alone.
      change: ({ breaks: taken }, at) =>
        taken.some((one) => one.id === id && one.end === null) && {
          breaks: taken.map((one) => (one.id === id ? endAt(at)(one) : one)),
        },
    },
  ]);

const clockOut = (time: string): Step => ({
  setting: 'autoClockOut',
  time,
  kind: 'TIMESHEET_CLOCKED_OUT',
  change: (now, at, timeZone) => isOpen(now) && clockedOut(now, at, timeZone),
});
