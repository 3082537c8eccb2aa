// What the product says that people have earned, got, and can still get.
import { owedFor } from '#sandbox/engines/wages/owed.ts';
import { soldLines } from '#sandbox/engines/wages/payLines.ts';
import { periodAfter, schedulesOf } from '#sandbox/engines/wages/payPeriods.ts';
import { paidOvertimeOf, wageLines } from '#sandbox/engines/wages/wageLines.ts';
import { keepWallets } from '#sandbox/engines/wallets/keepWallets.ts';
import { add, cents, sumOf, tally } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { writerOf } from '#sandbox/world/author.ts';

interface OfferedAmount {
  isPaid: boolean;
  lines: { id: string; date: string; amount: string }[];
  adjustments: { id: string; amount: string; carriedFrom: string | null }[];
}

export type Earnings = ReturnType<typeof earningsOf>;

export function earningsOf({ world, tables, known: { firstDay }, today, graphql }: Salon) {
  const business = tables.businesses.need(SALON);
  const isSince = ({ date }: { date: string }) => date >= firstDay;
  const payments = () => tables.payRunsOf(SALON).flatMap((run) => run.payments);

  return {
    isSince,
    payments,
    /** Commissions and tips, as they are worked out now. */
    soldLines() {
      keepWallets(writerOf(world), business);
      return soldLines({ tables, business }, { startDate: firstDay, endDate: today() });
    },
    /** Wages, as they were paid or are worked out now. */
    hourLines: () => [
      ...payments()
        .flatMap(({ lines }) => lines)
        .filter(({ kind, amount }) => kind === 'HOURS' && Number(amount)),
      ...tables
        .employeesOf(SALON)
        .flatMap((one) =>
          wageLines(one, { tables, business, until: today(), paidOvertime: paidOvertimeOf(tables, SALON) }),
        ),
    ],
    /** What each is offered by any pay run that somebody can open, and by the next one. */
    async offered() {
      // Several pay runs may offer the same.
      const offers = new Map<string, readonly [employeeId: string, amount: number]>();
      const offer = (employeeId: string, key: string, amount: string) =>
        offers.set(`${employeeId} ${key}`, [employeeId, cents(amount)]);
      // What is left of an earlier period is offered with later ones, too, until one of them pays it.
      const isOwn = (one: { id: string; carriedFrom?: string | null }) =>
        !one.carriedFrom || tables.payAdjustments.get(one.id) !== undefined;

      const { payPeriods } = await graphql('{ payPeriods { startDate endDate } }');
      for (const { startDate } of payPeriods) {
        const { payRunItems } = await graphql(`{ payRunItems(input: { periodId: "${startDate}" }) {
          employeeId amounts { isPaid lines { id date amount } adjustments { id amount carriedFrom } } } }`);
        for (const { employeeId, amounts } of payRunItems)
          for (const { isPaid, lines, adjustments } of amounts as OfferedAmount[]) {
            if (isPaid) continue;
            for (const { id, amount } of lines.filter(isSince)) offer(employeeId, id, amount);
            for (const { id, amount } of adjustments.filter(isOwn)) offer(employeeId, id, amount);
          }
      }
      const period = periodAfter(schedulesOf(tables, SALON), payPeriods[0]);
      for (const { employeeId, pay } of owedFor({ tables, business, period }))
        for (const { payRun, lines, adjustments } of pay) {
          if (payRun) continue;
          for (const { key, amount } of lines.filter(isSince)) offer(employeeId, key, amount);
          for (const { id, amount } of adjustments.filter(isOwn)) offer(employeeId, id, amount);
        }
      return tally(offers.values());
    },
    paidOut() {
      const paid = new Map<string, number>();
      for (const { employeeId, paymentMethod, lines, adjustments } of payments())
        if (paymentMethod) add(paid, employeeId, sumOf([...lines.filter(isSince), ...adjustments]));
      // Whoever leaves can't open their wallet any more: what is in it goes back, and is owed again.
      for (const { sourceId, walletId, amount } of tables.walletEntries.all())
        if (sourceId.startsWith('departure-') && !walletId.startsWith('location'))
          add(paid, sourceId.split('-')[1]!, cents(amount));
      return paid;
    },
  };
}
