import { emptyCart, productItem, withTaxes } from '#sandbox/engines/prices/items.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { firstPastDay, isOfPastYear } from '#sandbox/salons/pastYear.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { openPast } from './pastSales.ts';
import { payVisits } from './payVisits.ts';

/** A year at the counter, up to yesterday: what was paid for the visits that are unpacked, and products. */
export default {
  tables: ['salesHistories', 'visitHistories'],
  salons: ['main'],
  isLarge: true,
  fill(site) {
    const { tables, business } = site;
    tables.salesHistories.add({ id: business.id });
    tables.visitHistories.all();
    for (const table of [tables.appointments, tables.sales, tables.orders, tables.payments])
      table.expectMany();
    payVisits(site, openPast(site, 700_000, 'Y'), tables.appointments.where(isOfPastYear));
    sellProducts(site);
  },
} satisfies Filling;

/** In days, and never yesterday, which has cases of its own. */
const [REFUND_EVERY, VOID_EVERY] = [5, 16];

function sellProducts(site: Site) {
  const { tables, business, random, counts, day } = site;
  const past = openPast(site, 500_000, 'A');
  const clients = tables
    .clientsOf(business.id)
    .filter(({ id }) => tables.latestAppointmentsOfClient(id).some((visit) => !isOfPastYear(visit)))
    .map(({ id, createdAt }) => ({ id, since: createdAt.slice(0, 10) }));
  const ways = ['Cash', 'Card machine', 'Card machine', 'Card machine', 'Bank transfer'].flatMap(
    (name) => past.paidBy(name) ?? [],
  );
  const sellers = tables
    .employeesOf(business.id)
    .filter(
      ({ serviceIds, locationIds, deletedAt }) => serviceIds.length && locationIds.length && !deletedAt,
    );
  // Each is priced once.
  const baskets = tables.productList(business.id, { limit: 24 }).rows.flatMap(({ id: catalogId }) =>
    sellers.map(({ id: employeeId, locationIds: [locationId] }) => {
      const empty = emptyCart(tables, locationId!);
      const item = productItem(tables, empty, { id: '', catalogId, employeeId });
      const cart = withTaxes(tables, { ...empty, items: [item] });
      return { cart, prices: priceCart(cart) };
    }),
  );
  if (!baskets.length || !ways.length) return;
  let parts = 0;

  for (let offset = firstPastDay(counts); offset < 0; offset++) {
    const date = day(offset);
    const count = 3 + random.below(4);
    for (let index = 0; index < count; index++) {
      const { cart, prices } = random.pick(baskets);
      const client = clients.length && random.chance(0.9) ? random.pick(clients) : null;
      const id = `past-${++parts}`;
      const minutes = 9 * 60 + Math.floor(((index + random.next()) * 8 * 60) / count);
      const sale = past.sell(
        {
          ...cart,
          items: cart.items.map((item) => ({ ...item, id })),
          clientId: client && client.since <= date ? client.id : null,
        },
        random.pick(ways),
        new Date(Date.parse(date) + minutes * 60_000).toISOString(),
        { ...prices, items: prices.items.map((item) => ({ ...item, id })) },
      );
      if (index) continue;
      if (offset % REFUND_EVERY === -2) past.takeBack(sale);
      else if (offset % VOID_EVERY === -2) past.cancel(sale);
    }
  }
}
