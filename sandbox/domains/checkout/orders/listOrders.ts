/*
 * Searches and sorts the orders of a workspace. A search first demands the right to see sales,
 * then turns the filter into time bounds and folded words, and narrows the orders step by step.
 * Sorting is a separate call that takes a list of orders, works out one key per order and returns
 * a new array. Both fold client names the same way, so searching and sorting by client agree.
 */
import { demandSales, seesOrder } from '#sandbox/engines/orders/orders.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isUnpaidPurchase } from '#sandbox/engines/sales/purchases.ts';
import { clientNames } from '#sandbox/engines/access/sight.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Item, Order } from '#sandbox/model/orders.ts';
import { fold } from '#sandbox/world/List.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { readDay } from '#sandbox/world/wallClock.ts';
import type { OrderStatus } from '#src/checkout/wire.ts';

/**
 * A field that is null or left out doesn't narrow the search, except `statuses`, which then means
 * open orders. An empty list is not the same as null: it matches nothing.
 */
export interface OrderFilter {
  fromDate?: string | null;
  toDate?: string | null;
  itemTypes?: string[] | null;
  locationId?: string[] | null;
  statuses?: OrderStatus[] | null;
  query?: string | null;
}

export interface OrderSort {
  field?: 'CLIENT' | 'CREATED_AT' | 'ORDER_ID' | 'STATUS' | 'TIPS' | 'AMOUNT' | null;
  direction?: 'ASC' | 'DESC' | null;
}

/**
 * A cancelled order shows up only if it had been kept as a draft before.
 */
const isListed = (tables: Tables, order: Order) => {
  const { type, status, wasDraft, items } = order;
  return (
    type === 'SALES_ORDER' &&
    status !== 'INITIALIZED' &&
    (status !== 'CANCELLED' || wasDraft) &&
    // Without items, it was only for visits that are paid ahead.
    (status !== 'COMPLETED' || items.length > 0) &&
    !isUnpaidPurchase(tables, order)
  );
};

/**
 * The bundle is checked first, so a service sold within one is found as a package and not under
 * its own type.
 */
const filterTypeOf = ({ type, bundleItemId }: Item) => {
  if (bundleItemId) return 'SERVICE_PACKAGE';
  return type === 'MEMBERSHIP' ? 'PAID_PLAN' : type;
};

function clientNameOf(visit: Visit) {
  const nameOf = clientNames(visit);
  return ({ clientId }: Order) => {
    const client = visit.tables.clients.get(clientId);
    return client ? fold(nameOf(client)) : '';
  };
}

export function findOrders(visit: Visit, filter: OrderFilter): Order[] {
  demandSales(visit);
  const { tables, workspace } = visit;
  tables.draftBacklogs.all();
  // Days are added to the calendar date before the time zone applies, so a day of 23 or 25 hours
  // still ends at local midnight. With `toDate` 2026-04-16, `until` is the start of 2026-04-17 and
  // is itself excluded.
  const startOf = (day: string, days: number) =>
    readDay(day).add({ days }).toZonedDateTime(workspace.timeZone).epochMilliseconds;
  const from = filter.fromDate ? startOf(filter.fromDate, 0) : -Infinity;
  const until = filter.toDate ? startOf(filter.toDate, 1) : Infinity;
  // Splitting an empty query gives one empty word. Dropping it leaves no words, and then every
  // order matches.
  const words = fold(filter.query ?? '')
    .split(/\s+/)
    .filter(Boolean);
  const nameOf = clientNameOf(visit);
  // The number can be searched in hexadecimal too: order 255 is also found by "#ff".
  const textOf = (order: Order) =>
    fold(
      [
        nameOf(order),
        order.id,
        `#${Number(order.id).toString(16)}`,
        ...order.items.map(({ name }) => name),
      ].join(' '),
    );

  return tables
    .ordersOf(workspace.id)
    .filter((order) => isListed(tables, order) && (filter.statuses ?? ['OPEN']).includes(order.status))
    .filter((order) => seesOrder(visit, order))
    .filter(({ locationId }) => filter.locationId?.includes(locationId) ?? true)
    .filter(({ openedAt }) => Date.parse(openedAt) >= from && Date.parse(openedAt) < until)
    .filter(
      ({ items }) =>
        !filter.itemTypes || items.some((item) => filter.itemTypes!.includes(filterTypeOf(item))),
    )
    .filter((order) => words.every((word) => textOf(order).includes(word)));
}

/**
 * Without a direction the result is descending, so by default the newest order comes first. Ties
 * go by id, and reversing turns those round as well.
 */
export function sortOrders(visit: Visit, orders: Order[], { field, direction }: OrderSort): Order[] {
  const keyOf: (order: Order) => string | number = {
    CLIENT: clientNameOf(visit),
    CREATED_AT: ({ openedAt }: Order) => Date.parse(openedAt),
    ORDER_ID: ({ id }: Order) => Number(id),
    STATUS: ({ status }: Order) => status,
    TIPS: (order: Order) => Number(priceCart(order).totalTips),
    AMOUNT: (order: Order) => Number(priceCart(order).total),
  }[field ?? 'CREATED_AT'];
  // Keys are worked out before sorting, so a cart is priced once per order and not once per
  // comparison.
  const sorted = orders
    .map((order) => ({ order, key: keyOf(order) }))
    .toSorted(
      (a, b) => Number(a.key > b.key) - Number(a.key < b.key) || Number(a.order.id) - Number(b.order.id),
    )
    .map(({ order }) => order);
  return direction === 'ASC' ? sorted : sorted.toReversed();
}
