// What the team's hours are worth.
import type { Timesheet } from '#sandbox/model/timesheets.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { addAmounts, divideAmount, multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import type { WageSettings } from '#src/team/wire.ts';
import type { PayLine } from '#sandbox/model/payRuns.ts';
import { firstOfOvertimeWeek } from './overtimeWeeks.ts';
import { periodAt, schedulesOf } from './payPeriods.ts';

const MINUTE = 60_000;
const HOUR = 3600;

/** Null while wages are switched off. */
const presentWages = ({ wagesAndTimesheets }: Pick<Employee, 'wagesAndTimesheets'>) =>
  wagesAndTimesheets?.enabled ? wagesAndTimesheets.wages : null;

/** As on that day: a raise from today on doesn't change yesterday's pay. */
export function wagesOn(tables: Tables, employee: Employee, date: string) {
  const before = tables
    .formerWagesOf(employee.id)
    .filter(({ until }) => date < until)
    .toSorted((a, b) => (a.until < b.until ? -1 : 1));
  const wages = before.length ? before[0]!.wages : presentWages(employee);
  return wages?.calculationType === 'HOURLY' ? wages : null;
}

const isHourly = (wages: WageSettings | null) => wages?.calculationType === 'HOURLY';

/** Named after the day of the change, so that a correction on the same day still applies from the same date. */
const formerKey = (visit: Visit, { id }: Employee) => `${id} ${todayAt(visit)}`;

/** Where a first wage begins: before every hour that was ever worked. */
const BEGINNING = '0000-01-01';

/**
 * A first wage pays for everything that no wage has paid yet, unless the business wants it from today. A changed one pays
 * for the hours from today on.
 */
function startOfWage(visit: Visit, employee: Employee, isFromToday = false): string {
  const { tables } = visit;
  const hasChangedToday = tables.formerWages.get(formerKey(visit, employee)) !== undefined;
  const hasHadOne =
    (!hasChangedToday && isHourly(presentWages(employee))) ||
    tables.formerWagesOf(employee.id).some(({ wages }) => isHourly(wages));
  return hasHadOne || isFromToday ? todayAt(visit) : BEGINNING;
}

/** The first day that a wage entered now can pay for: of a first one, the first unpaid day or that of the open period. */
export function wageHoldsFrom(visit: Visit, employee: Employee): string {
  const { tables, workspace } = visit;
  const start = startOfWage(visit, employee);
  if (start !== BEGINNING) return start;
  const unpaid = tables
    .timesheetsOf(employee.id)
    .filter(({ clockIn, isPaid }) => clockIn !== null && !isPaid)
    .map(({ date }) => date);
  return [periodAt(schedulesOf(tables, workspace.id), todayAt(visit)).startDate, ...unpaid].toSorted()[0]!;
}

/** Call it before wages change, so that earlier days keep their rate. */
export function keepFormerWages(visit: Visit, employee: Employee, next: Employee['wagesAndTimesheets']) {
  const { formerWages } = visit.tables;
  const id = formerKey(visit, employee);
  const until = startOfWage(visit, employee, next?.wages?.isFromToday);
  if (formerWages.get(id)) return void formerWages.change(id, { until });
  formerWages.add({ id, employeeId: employee.id, until, wages: presentWages(employee) });
}

/** To the minute, as the timesheet shows it, without the breaks that nobody pays for. */
export function paidSeconds({ clockIn, clockOut, breaks }: Timesheet) {
  const minutes = (moment: number) => Math.round(moment / MINUTE);
  if (clockIn === null || clockOut === null) return 0;
  const unpaid = breaks
    .filter(({ breakType }) => breakType.compensationType !== 'PAID')
    .map(({ duration, start, end }) =>
      duration === null ? (minutes(end ?? clockOut) - minutes(start)) * 60 : duration,
    );
  const whole = (minutes(clockOut) - minutes(clockIn)) * 60;
  return Math.max(0, whole - unpaid.reduce((sum, length) => sum + length, 0));
}

const overtimeRate = (wages: WageSettings) =>
  wages.overtimeRateType === 'MULTIPLIER'
    ? multiplyAmount(wages.hourlyRate, wages.overtimeMultiplier)
    : wages.overtimeHourlyRate;

/** How many seconds of each timesheet pay runs have paid as overtime. */
export const paidOvertimeOf = (tables: Tables, businessId: string): ReadonlyMap<string, number> =>
  new Map(
    tables
      .payRunsOf(businessId)
      .flatMap(({ payments }) => payments.flatMap(({ lines }) => lines))
      .flatMap(({ timesheetId, overtimeSeconds }) =>
        timesheetId && overtimeSeconds !== undefined ? [[timesheetId, overtimeSeconds]] : [],
      ),
  );

interface Question {
  tables: Tables;
  business: Business;
  until: string;
  paidOvertime: ReadonlyMap<string, number>;
}

/**
 * One line for each finished timesheet. Hours beyond the standard ones are overtime. Paid hours count first, even if
 * earlier days are entered afterwards, and stay what they were paid as.
 */
export function wageLines(
  employee: Employee,
  { tables, business, until, paidOvertime }: Question,
): PayLine[] {
  const isPaidByHour = employee.wagesAndTimesheets?.enabled;
  const places = placesOf(business.currencyCode);
  const standardWorked = new Map<string, number>();
  return tables
    .timesheetsOf(employee.id)
    .filter(({ clockOut, date }) => clockOut !== null && date <= until)
    .toSorted((a, b) => Number(b.isPaid) - Number(a.isPaid) || a.clockIn! - b.clockIn!)
    .flatMap((timesheet): PayLine[] => {
      const { id, date, locationId, isPaid } = timesheet;
      const wages = wagesOn(tables, employee, date);
      const seconds = paidSeconds(timesheet);
      let overtimeSeconds = 0;
      let amount = '0';
      if (wages) {
        // A change from daily to weekly overtime applies to the whole week.
        const spans = { DAILY: date, WEEKLY: `week of ${firstOfOvertimeWeek(business, date)}` };
        const before = standardWorked.get(spans[wages.overtimeCalculationType]) ?? 0;
        const standard =
          wages.overtimeCalculationType === 'DAILY'
            ? wages.standardDayInSeconds
            : wages.standardWeekInSeconds;
        if (wages.overtimeEnabled)
          overtimeSeconds =
            (isPaid ? paidOvertime.get(id) : undefined) ??
            Math.min(seconds, Math.max(0, before + seconds - standard));
        for (const span of Object.values(spans))
          standardWorked.set(span, (standardWorked.get(span) ?? 0) + seconds - overtimeSeconds);
        const pay = (length: number, rate: string) => divideAmount(multiplyAmount(rate, length), HOUR);
        amount = addAmounts(
          pay(seconds - overtimeSeconds, wages.hourlyRate),
          pay(overtimeSeconds, overtimeRate(wages)),
        );
      }
      // What was worked before wages were switched off is owed all the same.
      if (isPaid || (!isPaidByHour && !wages)) return [];
      const line: PayLine = {
        key: `hours-${id}`,
        type: 'WAGES',
        employeeId: employee.id,
        locationId,
        date,
        seconds,
        overtimeSeconds,
        amount: roundAmount(amount, places),
        kind: 'HOURS',
        name: '',
        timesheetId: id,
      };
      return [line];
    });
}
