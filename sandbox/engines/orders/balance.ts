import { isPositive, smallerOf, sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Cart, Deposit, IntendedPayment, Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { roundAmount, subtractAmounts } from '#src/localisation/money/money.ts';

export const appointmentIdsOf = ({ items }: Cart) => [
  ...new Set(items.flatMap(({ booked }) => booked?.appointmentId ?? [])),
];

/** The deposits that are still there for these appointments, or that went into this sale. */
export const depositsFor = (
  tables: Tables,
  appointmentIds: readonly string[],
  saleId: string | null = null,
) =>
  appointmentIds
    .flatMap((id) => tables.depositsOf(id))
    .filter(({ refundedAt, used }) => (saleId ? used?.saleId === saleId : !refundedAt && !used));

interface Covered {
  deposits?: readonly Deposit[];
  taken?: readonly IntendedPayment[];
  intended?: readonly IntendedPayment[];
}

/** The prices of a cart, and what is left to pay after the money that has already been received. */
export function balanceOfCart(cart: Cart, { deposits = [], taken = [], intended = [] }: Covered) {
  const { places } = cart;
  const less = (from: string, amount: string) => roundAmount(subtractAmounts(from, amount), places);
  const sum = (parts: readonly { amount: string }[]) =>
    sumOf(
      parts.map(({ amount }) => amount),
      places,
    );
  const prices = priceCart(cart);
  const owed = sumOf([prices.total, prices.totalTips], places);
  // A client may pay a deposit by its link after the counter has taken money.
  const open = less(owed, sum(taken));
  const depositsUsed = smallerOf(sum(deposits), isPositive(open) ? open : sum([]));
  const due = less(open, depositsUsed);
  return {
    ...prices,
    deposits,
    depositsUsed,
    overpaidDeposit: less(sum(deposits), depositsUsed),
    /** Before planned payments. */
    due,
    /** After planned payments. A negative amount is the change. */
    leftToPay: less(due, sum(intended)),
  };
}

export type Balance = ReturnType<typeof balanceOfCart>;

export const balanceOf = (tables: Tables, order: Order): Balance =>
  balanceOfCart(order, {
    deposits: depositsFor(tables, order.feeForId ? [order.feeForId] : appointmentIdsOf(order), order.saleId),
    taken: tables
      .paymentsOfOrder(order.id)
      .filter(({ status, isDeposit }) => status === 'COMPLETED' && !isDeposit),
    intended: order.intendedPayments,
  });
