// Who is owed what for a period, and what they have got.
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { COMPENSATION_TYPES, type CompensationType } from '#src/team/wire.ts';
import type { PayAdjustment, PayLine, PayRun, PayRunPayment } from '#sandbox/model/payRuns.ts';
import { earnedLines } from './payLines.ts';
import { type PayPeriod, periodAt, schedulesOf } from './payPeriods.ts';
import { writerOf } from '#sandbox/world/author.ts';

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
  const payRuns = tables.payRunsOf(businessId);
  const units = new Map<string, { payRun: PayRun; payment: PayRunPayment }>();
  const keys = new Set<string>();
  const unpaidHours = new Set<string>();
  for (const payRun of payRuns)
    for (const payment of payRun.payments) {
      const person = { employeeId: payment.employeeId, locationId: payRun.locationId };
      for (const type of payment.types) units.set(unitOf(person, type, payRun.periodId), { payRun, payment });
      for (const line of payment.lines) (isSettled(line) ? keys : unpaidHours).add(line.key);
      for (const { id } of payment.adjustments) keys.add(id);
    }
  for (const { lineKeys = [] } of tables.payAdjustmentsOf(businessId))
    for (const key of lineKeys) keys.add(key);
  const isDone = (line: PayLine) => keys.has(line.key) || (unpaidHours.has(line.key) && !isSettled(line));

  const runsOf = Map.groupBy(payRuns, ({ periodId }) => periodId);
  /**
   * Others were paid, and nothing was due to this person yet, or they were paid as well: nobody would look there for
   * what has come since. Who works alone at a location is passed when the others are paid elsewhere.
   */
  function wasPassed(person: Person, type: CompensationType, periodId: string) {
    if (units.has(unitOf(person, type, periodId))) return true;
    const runs = runsOf.get(periodId) ?? [];
    const here = runs.filter(({ locationId }) => locationId === person.locationId);
    return (here.length ? here : runs).some(
      ({ payments, leftOut }) =>
        payments.some(({ types }) => types.includes(type)) &&
        leftOut?.every((one) => one.employeeId !== person.employeeId || !one.types.includes(type)),
    );
  }
  return { units, isDone, isPaid: ({ id }: PayAdjustment) => keys.has(id), wasPassed };
}

/** Whether something has been paid, and whether its person has had the pay of its period. */
export function settledIn(tables: Tables, businessId: string) {
  const schedules = schedulesOf(tables, businessId);
  const { units, isDone } = endingsOf(tables, businessId);
  const hasEnded = (line: PayLine) =>
    units.has(unitOf(line, line.type, periodAt(schedules, line.date).startDate));
  return { isDone, hasEnded };
}

interface Question {
  tables: Tables;
  business: Business;
  period: PayPeriod;
  employeeId?: string;
}

/**
 * Everything belongs to the period of its day. What comes after others were paid for that, such as the work of a
 * Saturday or a timesheet entered late, is offered in each later period, too, until one of them pays it.
 */
export function owedFor({ tables, business, period, employeeId }: Question): Owed[] {
  const schedules = schedulesOf(tables, business.id);
  const { units, isDone, isPaid, wasPassed } = endingsOf(tables, business.id);
  const places = placesOf(business.currencyCode);

  const starts = new Map<string, string>();
  function isOffered(person: Person, type: CompensationType, date: string) {
    if (units.has(unitOf(person, type, period.startDate))) return false;
    const own = starts.get(date) ?? periodAt(schedules, date).startDate;
    starts.set(date, own);
    return own === period.startDate || (own < period.startDate && wasPassed(person, type, own));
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

  const firstPaid = tables.payRunsOf(business.id).map(({ periodId }) => periodId);
  const span = { startDate: [period.startDate, ...firstPaid].toSorted()[0]!, endDate: period.endDate };
  for (const line of earnedLines({ tables, business, employeeId }, span))
    if (!isDone(line) && isOffered(line, line.type, line.date)) payOf(line, line.type).lines.push(line);
  for (const adjustment of tables.payAdjustmentsOf(business.id)) {
    const { type, periodId } = adjustment;
    if (employeeId && adjustment.employeeId !== employeeId) continue;
    if (!isPaid(adjustment) && isOffered(adjustment, type, periodId))
      payOf(adjustment, type).adjustments.push(adjustment);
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
  keepWallets(writerOf(world), business);
  return owedFor({ tables, business, ...question });
}
