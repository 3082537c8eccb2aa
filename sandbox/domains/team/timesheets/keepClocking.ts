// Clocks people in and out automatically, if the business or the person wants that.
import { daysOf, everyMinute, newTimesIn } from '#sandbox/world/everyMinute.ts';
import { workedShiftsOn } from '#sandbox/engines/work/workingDays.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { TimesheetActivityKind } from '#src/team/wire.ts';
import { begin, changeTimesheet, clockedOut, endAt } from '#sandbox/engines/work/changeTimesheet.ts';
import type { Timesheet } from '#sandbox/model/timesheets.ts';
import { isOpen, plannedBreaks, plannedTimesheets } from '#sandbox/engines/work/timesheets.ts';

const AUTOMATIC = ['autoClockIn', 'autoClockOut', 'autoManageBreaks'] as const;

interface Step {
  setting: (typeof AUTOMATIC)[number];
  time: string;
  kind: TimesheetActivityKind;
  /** Returns false if it has already been done by hand, and null if it isn't possible. */
  change: (now: Timesheet, at: number, timeZone: string) => Partial<Timesheet> | false | null;
}

/**
 * What a person's own settings leave open goes by the business's. Nobody is clocked in whose hours aren't kept track of:
 * a first wage would pay for them.
 */
function settingsOf(tables: Tables, { businessId, wagesAndTimesheets }: Employee) {
  const ofBusiness = tables.timesheetSettings.get(businessId);
  const { enabled: isTracked, timesheets: own } = wagesAndTimesheets ?? {};
  return AUTOMATIC.filter(
    (name) =>
      (isTracked || name !== 'autoClockIn') &&
      (own?.[name] === 'ENABLED' || (own?.[name] !== 'DISABLED' && ofBusiness?.[name])),
  );
}

/** Also where somebody is still at work, though they no longer belong there or the location has closed. */
const placesOf = (tables: Tables, { id, locationIds }: Employee) => [
  ...new Set([
    ...locationIds,
    ...tables
      .timesheetsOf(id)
      .filter(isOpen)
      .map(({ locationId }) => locationId),
  ]),
];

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
      change: (now, at, timeZone) => isOpen(now) && clockedOut(now, at, timeZone),
    },
  ];
}

/**
 * When somebody went home whose shift was cut short while they were at work, such as by sick leave. Without it they
 * would stay clocked in, and no later shift could begin.
 */
function leftEarly(
  tables: Tables,
  { employeeId, locationId, date, shift, clockIn }: Timesheet,
  until: number,
  momentOf: (date: string, time: string) => number,
): number | undefined {
  const last = shift ? Math.min(until, momentOf(date, shift.end) - 1) : 0;
  const ends = workedShiftsOn(tables, employeeId, locationId, date).map(({ end }) => momentOf(date, end));
  if (last <= clockIn! || ends.some((end) => end > last)) return undefined;
  return ends.findLast((end) => end > clockIn!) ?? last;
}

const clockOf =
  ({ timeZone }: Pick<Business, 'timeZone'>) =>
  (date: string, time: string) =>
    Temporal.PlainDateTime.from(`${date}T${time}`).toZonedDateTime(timeZone).epochMilliseconds;

/** This world's shifts and breaks begin and end by the clock. */
export const keepClocking = everyMinute((world, span) => {
  const { tables } = world;
  const due = tables.employees.all().flatMap((employee) => {
    const settings = settingsOf(tables, employee);
    if (employee.deletedAt || !settings.length) return [];
    const business = tables.businesses.need(employee.businessId);
    const { after, until } = newTimesIn(business, span);
    const momentOf = clockOf(business);
    return daysOf(business, { after, until })
      .map(String)
      .flatMap((date) =>
        placesOf(tables, employee).flatMap((id) => plannedTimesheets(tables, employee, id, date)),
      )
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
  for (const employee of tables.employees.all()) {
    if (employee.deletedAt || !settingsOf(tables, employee).includes('autoClockOut')) continue;
    const business = tables.businesses.need(employee.businessId);
    for (const open of tables.timesheetsOf(employee.id).filter(isOpen)) {
      const at = leftEarly(tables, open, span.until, clockOf(business));
      const event = { kind: 'TIMESHEET_CLOCKED_OUT', at: at ?? 0, employeeId: null } as const;
      if (at) changeTimesheet(world, open, event, clockedOut(open, at, business.timeZone));
    }
  }
});
