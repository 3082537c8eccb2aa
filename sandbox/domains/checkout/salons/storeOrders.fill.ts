/*
 * Opens the online store of the main salon and places one order for each row of the list, spread
 * over the last two months. Each order is placed through the past till, and refunded or cancelled
 * ones are then taken back. At the end the order gets its last status and a history with a time
 * for every step.
 */
import { placeOrder } from '#sandbox/domains/checkout/store-orders/placeOrder.ts';
import { moveLedgers } from '#sandbox/engines/orders/pay.ts';
import { WHOLE_OFFER } from '#sandbox/model/storeOrders.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { StorefrontOrderStatus } from '#src/checkout/wire.ts';
import { openPast } from '#sandbox/salons/pastSales.ts';

/** Days from today, whether it is shipped, and the statuses after "placed". */
const ORDERS: [days: number, isShipped: boolean, later: StorefrontOrderStatus[]][] = [
  [-58, true, ['shipped', 'completed']],
  [-43, false, ['ready_for_pickup', 'completed']],
  [-31, true, ['refunded']],
  [-24, false, ['cancelled']],
  [-12, false, ['ready_for_pickup', 'completed']],
  [-4, true, ['shipped']],
  [-3, false, ['ready_for_pickup']],
  [-2, true, []],
  [-1, false, []],
];

/** An online store with an order in every status. They are part of the past, and unpacked with it. */
export default {
  tables: ['shops', 'storeOrders', 'salesHistories'],
  salons: ['main'],
  isLarge: true,
  fill(site) {
    const { tables, business, day, random } = site;
    const businessId = business.id;
    const locationId = tables.locationsOf(businessId)[0]!.id;
    const since = `${day(-120)}T09:00:00Z`;
    tables.shops.add({
      id: businessId,
      name: business.name,
      createdAt: since,
      updatedAt: since,
      publishedAt: since,
      shippingOptions: [{ name: 'Free delivery', price: '0.00' }],
      clickAndCollectLocationIds: [locationId],
      onlineShippingLocationIds: [locationId],
      ...WHOLE_OFFER,
    });
    const products = tables.productList(businessId, { limit: 24 }).rows;
    // Skips the first client in the list and picks from at most 119 others.
    const clients = tables.clientsOf(businessId).slice(1, 120);
    // By now the store itself has been added, so it exists even when there is nothing to order or
    // nobody to order it.
    if (!products.length || !clients.length) return;
    const past = openPast(site, 390_000, 'S');

    for (const [index, [days, isShipped, later]] of ORDERS.entries()) {
      const goesBack = later.includes('refunded') || later.includes('cancelled');
      // The hour grows with the row, from 10:15 for the first order to 18:15 for the ninth.
      const createdAt = `${day(days)}T${10 + index}:15:00Z`;
      // Orders have one to three products, and the second line is for two pieces. The sixth row
      // has index 5, so it gets three products, starting from the one at index 15. An order that
      // goes back has a single product.
      const { order, sale } = placeOrder(tables, past, {
        locationId,
        createdAt,
        orderNumber: String(1001 + index),
        clientId: random.pick(clients).id,
        shippingAddress: isShipped ? `${12 + index * 7} Chiltern Street, London W1U 7QA` : null,
        products: Array.from({ length: goesBack ? 1 : 1 + (index % 3) }, (_, line) => ({
          id: products[(index * 3 + line) % products.length]!.id,
          quantity: line === 1 ? 2 : 1,
        })),
      });
      // What a refund puts back on the shelf has to leave it first.
      if (goesBack)
        moveLedgers({ tables, today: day(days), now: createdAt, employeeId: null, publish() {} }, sale);
      // The time of the refund, or false for an order that stays sold.
      const backAt = goesBack && past.takeBack(sale).createdAt;
      // Steps come one day apart at 11:00: the order of 58 days ago ships 57 days ago and
      // completes 56 days ago. A refund or cancellation takes the time of the sale that took it
      // back, so both records agree.
      const steps = later.map((status, step) => ({
        status,
        at: backAt || `${day(days + step + 1)}T11:00:00Z`,
        employeeId: tables.employeesOf(businessId)[0]!.id,
      }));
      // A row without later statuses keeps the status and history that placing the order gave it.
      tables.storeOrders.change(order.id, {
        status: later.at(-1) ?? order.status,
        history: [...order.history, ...steps],
      });
    }
  },
} satisfies Filling;
