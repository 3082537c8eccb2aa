/*
 * Sums up the money that a refund moved, working from the records it added and not from what was
 * asked for. Payments on the refund's own sale are totalled per payment method, and those on other
 * sales become one cash figure. The same facts are also given as short texts in moves, so that two
 * runs can be compared.
 */
import { methodIdOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { isPositive, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { Payment } from '#sandbox/model/orders.ts';
import type { Moved } from '#sandbox/world/rehearse.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addedTo } from '#sandbox/world/traces.ts';
import { subtractAmounts } from '#src/localisation/money/money.ts';

/** What a refund has paid out, and what the sales of ended packages and memberships have paid out with it. */
export function paidOutBy(tables: Tables, { traces }: Moved, places: number) {
  // Takes the first added sale as the refund. If none was added, no payment counts as its own and
  // all fall under others.
  const [made] = addedTo(tables.sales, traces);
  // Splits the added payments in two: on the refund's sale, then on other sales. Payments without
  // a sale are in neither.
  const [own = [], others = []] = [true, false].map((isOwn) =>
    addedTo(tables.payments, traces).filter(({ saleId }) => saleId && (saleId === made?.id) === isOwn),
  );
  // Money paid out is stored as a negative amount, so it is subtracted from zero: -12.50 and -2.50
  // total 15.00.
  const total = (payments: readonly Payment[]) =>
    sumOf(
      payments.map(({ amount }) => subtractAmounts(0, amount)),
      places,
    );
  const shares = [...Map.groupBy(own, methodIdOf)].map(([paymentMethodId, payments]) => ({
    paymentMethodId,
    amount: total(payments),
  }));
  const cash = total(others);
  return {
    shares,
    cash: isPositive(cash) ? cash : null,
    moves: [
      ...shares.map(({ paymentMethodId, amount }) => `${paymentMethodId} ${amount}`),
      ...(isPositive(cash) ? [`cash ${cash}`] : []),
    ],
  };
}
