// The ways to pay that an order offers, and lining payments up for it.
import { isPositive, readAmount, refusedOrder, sumOf } from '#sandbox/engines/prices/amounts.ts';
import type { IntendedPayment, Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import type { OrderPaymentMethodType } from '#src/checkout/wire.ts';
import { compareAmounts, subtractAmounts } from '#src/localisation/money/money.ts';
import { balanceOf } from './balance.ts';
import type { Counter } from './counter.ts';

export interface PaymentMethod {
  id: string;
  type: OrderPaymentMethodType;
  name: string;
  metadata: object | null;
}

/** What isn't here can't be lined up. */
export const paymentMethodsOf = (tables: Tables, { businessId }: Order): PaymentMethod[] =>
  tables
    .paymentTypesOf(businessId)
    .filter(({ deletedAt }) => !deletedAt)
    .toSorted((a, b) => a.sortingId - b.sortingId)
    .map(({ id, name, kind }) => ({ id, name, type: kind === 'cash' ? 'CASH' : 'OTHER', metadata: null }));

export interface WantedPayment {
  amount: unknown;
  paymentMethodType: OrderPaymentMethodType;
  paymentMethodId?: string | null;
  employeeId?: string | null;
  clearIntendedTransactions?: boolean | null;
}

export function methodFor(
  tables: Tables,
  order: Order,
  wanted: Omit<WantedPayment, 'amount'>,
): PaymentMethod {
  const method = paymentMethodsOf(tables, order).find(
    ({ id, type }) => type === wanted.paymentMethodType && id === (wanted.paymentMethodId ?? id),
  );
  if (!method) throw refusedOrder('PAYMENT_METHOD_UNAVAILABLE', 'This way to pay isn’t offered.');
  return method;
}

/** A method's new payment takes the place of its earlier one. Only cash may be more than is left: it gets change. */
export function lineUp(counter: Counter, order: Order, wanted: WantedPayment): Order {
  const { tables } = counter;
  const { id: paymentMethodId, type: paymentMethodType, name } = methodFor(tables, order, wanted);
  const amount = readAmount(wanted.amount, order.places);
  const isOther = (payment: IntendedPayment) =>
    payment.paymentMethodType !== paymentMethodType || payment.paymentMethodId !== paymentMethodId;
  const others = wanted.clearIntendedTransactions ? [] : order.intendedPayments.filter(isOther);
  const left = subtractAmounts(
    balanceOf(tables, order).due,
    sumOf(
      others.map((one) => one.amount),
      order.places,
    ),
  );

  if (!isPositive(amount)) throw refusedOrder('INVALID_AMOUNT', 'A payment is more than nothing.');
  if (!isPositive(left) || (paymentMethodType !== 'CASH' && compareAmounts(amount, left) > 0))
    throw refusedOrder('INVALID_AMOUNT', 'That is more than is left to pay.');
  const payment = {
    id: tables.orderParts.newId(order.businessId),
    amount,
    description: name,
    employeeId: wanted.employeeId ?? counter.employeeId,
    paymentMethodType,
    paymentMethodId,
  };
  return { ...order, intendedPayments: [...others, payment] };
}
