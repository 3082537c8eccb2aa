/*
 * Ends a pay period at one location: checks the sent payments against what is owed at this moment,
 * records the pay run, sends the money and carries debts into the next period. Each person’s
 * unpaid compensation is first merged into one payment, which feeds both the checks and the
 * record. Refusals for changed amounts come before anything is written. After that the order
 * matters: the payments get their ids before the money is sent, then timesheets are marked as
 * paid, and carried debts follow last.
 */
import { changeTimesheet } from '#sandbox/engines/work/changeTimesheet.ts';
import type { SendersProof } from '#sandbox/engines/wallets/authoriseSending.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { type CompensationType, PAY_RUN_ERRORS } from '#src/team/wire.ts';
import type { PayRun, PayRunPayment } from '#sandbox/model/payRuns.ts';
import { isSettled, owedNow, type Owed } from '#sandbox/engines/wages/owed.ts';
import { readPayMethod, setPayMethod } from '#sandbox/engines/wages/payMethods.ts';
import { periodAfter, type PayPeriod, schedulesOf } from '#sandbox/engines/wages/payPeriods.ts';
import { demandMoney, sendPay } from './transfers.ts';

/**
 * The amount is what the sender has seen. It is compared with what is owed and isn’t itself
 * recorded.
 */
export interface SentPayment {
  employeeId: string;
  amount: string;
  paymentMethod: string;
  setDefault?: boolean | null;
}

interface Ending {
  period: PayPeriod;
  locationId: string;
  types: CompensationType[];
  payments: readonly SentPayment[];
  proof: SendersProof;
}

/**
 * Ends the period for everybody who is paid. Somebody who owes the business money carries that over to the next
 * period, but not before this one is over: until then they may still earn more than that.
 */
export function finalizePayRun(visit: Visit, { period, locationId, types, payments, proof }: Ending) {
  const { tables, workspace } = visit;
  const places = placesOf(workspace.currencyCode);
  const owed = owedNow(visit, { period })
    .filter((one) => one.locationId === locationId)
    .map((one) => open(one, types, places));

  const paid = payments.map(({ employeeId, amount, paymentMethod }): PayRunPayment => {
    const due = owed.find((one) => one.employeeId === employeeId);
    // One mismatch stops the whole run. If 120.00 was sent and another sale has made it 135.00 by
    // now, nobody is paid.
    if (!due || compareAmounts(due.amount, 0) <= 0 || compareAmounts(due.amount, amount) !== 0)
      throw new Refusal(409, PAY_RUN_ERRORS.CHANGED);
    return { ...due, paymentMethod: readPayMethod(tables, employeeId, paymentMethod) };
  });
  // Someone listed twice passes the check above both times, because each entry is compared with
  // the same debt, and would be paid twice.
  if (new Set(paid.map(({ employeeId }) => employeeId)).size < paid.length)
    throw new Refusal(409, PAY_RUN_ERRORS.CHANGED);
  const belowZero = owed.filter(({ amount }) => compareAmounts(amount, 0) < 0);
  // With payments in the run, debts wait until the day after endDate. Without any, they are
  // carried over at once, and a run that has neither is refused.
  const staysOpen = paid.length > 0 && period.endDate >= todayAt(visit);
  const leftOver = staysOpen ? [] : belowZero;
  if (!paid.length && !leftOver.length) throw new Refusal(409, PAY_RUN_ERRORS.CHANGED);

  // Comes before the first write below, so if it throws, no pay method or pay run has changed.
  demandMoney(visit, locationId, { payments: paid, proof });

  for (const { employeeId, paymentMethod, setDefault } of payments)
    if (setDefault) setPayMethod(tables, employeeId, readPayMethod(tables, employeeId, paymentMethod));
  const isLeftOut = ({ employeeId, amount }: PayRunPayment) =>
    compareAmounts(amount, 0) > 0 && !paid.some((one) => one.employeeId === employeeId);
  const payRun = endPeriod(visit, period, {
    locationId,
    payments: [...paid, ...leftOver],
    leftOut: owed.filter(isLeftOut).map((one) => ({ employeeId: one.employeeId, types: earnedTypes(one) })),
  });
  for (const payment of leftOver) carryOver(visit, payment, period, locationId);
  return payRun;
}

const earnedTypes = ({ types, lines, adjustments }: PayRunPayment) =>
  types.filter((type) => [...lines.filter(isSettled), ...adjustments].some((one) => one.type === type));

function endPeriod(
  visit: Visit,
  period: PayPeriod,
  ending: Pick<PayRun, 'locationId' | 'payments' | 'leftOut'>,
): PayRun {
  const { world, tables, workspace, employee } = visit;
  // The payments with new ids have to stand after the spread, which would otherwise put back the
  // ones whose id is empty.
  const payRun = tables.payRuns.add({
    ...ending,
    id: tables.payRuns.newId(workspace.id),
    businessId: workspace.id,
    periodId: period.startDate,
    endDate: period.endDate,
    createdAt: world.clock.now().toString(),
    createdById: employee.id,
    payments: ending.payments.map((payment) => ({ ...payment, id: tables.payRuns.newId(workspace.id) })),
  });
  sendPay(visit, payRun);
  for (const { timesheetId } of payRun.payments.flatMap(({ lines }) => lines).filter(isSettled)) {
    const timesheet = tables.timesheets.get(timesheetId);
    if (timesheet)
      changeTimesheet(
        world,
        timesheet,
        { kind: 'TIMESHEET_PAID_OUT', at: world.clock.milliseconds, employeeId: employee.id },
        { isPaid: true },
      );
  }
  return payRun;
}

/** What is still to be paid of these kinds. */
function open({ employeeId, pay }: Owed, types: readonly CompensationType[], places: number): PayRunPayment {
  // Types that a pay run already covers are left out, so tips can still be paid after wages in the
  // same period.
  const due = pay.filter(({ type, payRun }) => types.includes(type) && !payRun);
  // The empty id is replaced in endPeriod. On debts the method stays null, which later marks them
  // as carried over.
  return {
    id: '',
    employeeId,
    paymentMethod: null,
    types: due.map(({ type }) => type),
    amount: sumOf(
      due.map(({ total }) => total),
      places,
    ),
    lines: due.flatMap(({ lines }) => lines),
    adjustments: due.flatMap(({ adjustments }) => adjustments),
  };
}

function carryOver(
  { tables, workspace, world }: Visit,
  { employeeId, types, lines, adjustments }: PayRunPayment,
  period: PayPeriod,
  locationId: string,
) {
  // One adjustment for each type keeps them apart in the next period: wages of −30.00 and tips of
  // 10.00 become two entries, which together make the −20.00 owed.
  for (const type of types) {
    const amount = sumOf(
      [...lines, ...adjustments].filter((one) => one.type === type).map((one) => one.amount),
      placesOf(workspace.currencyCode),
    );
    if (!Number(amount)) continue;
    tables.payAdjustments.add({
      id: tables.payAdjustments.newId(workspace.id),
      businessId: workspace.id,
      employeeId,
      locationId,
      periodId: periodAfter(schedulesOf(tables, workspace.id), period).startDate,
      type,
      amount,
      note: '',
      createdAt: world.clock.now().toString(),
      createdById: null,
      carriedFrom: period.startDate,
    });
  }
}
