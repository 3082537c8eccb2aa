// Clocks people in and out automatically, if the business or the person wants that.
import { daysOf, everyMinute, newTimesIn } from '#sandbox/engines/everyMinute.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { TimesheetActivityKind } from '#src/team/wire.ts';
import { begin, changeTimesheet, endAt, endWithShift } from './changeTimesheet.ts';
import type { Timesheet } from './model.ts';
import { isOpen, plannedBreaks, plannedTimesheets } from './timesheets.ts';

const AUTOMATIC = ['autoClockIn', 'autoClockOut', 'autoManageBreaks'] as const;

interface Step {
  setting: (typeof AUTOMATIC)[number];
  time: string;
  kind: TimesheetActivityKind;
  /** Returns false if it has already been done by hand, and null if it isn't possible. */
  change: (now: Timesheet, at: number, timeZone: string) => Partial<Timesheet> | false | null;
}

/** What a person's own settings leave open goes by the business's. */
function settingsOf(tables: Tables, { businessId, wagesAndTimesheets }: Employee) {
  const ofBusiness = tables.timesheetSettings.get(businessId);
  const own = wagesAndTimesheets?.timesheets;
  return AUTOMATIC.filter(
    (name) => own?.[name] === 'ENABLED' || (own?.[name] !== 'DISABLED' && ofBusiness?.[name]),
  );
}

/** The automatic steps of a planned day. */
function stepsOf(tables: Tables, planned: Timesheet): Step[] {
  const { shift, employeeId } = planned;
  if (!shift) return [];
  const breaks = plannedBreaks(tables, planned).flatMap(({ id, time, type }): Step[] => [
    {
      setting: 'autoManageBreaks',
      time: time.start,
      kind: 'TIMESHEET_BREAK_STARTED',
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
      change: ({ breaks: taken }, at) =>
        taken.some((one) => one.id === id && one.end === null) && {
          breaks: taken.map((one) => (one.id === id ? endAt(at)(one) : one)),
        },
    },
  ]);
  return [
    {
      setting: 'autoClockIn',
      time: shift.start,
      kind: 'TIMESHEET_CLOCKED_IN',
      change: ({ clockIn }, at) =>
        clockIn === null && (tables.timesheetsOf(employeeId).some(isOpen) ? null : { clockIn: at }),
    },
    ...breaks,
    {
      setting: 'autoClockOut',
      time: shift.end,
      kind: 'TIMESHEET_CLOCKED_OUT',
      change: (now, at, timeZone) =>
        isOpen(now) && { clockOut: at, breaks: now.breaks.map(endWithShift(at, timeZone)) },
    },
  ];
}

/** This world's shifts and breaks begin and end by the clock. */
export const keepClocking = everyMinute((world, span) => {
  const { tables } = world;
  const due = tables.employees.all().flatMap((employee) => {
    const settings = settingsOf(tables, employee);
    if (employee.deletedAt || !settings.length) return [];
    const business = tables.businesses.need(employee.businessId);
    const { after, until } = newTimesIn(business, span);
    const momentOf = (date: string, time: string) =>
      Temporal.PlainDateTime.from(`${date}T${time}`).toZonedDateTime(business.timeZone).epochMilliseconds;
    return daysOf(business, { after, until })
      .map(String)
      .flatMap((date) => employee.locationIds.flatMap((id) => plannedTimesheets(tables, employee, id, date)))
      .flatMap((planned) =>
        stepsOf(tables, planned).map((step) => ({ ...step, planned, at: momentOf(planned.date, step.time) })),
      )
      .filter(({ setting, at }) => settings.includes(setting) && at > after && at <= until);
  });
  for (const { planned, kind, at: plannedAt, change } of due.toSorted((a, b) => a.at - b.at)) {
    // Whoever has stayed on since an earlier shift of the day is still on that one's timesheet.
    const now =
      tables
        .timesheetsOf(planned.employeeId)
        .find((one) => isOpen(one) && one.locationId === planned.locationId && one.date === planned.date) ??
      tables.timesheets.get(planned.id) ??
      planned;
    // By a corrected clock, the end of the shift may have been before somebody clocked in.
    const at = plannedAt < (now.clockIn ?? 0) ? span.until : plannedAt;
    const changes = change(now, at, tables.businesses.need(now.businessId).timeZone);
    const event = { kind, at, employeeId: null, hasFailed: changes === null };
    if (changes !== false) changeTimesheet(world, now, event, changes ?? {});
  }
});
