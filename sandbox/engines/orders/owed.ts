// What clients owe: sales that somebody has saved as unpaid or part-paid.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts } from '#src/localisation/money/money.ts';
import { balanceOf } from './balance.ts';

/**
 * `order` keeps its whole cart, so `amount` can be less than the cart costs while some of its
 * visits are still to come.
 */
export interface OwedOrder {
  order: Order;
  amount: string;
  paymentStatus: 'UNPAID' | 'PART_PAID';
}

/** Visits to come may be in it; they aren't owed before their day. */
export function owedOrdersOf(tables: Tables, clientId: string, today: string): OwedOrder[] {
  // Goods without a booking are due at once, and so is an appointment for which no booking is
  // found, since it falls back to `today`.
  const isDue = ({ booked }: Item) =>
    !booked || (tables.bookingsOf(booked.appointmentId)[0]?.date ?? today) <= today;
  // A draft with a `saleError` has its money in already and lacks only the sale, so it isn't owed.
  return tables
    .draftsOfClient(clientId)
    .filter(({ type, isOwed, saleError }) => type === 'SALES_ORDER' && isOwed && !saleError)
    .flatMap((order) => {
      const { due, deposits } = balanceOf(tables, { ...order, items: order.items.filter(isDue) });
      if (!isPositive(due)) return [];
      // A deposit is enough to count as part-paid; a payment that is still running or has failed
      // isn't.
      const isBegun =
        deposits.length > 0 || tables.paymentsOfOrder(order.id).some(({ status }) => status === 'COMPLETED');
      return { order, amount: due, paymentStatus: isBegun ? 'PART_PAID' : 'UNPAID' };
    });
}

export const owedBy = (tables: Tables, clientId: string, today: string) =>
  addAmounts(...owedOrdersOf(tables, clientId, today).map(({ amount }) => amount));
