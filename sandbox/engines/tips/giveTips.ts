import { isPositive, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Order, Tip } from '#sandbox/model/orders.ts';
import { tippedItemsOf } from '#src/checkout/shared/tipAmounts.ts';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';
import type { Author } from '#sandbox/world/author.ts';

type Share = Pick<Tip, 'amount' | 'employeeId' | 'isChosen'>;

/** Replaces the tips that were given at the counter before. */
export function withTips({ tables }: Author, order: Order, shares: readonly Share[]): Order {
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
export function shareTip(author: Author, order: Order, amount: string): Share[] {
  const chosen = order.tips.filter(({ isChosen }) => isChosen);
  if (chosen.length)
    return shareOut(
      amount,
      chosen.map((tip) => tip.amount),
      order.places,
    ).map((share, index) => ({ ...chosen[index]!, amount: share }));
  const byPerson = [...Map.groupBy(tippedItemsOf(priceCart(order).items), ({ employeeId }) => employeeId)];
  if (!byPerson.length) return [{ amount, employeeId: author.employeeId }];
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
export function withTipsSharedAnew(author: Author, order: Order): Order {
  const given = order.tips.filter(({ channel }) => channel === 'SALE');
  if (!given.length) return order;
  const sum = sumOf(
    given.map(({ amount }) => amount),
    order.places,
  );
  return { ...withTips(author, order, shareTip(author, order, sum)), tipRequest: order.tipRequest };
}
