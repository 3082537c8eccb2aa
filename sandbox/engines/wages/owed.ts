// Who is owed what for a period, and what they have got.
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { ledgerOf } from '#sandbox/engines/loyalty/ledger.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { dayOnClock } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { COMPENSATION_TYPES, type CompensationType } from '#src/team/wire.ts';
import type { PayAdjustment, PayLine, PayRun, PayRunPayment } from '#sandbox/model/payRuns.ts';
import { earnedLines } from './payLines.ts';
import { lastPeriods, type PayPeriod, periodAfter, periodAt, schedulesOf } from './payPeriods.ts';
import { firstWageAt } from './wageLines.ts';

/** One kind of a person's pay at one location. */
export interface Pay {
  type: CompensationType;
  lines: PayLine[];
  adjustments: PayAdjustment[];
  total: string;
  /** Set once it has been paid or carried over to the next period. */
  payRun: PayRun | undefined;
}

export interface Owed {
  employeeId: string;
  locationId: string;
  pay: Pay[];
}

type Person = Pick<Owed, 'employeeId' | 'locationId'>;

const unitOf = ({ employeeId, locationId }: Person, type: CompensationType, periodId: string) =>
  [periodId, locationId, employeeId, type].join(' ');

/** Hours that were worth nothing were worked without a wage: a first one pays for them later. */
export const isSettled = ({ kind, amount }: PayLine) => kind !== 'HOURS' || Number(amount) !== 0;

/** The pay that has been settled, by period, location, person and kind. */
function endingsOf(tables: Tables, businessId: string) {
  const units = new Map<string, { payRun: PayRun; payment: PayRunPayment }>();
  const dayOf = dayOnClock(tables.businesses.need(businessId));
  const schedules = schedulesOf(tables, businessId);
  const wagesPaidAt = new Map<string, string>();
  const keys = new Set<string>();
  const unpaidHours = new Set<string>();
  for (const payRun of tables.payRunsOf(businessId)) {
    const place = `${payRun.periodId} ${payRun.locationId}`;
    // Before the period ends, only single people are paid, such as those who leave.
    const isOver = periodAt(schedules, payRun.periodId).endDate < dayOf(payRun.createdAt);
    if (isOver && !wagesPaidAt.has(place) && payRun.payments.some(({ types }) => types.includes('WAGES')))
      wagesPaidAt.set(place, payRun.createdAt);
    for (const payment of payRun.payments) {
      const person = { employeeId: payment.employeeId, locationId: payRun.locationId };
      for (const type of payment.types) units.set(unitOf(person, type, payRun.periodId), { payRun, payment });
      for (const line of payment.lines) (isSettled(line) ? keys : unpaidHours).add(line.key);
    }
  }
  for (const { lineKeys = [] } of tables.payAdjustmentsOf(businessId))
    for (const key of lineKeys) keys.add(key);
  const isDone = (line: PayLine) => keys.has(line.key) || (unpaidHours.has(line.key) && !isSettled(line));
  /** The others were paid before this person had a wage: nobody would look for their hours in that period. */
  function wasPaidBeforeWage({ kind, employeeId, locationId }: PayLine, periodId: string) {
    const paidAt = kind === 'HOURS' ? wagesPaidAt.get(`${periodId} ${locationId}`) : undefined;
    return paidAt !== undefined && paidAt < (firstWageAt(tables, employeeId) ?? '');
  }
  return { units, isDone, wasPaidBeforeWage };
}

/** Whether something has been paid, and whether its person has had the pay of its period. */
export function settledIn(tables: Tables, businessId: string) {
  const schedules = schedulesOf(tables, businessId);
  const { units, isDone } = endingsOf(tables, businessId);
  const hasEnded = (line: PayLine) =>
    units.has(unitOf(line, line.type, periodAt(schedules, line.date).startDate));
  return { isDone, hasEnded };
}

/** The next one that hasn't ended for them: later periods may be paid before earlier ones. */
export function openPeriodAfter(
  tables: Tables,
  businessId: string,
  period: PayPeriod,
  { type, ...person }: Person & { type: CompensationType },
): PayPeriod {
  const schedules = schedulesOf(tables, businessId);
  const { units } = endingsOf(tables, businessId);
  let next = periodAfter(schedules, period);
  while (units.has(unitOf(person, type, next.startDate))) next = periodAfter(schedules, next);
  return next;
}

interface Question {
  tables: Tables;
  business: Business;
  period: PayPeriod;
  employeeId?: string;
}

/**
 * What is left of earlier periods that stayed open for somebody while others were paid. Perhaps nobody returns to
 * them, so it counts in later periods, too, until one of them ends.
 */
function leftFromBefore({ tables, business, period, employeeId }: Question): PayAdjustment[] {
  const open = tables.payRunsOf(business.id).flatMap(({ leftOpen = [], ...payRun }) =>
    payRun.periodId < period.startDate
      ? leftOpen
          .filter((id) => !employeeId || id === employeeId)
          .map((id) => ({
            ...payRun,
            employeeId: id,
            key: [payRun.periodId, payRun.locationId, id].join(' '),
          }))
      : [],
  );
  const schedules = schedulesOf(tables, business.id);
  return [...new Map(open.map((one) => [one.key, one])).values()].flatMap(
    ({ key, periodId, locationId, employeeId: id, createdAt }) =>
      owedWithin({ tables, business, period: periodAt(schedules, periodId), employeeId: id })
        .filter((owed) => owed.locationId === locationId)
        .flatMap(({ pay }) => pay.filter(({ payRun, total }) => !payRun && Number(total)))
        .map(({ type, total }) => ({
          id: `${key} ${type}`,
          businessId: business.id,
          employeeId: id,
          locationId,
          periodId: period.startDate,
          type,
          amount: total,
          note: '',
          createdAt,
          createdById: null,
          carriedFrom: periodId,
        })),
  );
}

export const owedFor = (question: Question): Owed[] => owedWithin(question, leftFromBefore(question));

/**
 * Everything belongs to the period of its day. If that has been paid already, as with a timesheet entered late, it
 * belongs to the next open period. So nothing is paid twice, and nothing is forgotten.
 */
export function owedWithin(
  { tables, business, period, employeeId }: Question,
  fromBefore: readonly PayAdjustment[] = [],
): Owed[] {
  const schedules = schedulesOf(tables, business.id);
  const { units, isDone, wasPaidBeforeWage } = endingsOf(tables, business.id);
  const hasEnded = (line: PayLine, periodId: string) =>
    units.has(unitOf(line, line.type, periodId)) || wasPaidBeforeWage(line, periodId);
  const places = placesOf(business.currencyCode);
  const [, before] = lastPeriods(schedules, period.startDate, 2);
  // Sales count on the day on which they are made: only the last period can have gone on after its end.
  const span = { startDate: units.size ? before!.startDate : period.startDate, endDate: period.endDate };

  const periods = new Map<string, PayPeriod>();
  function periodOf(line: PayLine) {
    let own = periods.get(line.date) ?? periodAt(schedules, line.date);
    periods.set(line.date, own);
    while (own.startDate < period.endDate && hasEnded(line, own.startDate)) own = periodAfter(schedules, own);
    return own.startDate;
  }

  const owed = new Map<string, Owed>();
  function payOf(person: Person, type: CompensationType): Pay {
    const key = `${person.employeeId}-${person.locationId}`;
    const { employeeId: id, locationId } = person;
    const entry = owed.get(key) ?? {
      employeeId: id,
      locationId,
      pay: COMPENSATION_TYPES.map((one): Pay => {
        const ended = units.get(unitOf(person, one, period.startDate));
        return {
          type: one,
          lines: ended?.payment.lines.filter((line) => line.type === one) ?? [],
          adjustments: ended?.payment.adjustments.filter((line) => line.type === one) ?? [],
          total: '0',
          payRun: ended?.payRun,
        };
      }),
    };
    owed.set(key, entry);
    return entry.pay.find((pay) => pay.type === type)!;
  }

  for (const line of earnedLines({ tables, business, employeeId }, span))
    if (!isDone(line) && periodOf(line) === period.startDate) payOf(line, line.type).lines.push(line);
  for (const adjustment of [...fromBefore, ...tables.payAdjustmentsOf(business.id)]) {
    // The pay periods may have been changed since the adjustment was made.
    const isInPeriod = adjustment.periodId >= period.startDate && adjustment.periodId <= period.endDate;
    if (!isInPeriod || (employeeId && adjustment.employeeId !== employeeId)) continue;
    const pay = payOf(adjustment, adjustment.type);
    if (!pay.payRun) pay.adjustments.push(adjustment);
  }
  for (const { payRun, payment } of units.values())
    if (payRun.periodId === period.startDate && (!employeeId || payment.employeeId === employeeId))
      payOf({ employeeId: payment.employeeId, locationId: payRun.locationId }, 'WAGES');

  for (const { pay } of owed.values())
    for (const one of pay) {
      one.lines.sort((a, b) => (a.date < b.date ? -1 : Number(a.date > b.date)));
      one.total = sumOf(
        [...one.lines, ...one.adjustments].map(({ amount }) => amount),
        places,
      );
    }
  return [...owed.values()];
}

/** With everything that cards have earned until now: what has gone into somebody's own wallet isn't owed. */
export function owedNow(
  { world, tables, workspace: business }: Visit,
  question: Pick<Question, 'period' | 'employeeId'>,
): Owed[] {
  keepWallets(ledgerOf(world), business);
  return owedFor({ tables, business, ...question });
}
