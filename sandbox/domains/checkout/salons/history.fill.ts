import { emptyCart, productItem, serviceItem, withTaxes } from '#sandbox/engines/prices/items.ts';
import { priceCart, type PricedCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Cart, Tip } from '#sandbox/model/orders.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { weekdayOf } from '#sandbox/world/wallClock.ts';
import { openPast } from './pastSales.ts';

/** By weekday, starting with Sunday. */
const SALES_A_DAY = [3, 6, 8, 9, 11, 12, 14];

/** How every second client had booked online. */
const CHANNELS = ['book_now_link', 'quorvel_marketplace', 'social', 'book_now_link', 'marketing'] as const;

interface Basket {
  cart: Cart;
  prices: PricedCart;
}

/** What the team sells: each of their services, now and then with a product. Each is priced once. */
function basketsOf({ tables, business, random }: Site): Basket[] {
  const products = tables.productList(business.id, { limit: 24 }).rows;
  return tables
    .employeesOf(business.id)
    .flatMap(({ id: employeeId, serviceIds, locationIds: [locationId], deletedAt }) =>
      (locationId && !deletedAt ? serviceIds : []).flatMap((serviceId) => {
        const level = tables.pricingLevelsOf(serviceId)[0];
        if (!level || !Number(level.price)) return [];
        const empty = emptyCart(tables, locationId!);
        const items = [serviceItem(tables, empty, { id: '', catalogId: level.id, employeeId })];
        if (products.length && random.chance(0.3))
          items.push(productItem(tables, empty, { id: '', catalogId: random.pick(products).id, employeeId }));
        const cart = withTaxes(tables, {
          ...empty,
          items: items.map((item, index) => ({ ...item, id: String(index) })),
        });
        return { cart, prices: priceCart(cart) };
      }),
    );
}

/** A year at the counter, up to yesterday. */
export default {
  tables: ['salesHistories'],
  salons: ['main'],
  isLarge: true,
  fill(site) {
    const { tables, business, random, counts, day } = site;
    tables.salesHistories.add({ id: business.id });
    const past = openPast(site, 500_000, 'A');
    const baskets = basketsOf(site);
    const clients = tables
      .clientsOf(business.id)
      .map(({ id, createdAt }) => ({ id, since: createdAt.slice(0, 10) }));
    const ways = ['Cash', 'Card machine', 'Card machine', 'Card machine', 'Bank transfer'].flatMap(
      (name) => past.paidBy(name) ?? [],
    );
    if (!baskets.length || !ways.length) return;
    let parts = 0;
    const partId = () => `past-${++parts}`;

    for (let offset = -7 * (counts.weeksOfSales ?? 52); offset < 0; offset++) {
      const date = day(offset);
      const count = SALES_A_DAY[weekdayOf(date)]! + random.below(3);
      for (let index = 0; index < count; index++) {
        const { cart, prices } = random.pick(baskets);
        const client = clients.length && random.chance(0.9) ? random.pick(clients) : null;
        const ids = cart.items.map(partId);
        const numbered = <Line>(line: Line, at: number) => ({ ...line, id: ids[at]! });
        const tips: Tip[] = random.chance(0.25)
          ? [
              {
                id: partId(),
                amount: random.pick(['2.00', '5.00', '10.00']),
                employeeId: cart.items[0]!.employeeId,
                channel: 'SALE',
              },
            ]
          : [];
        const minutes = 9 * 60 + Math.floor(((index + random.next()) * 8 * 60) / count);
        const sale = past.sell(
          {
            ...cart,
            items: cart.items.map(numbered),
            tips,
            clientId: client && client.since <= date ? client.id : null,
          },
          random.pick(ways),
          new Date(Date.parse(date) + minutes * 60_000).toISOString(),
          { ...prices, items: prices.items.map(numbered) },
        );
        if (sale.clientId && index % 2) tables.sales.change(sale.id, { channel: CHANNELS[(index >> 1) % 5] });
        if (random.chance(0.01)) past.takeBack(sale);
        else if (random.chance(0.005)) past.cancel(sale);
      }
    }
  },
} satisfies Filling;
