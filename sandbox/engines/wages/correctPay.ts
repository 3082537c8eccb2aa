// What pay runs have paid for a sale that turns out to be somebody else's work.
import { settleSale } from '#sandbox/engines/wallets/cardMoney.ts';
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { familyOf } from '#sandbox/engines/sales/refundable.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { dayOnClock, todayAt } from '#sandbox/world/wallClock.ts';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { addToNextPay } from './addToNextPay.ts';
import type { PayLine } from '#sandbox/model/payRuns.ts';
import { settledIn } from './owed.ts';
import { soldLines } from './payLines.ts';
import { writerOf } from '#sandbox/world/author.ts';

/**
 * Gives sold work to others. Those who were paid for it return that with their next pay run, in which the others get
 * what it earns them.
 */
export function correctPay(visit: Visit, sale: Sale, employeeIds: readonly string[], reassign: () => void) {
  const { world, tables, workspace: business } = visit;
  const span = { startDate: dayOnClock(business)(sale.createdAt), endDate: todayAt(visit) };
  const linesNow = () =>
    employeeIds.flatMap((employeeId) => soldLines({ tables, business, employeeId }, span));
  const { isDone, hasEnded } = settledIn(tables, business.id);
  const ofSale = new Set(familyOf(tables, sale).map(({ id }) => id));
  const partOf = ({ type, saleId, date }: PayLine) => `${type} ${saleId} ${date}`;

  const before = linesNow().filter(isDone);
  const paidParts = new Set(before.filter(({ saleId }) => ofSale.has(saleId!)).map(partOf));
  const settle = () => {
    for (const one of familyOf(tables, sale)) settleSale(writerOf(world), one);
  };
  // First as it was until now, so that earlier days stay as they were.
  settle();
  reassign();
  settle();
  const after = linesNow().filter(
    (line) => isDone(line) || (ofSale.has(line.saleId!) && (paidParts.has(partOf(line)) || hasEnded(line))),
  );

  const moved = [
    ...before.map((line) => ({ ...line, amount: multiplyAmount(line.amount, -1), isNew: false })),
    ...after.map((line) => ({ ...line, isNew: !isDone(line) })),
  ];
  const byUnit = Map.groupBy(moved, (line) => [line.employeeId, line.locationId, line.type].join(' '));
  for (const [first, ...others] of byUnit.values()) {
    const { employeeId, locationId, type } = first!;
    const lines = [first!, ...others];
    const amount = sumOf(
      lines.map((line) => line.amount),
      sale.places,
    );
    const lineKeys = lines.filter(({ isNew }) => isNew).map(({ key }) => key);
    if (!Number(amount) && !lineKeys.length) continue;
    addToNextPay(world, business, {
      employeeId,
      locationId,
      type,
      amount,
      note: visit.words.say('Correction of sale $1', sale.receiptNumber),
      lineKeys,
    });
  }
}
