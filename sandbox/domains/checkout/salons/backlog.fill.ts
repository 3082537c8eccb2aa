/*
 * Fills a salon with open orders from past days by sending each through the same engine functions
 * that fill, settle and save a cart. Each gets a service, and some a product or a tip as well.
 * After saving, a fixed few are canceled and some of the others are paid in part. Ids and days
 * follow from the index, while the rest is drawn at random.
 */
import { newOrder, saveOrder } from '#sandbox/engines/orders/orders.ts';
import { addItem } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { cancelOrder, takePayments } from '#sandbox/engines/orders/pay.ts';
import { settle } from '#sandbox/engines/prices/discounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Order } from '#sandbox/model/orders.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Author } from '#sandbox/world/author.ts';

/** Four more drafts are special cases from elsewhere. */
const DRAFTS = 320 - 4;

/**
 * Added on top of the drafts, so canceling them doesn't lower the number that stays open. The loop
 * cancels at index 0, 20, 40 and so on up to 220, which makes 12.
 */
const CANCELED = 12;

/** A separate range, so that the ids are the same whenever the drafts are unpacked. */
const FIRST_NUMBER = 300_000;

/** Drafts that nobody has finished, a few from each day. */
export default {
  tables: ['draftBacklogs'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business: { id: businessId }, random, counts, today, day }) {
    tables.draftBacklogs.add({ id: businessId });
    const clients = tables.clientsOf(businessId).slice(50, -20);
    const products = tables.productList(businessId, { limit: 24 }).rows;
    // One entry for each service an employee gives, at their first location and the service's
    // first pricing level. Deleted employees, those without a location, archived services and free
    // ones give none.
    const offers = tables
      .employeesOf(businessId)
      .flatMap(({ id: employeeId, serviceIds, locationIds: [locationId], deletedAt }) =>
        (locationId && !deletedAt ? serviceIds : []).flatMap((serviceId) => {
          const level = tables.pricingLevelsOf(serviceId)[0];
          const isOnSale = level && Number(level.price) > 0 && !tables.services.need(serviceId).archived;
          return isOnSale ? { employeeId, locationId: locationId!, itemId: level.id } : [];
        }),
      );
    const count = (counts.drafts ?? DRAFTS) + CANCELED;

    for (let index = 0; index < count; index++) {
      const { employeeId, locationId, itemId } = random.pick(offers);
      const minutes = (9 + (index % 4) * 2) * 60 + random.below(110);
      // Four drafts share a day, the oldest first. With 328 in all, index 0 falls on day -83 and
      // index 327 on day -2.
      const now = new Date(
        Date.parse(day(Math.floor((index - count) / 4) - 1)) + minutes * 60_000,
      ).toISOString();
      const author: Author = { tables, today, now, employeeId, publish() {} };
      // Business 3 gets ids from 3300000 upwards.
      const id = String(Number(businessId) * 1_000_000 + FIRST_NUMBER + index);
      const clientId = clients.length && random.chance(0.85) ? random.pick(clients).id : null;

      let order: Order = { ...newOrder(author, locationId, clientId), id, status: 'OPEN' };
      order = addItem(author, order, { itemType: 'SERVICE_PRICING_LEVEL', itemId });
      if (products.length && random.chance(0.3))
        order = addItem(author, order, { itemType: 'PRODUCT', itemId: random.pick(products).id });
      if (random.chance(0.15)) {
        const amount = random.pick(['2.00', '5.00', '10.00']);
        order.tips = [{ id: tables.orderParts.newId(businessId), amount, employeeId, channel: 'SALE' }];
      }
      order = saveOrder(author, settle(author, order));

      // A canceled order is never paid as well. The total has to be above 20, so that the 20.00 in
      // cash leaves something to pay.
      if (index < CANCELED * 20 && index % 20 === 0) cancelOrder(author, order);
      else if (random.chance(0.12) && Number(priceCart(order).total) > 20)
        // By a walk-in: whoever owes something has to have it on their record before anybody unpacks these drafts.
        takePayments(
          author,
          lineUp(author, { ...order, clientId: null }, { paymentMethodType: 'CASH', amount: '20.00' }),
        );
    }
  },
} satisfies Filling;
