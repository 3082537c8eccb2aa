// People whose shift was cut short while they were at work, such as by sick leave. They would stay clocked in, and no later
// shift could begin.
import { workedShiftsOn } from '#sandbox/engines/work/workingDays.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { momentOn } from '#sandbox/world/wallClock.ts';
import type { World } from '#sandbox/world/World.ts';
import { automaticFor } from './automaticClocking.ts';
import { changeTimesheet, clockedOut } from '#sandbox/engines/work/changeTimesheet.ts';
import type { Timesheet } from '#sandbox/model/timesheets.ts';
import { isOpen } from '#sandbox/engines/work/timesheets.ts';

export function clockOutLeftEarly(world: World, until: number) {
  const { tables } = world;
  for (const employee of tables.employees.all()) {
    if (!automaticFor(tables, employee).includes('autoClockOut')) continue;
    const business = tables.businesses.need(employee.businessId);
    for (const open of tables.timesheetsOf(employee.id).filter(isOpen)) {
      const at = leftAt(tables, business, open, until);
      const event = { kind: 'TIMESHEET_CLOCKED_OUT', at: at ?? 0, employeeId: null } as const;
      if (at)
        world.alone(() => void changeTimesheet(world, open, event, clockedOut(open, at, business.timeZone)));
    }
  }
}

/** When somebody went home, unless they are still to work. */
function leftAt(tables: Tables, business: Business, open: Timesheet, until: number): number | undefined {
  const { employeeId, locationId, date, shift, clockIn } = open;
  const last = shift ? Math.min(until, momentOn(business, date, shift.end) - 1) : 0;
  const ends = workedShiftsOn(tables, employeeId, locationId, date).map(({ end }) =>
    momentOn(business, date, end),
  );
  if (last <= clockIn! || ends.some((end) => end > last)) return undefined;
  return ends.findLast((end) => end > clockIn!) ?? last;
}
