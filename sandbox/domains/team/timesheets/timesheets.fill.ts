/*
 * Fills the timesheets table with work done up to the current moment of the world's clock. For
 * employees who aren't deleted and have a location, it goes from the oldest day to today, takes
 * the plan for their first location, and adds clock times, a break and the activity that matches
 * them. Days without a planned shift are left out.
 */
import type { Filling } from '#sandbox/salons/Filling.ts';
import { begin } from '#sandbox/engines/work/changeTimesheet.ts';
import type { TimesheetEvent } from '#sandbox/model/timesheets.ts';
import { plannedTimesheets } from '#sandbox/engines/work/timesheets.ts';
import { momentOn } from '#sandbox/world/wallClock.ts';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/** States for today, in the order of the team. */
const STATES = ['on shift', 'on a break', 'not here yet', 'gone home'] as const;

/**
 * Two weeks of work, the oldest day of it paid. Today everybody in the main salon is in another state, and in the busy
 * one all are on shift.
 */
export default {
  tables: ['timesheets'],
  salons: ['main', 'busy'],
  isLarge: true,
  fill({ tables, business, clock, day, salon, counts: { timesheetDays = 14 } }) {
    // With one state left, place % 1 is 0 for everybody. With all four, the fifth person is on
    // shift again.
    const states = salon === 'main' ? STATES : STATES.slice(0, 1);
    const type = tables.blockedTimeTypes.find(({ businessId }) => businessId === business.id)!;
    const now = clock.milliseconds;

    const team = tables
      .employeesOf(business.id)
      .filter(({ deletedAt, locationIds }) => !deletedAt && locationIds.length);
    for (const [place, employee] of team.entries())
      for (let ago = timesheetDays; ago >= 0; ago--) {
        const [planned] = plannedTimesheets(tables, employee, employee.locationIds[0]!, day(-ago));
        const state = ago ? 'gone home' : states[place % states.length];
        if (!planned?.shift || state === 'not here yet') continue;
        const { shift } = planned;
        // Nobody comes on the minute.
        const clockIn =
          momentOn(business, planned.date, shift.start) + (((place + ago) * 7) % 15) * MINUTE - 5 * MINUTE;
        // Arrival is from 5 minutes early to 9 late: place 2 and ago 1 give 21 % 15 = 6, so 1
        // minute late. The hour that must have passed leaves room for the pause, which ends 45
        // minutes after arrival or began 10 minutes ago.
        if (clockIn + HOUR > now) continue;

        // Someone gone home before the shift ends has left a minute ago, not in the future.
        const clockOut =
          state === 'gone home' ? Math.min(momentOn(business, planned.date, shift.end), now - MINUTE) : null;
        const isResting = state === 'on a break';
        const start = isResting ? now - 10 * MINUTE : clockIn + 20 * MINUTE;
        const pause = {
          ...begin(type, { id: `${planned.id}-1`, start, plannedEnd: null }),
          end: isResting ? null : start + 25 * MINUTE,
        };
        const moments: [TimesheetEvent['kind'], number | null][] = [
          ['TIMESHEET_CLOCKED_IN', clockIn],
          ['TIMESHEET_BREAK_STARTED', pause.start],
          ['TIMESHEET_BREAK_ENDED', pause.end],
          ['TIMESHEET_CLOCKED_OUT', clockOut],
        ];
        tables.timesheets.add({
          ...planned,
          clockIn,
          clockOut,
          isPaid: ago === timesheetDays,
          // Yesterday has a second break, entered by its length only.
          breaks:
            ago === 1 ? [pause, { ...pause, id: `${planned.id}-2`, duration: 1800, end: null }] : [pause],
          activity: moments.flatMap(([kind, at]) =>
            at === null ? [] : [{ kind, at, employeeId: employee.id }],
          ),
        });
      }
  },
} satisfies Filling;
