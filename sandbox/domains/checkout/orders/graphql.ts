/*
 * Resolves the checkout's order queries and the fields that are worked out per order, line and
 * discount. Orders are found and priced by the engines, turned into their wire form here, and only
 * then do the field resolvers choose from what that form carries. Lists are paged by using an
 * order's id as the cursor.
 */
import {
  discountOnWire,
  metadataOf,
  optionsOnWire,
  wholeDiscountOnWire,
} from '#sandbox/engines/onWire/itemsOnWire.ts';
import { orderOnWire, type OrderOnWire } from '#sandbox/engines/onWire/orderOnWire.ts';
import { appointmentIdsOf } from '#sandbox/engines/orders/balance.ts';
import { seesOrder, visibleOrder, type Written } from '#sandbox/engines/orders/orders.ts';
import { owedOrdersOf } from '#sandbox/engines/orders/owed.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { isUnpaid } from '#sandbox/engines/prices/ledgers.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { findOrders, sortOrders, type OrderFilter, type OrderSort } from './listOrders.ts';
import { nameLine } from '#sandbox/engines/prices/nameLine.ts';

interface Page {
  first: number;
  after?: string | null;
  filter?: OrderFilter | null;
  sort?: OrderSort | null;
}

/**
 * Besides its visible fields a line carries its order and stored line, from which the field
 * resolvers below compute discounts and metadata on request.
 */
type ItemOnWire = OrderOnWire['items'][number];

const MOST_ROWS = 2000;

/** What an appointment's order names is what the visit costs now, even if the client's membership has changed. */
function atPriceOfNow(tables: Tables, order: Order): Order {
  const appointment = tables.appointments.get(appointmentIdsOf(order)[0]);
  // Recalculated only while the appointment still names this order as its own and is unpaid;
  // otherwise the stored lines stand. The result is a copy, so reading changes nothing in the
  // tables.
  if (appointment?.purchaseOrderId !== order.id || !isUnpaid(tables, appointment)) return order;
  const { items, discounts } = cartOfAppointment(tables, appointment);
  return { ...order, items, discounts };
}

export default {
  Query: {
    Checkout_order: (_, { id }: { id: string }, visit) =>
      orderOnWire(visit, atPriceOfNow(visit.tables, visibleOrder(visit, id))),

    Checkout_hasSalesOrders: (_, _args, { tables, workspace }) =>
      tables
        .ordersOf(workspace.id)
        .some(({ type, status }) => type === 'SALES_ORDER' && (status === 'OPEN' || status === 'COMPLETED')),

    Checkout_ordersCount: (_, { filter }: Pick<Page, 'filter'>, visit) =>
      findOrders(visit, filter ?? {}).length,

    Checkout_orders: (_, { first, after, filter, sort }: Page, visit) => {
      const found = findOrders(visit, filter ?? {});
      // The cursor's order keeps its place even when it has been paid or canceled since.
      const last = after ? visit.own(visit.tables.orders, after) : undefined;
      // An order that no longer matches the filter is sorted in just to find its position. If a
      // draft of 20.00 has been paid, the page still starts behind 20.00.
      const sorted = sortOrders(visit, last && !found.includes(last) ? [...found, last] : found, sort ?? {});
      const start = last ? sorted.indexOf(last) + 1 : 0;
      // A negative count gives an empty page, and more than MOST_ROWS is cut down to it.
      const page = sorted.slice(start, start + Math.min(Math.max(first, 0), MOST_ROWS));
      return {
        edges: page.map((order) => ({ node: orderOnWire(visit, order), cursor: order.id })),
        totalCount: found.length,
        pageInfo: {
          hasPreviousPage: start > 0,
          hasNextPage: start + page.length < sorted.length,
          startCursor: page[0]?.id ?? null,
          endCursor: page.at(-1)?.id ?? null,
        },
      };
    },
  },

  Checkout_OrderPayload: {
    // The payload holds just an id, and the order is read when the answer is built. A repeated
    // write therefore reports the present state.
    order: ({ orderId }: Written, _args, visit) => orderOnWire(visit, visit.tables.orders.need(orderId)),
  },

  Checkout_Order: {
    // Empty without a client. The order itself and those the visitor may not see are left out.
    owedOrders: ({ id, clientId }: OrderOnWire, _args, visit) =>
      (clientId ? owedOrdersOf(visit.tables, clientId, todayAt(visit)) : [])
        .filter(({ order }) => order.id !== id && seesOrder(visit, order))
        .toReversed()
        .map(({ order, amount }) => ({
          orderId: order.id,
          amount,
          openedAt: order.openedAt,
          itemNames: order.items.map((item) => nameLine(item, visit)),
        })),
    orderItemsDiscounts: (
      { itemDiscounts }: OrderOnWire,
      { excludeOrderRewards }: { excludeOrderRewards?: boolean },
    ) =>
      itemDiscounts
        .filter(({ type }) => !excludeOrderRewards || type !== 'REWARD')
        .map((discount) => ({ ...discount, predefinedDiscountType: discount.type })),
    // Rewards are left out here unless asked for, whereas orderItemsDiscounts includes them unless
    // told not to.
    discounts: (order: OrderOnWire, { includeOrderRewards }: { includeOrderRewards?: boolean }, { words }) =>
      [...order.itemDiscounts.filter(({ type }) => type === 'REWARD'), ...order.wholeDiscounts]
        .filter(({ type }) => includeOrderRewards || type !== 'REWARD')
        .map(wholeDiscountOnWire(words)),
  },

  Checkout_OrderItem: {
    // Once sold there is nothing left to choose, so only the applied discounts are returned, as
    // selected. An open order lists the options as well.
    discounts: ({ order, line }: ItemOnWire, { onlyApplied }: { onlyApplied: boolean }, visit) =>
      onlyApplied || order.saleId
        ? line.discounts.map((discount) =>
            discountOnWire(visit, { discount, selected: true, hindrance: null }),
          )
        : optionsOnWire(visit, order, line),
    metadata: ({ order, line }: ItemOnWire, _args, { tables }) => metadataOf(tables, order, line),
  },

  Checkout_OrderItemDiscount: {
    name: ({ name, b2bLabel }: ReturnType<typeof discountOnWire>, { format }: { format?: string }) =>
      format === 'LONG' && b2bLabel.description ? `${name} (${b2bLabel.description})` : name,
  },
} satisfies Resolvers;
