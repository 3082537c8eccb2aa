import { type Counter, counterFor, saveCart, saveOrder } from '#sandbox/engines/orders/counter.ts';
import { TERMINAL_TAKES } from '#sandbox/engines/payments/charges.ts';
import { isPositive, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Order, Tip } from '#sandbox/model/orders.ts';
import { percentOf, tippedItemsOf } from '#src/checkout/shared/tipAmounts.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import { tipBaseOf, tipSettingsAt } from './tipSettings.ts';

type Share = Pick<Tip, 'amount' | 'employeeId' | 'isChosen'>;

/** Replaces the tips that were given at the counter before. */
export function withTips({ tables }: Counter, order: Order, shares: readonly Share[]): Order {
  const given = shares
    .filter(({ amount }) => isPositive(amount))
    .map((share): Tip => ({ ...share, id: tables.orderParts.newId(order.businessId), channel: 'SALE' }));
  const others = order.tips.filter(({ channel }) => channel !== 'SALE');
  return { ...order, tips: [...others, ...given], tipRequest: undefined };
}

/**
 * A split that somebody has chosen stays. Otherwise the tip is shared by those who did the services or, without
 * services, by those who sold the rest.
 */
export function shareTip(counter: Counter, order: Order, amount: string): Share[] {
  const chosen = order.tips.filter(({ isChosen }) => isChosen);
  if (chosen.length)
    return shareOut(
      amount,
      chosen.map((tip) => tip.amount),
      order.places,
    ).map((share, index) => ({ ...chosen[index]!, amount: share }));
  const byPerson = [...Map.groupBy(tippedItemsOf(priceCart(order).items), ({ employeeId }) => employeeId)];
  if (!byPerson.length) return [{ amount, employeeId: counter.employeeId }];
  const weights = byPerson.map(([, done]) =>
    sumOf(
      done.map(({ basePrice, quantity }) => multiplyAmount(basePrice, quantity)),
      order.places,
    ),
  );
  return shareOut(amount, weights, order.places).map((share, index) => ({
    amount: share,
    employeeId: byPerson[index]![0],
  }));
}

/** Call it when somebody else has done the work. The total stays, and so does a split that somebody has chosen. */
export function withTipsSharedAnew(counter: Counter, order: Order): Order {
  const given = order.tips.filter(({ channel }) => channel === 'SALE');
  if (!given.length) return order;
  const sum = sumOf(
    given.map(({ amount }) => amount),
    order.places,
  );
  return { ...withTips(counter, order, shareTip(counter, order, sum)), tipRequest: order.tipRequest };
}

/** The client at the terminal takes the middle percentage, or none where the terminal is set to decline. */
export function askOnTerminal(counter: Counter, order: Order, terminalId: string): Order {
  const { tables, outside, employeeId } = counter;
  const tipRequest = { id: tables.orderParts.newId(order.businessId), terminalId };
  const answer = outside?.world.outside.terminal;
  if (outside && answer !== 'silent')
    outside.world.clock.after(TERMINAL_TAKES, () => {
      const later = counterFor(outside, order.businessId, employeeId);
      const asked = later.tables === tables && tables.orders.need(order.id);
      if (asked && asked.tipRequest?.id === tipRequest.id) takeAnswer(later, asked, answer !== 'decline');
    });
  return saveOrder(counter, { ...order, tipRequest, intendedPayments: [] });
}

function takeAnswer(counter: Counter, order: Order, isTipping: boolean) {
  const { tables } = counter;
  const hasMovedOn =
    order.status === 'CANCELLED' ||
    order.saleId ||
    order.intendedPayments.length > 0 ||
    tables.paymentsOfOrder(order.id).some(({ status }) => status !== 'FAILED' && status !== 'CANCELLED');
  if (hasMovedOn) return void saveOrder(counter, { ...order, tipRequest: undefined });
  const settings = tipSettingsAt(tables, order);
  const middle = settings.percentageValues[Math.floor(settings.percentageValues.length / 2)] ?? 0;
  const amount = percentOf(Number(tipBaseOf(settings, order)), isTipping ? middle : 0, order.places);
  saveCart(counter, withTips(counter, order, shareTip(counter, order, roundAmount(amount, order.places))));
}
