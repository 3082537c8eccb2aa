/*
 * Writes a year of past sales, first for the visits that took place and then for products sold at
 * the counter. Both go through an opened past, which sells, refunds and cancels. Product sales run
 * day by day from the oldest to yesterday, and some of them are paid partly with loyalty points.
 * The visit histories are read before the appointments that payVisits works on.
 */
import { emptyCart, productItem, withTaxes } from '#sandbox/engines/prices/items.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import { firstPastDay, isOfPastYear } from '#sandbox/salons/pastYear.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { openPast } from '#sandbox/salons/pastSales.ts';
import { payVisits } from '#sandbox/salons/payVisits.ts';
import { openPurses } from './spentPoints.ts';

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
    const past = openPast(site, 700_000, 'Y');
    const sales = payVisits(site, past, tables.appointments.where(isOfPastYear));
    // Takes back the sales at index 0, 450, 900 and so on. If the first item of such a sale was
    // free, it is passed over and no other takes its place.
    for (const [index, sale] of sales.entries())
      if (index % DISSATISFIED === 0 && Number(sale.items[0]!.gross)) past.takeBack(sale);
    sellProducts(site);
  },
} satisfies Filling;

/** One visit in so many is refunded. */
const DISSATISFIED = 450;

/** In days, and never yesterday, which has cases of its own. */
const [REFUND_EVERY, VOID_EVERY, REGULAR_EVERY] = [2, 16, 30];

/** The share of members who pay with their points, and for how many steps of money off. */
const [POINTS_SHARE, LEAST_STEPS, MOST_STEPS] = [0.7, 2, 8];

function sellProducts(site: Site) {
  const { tables, business, random, counts, day } = site;
  const past = openPast(site, 500_000, 'A');
  const clients = tables
    .clientsOf(business.id)
    .filter(({ id }) => tables.latestAppointmentsOfClient(id).some((visit) => !isOfPastYear(visit)))
    .map(({ id, createdAt }) => ({ id, since: createdAt.slice(0, 10) }));
  const regular = tables.clientsOf(business.id)[0]?.id;
  // The card machine is listed three times, so that three in five payments use it if the salon has
  // all three methods. A method it lacks drops out.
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
  // Counted up by treat and by the daily sales alike, so no two items get the same id.
  let parts = 0;
  const purses = openPurses(site);
  const excluded = new Set(tables.loyaltyExclusions.all().map(({ clientId }) => clientId));
  // A treat takes all its products from one seller, because the whole cart keeps the location of
  // the first basket.
  const bySeller = Map.groupBy(baskets, ({ cart }) => cart.items[0]!.employeeId);

  /** A member with enough points takes products for them, and pays as much again. */
  function treat(clientId: string, at: string, most = Infinity): boolean {
    // Returns false before anything is sold or spent, so the caller can go on with an ordinary
    // sale.
    const steps = Math.min(purses.stepsOf(clientId, at), most);
    if (steps < LEAST_STEPS) return false;
    const first = random.pick(baskets);
    const ofSeller = bySeller.get(first.cart.items[0]!.employeeId)!;
    const chosen = [first];
    // Products are added until they cost at least twice what the points are worth. For points
    // worth 20 and products at 15 each, 40 goes down to 25, 10 and -5, so three are taken.
    let left = 2 * purses.worthOf(steps) - Number(first.prices.total);
    while (left > 0) {
      const next = random.pick(ofSeller);
      chosen.push(next);
      left -= Number(next.prices.total);
    }
    const items = chosen.map(({ cart }) => ({ ...cart.items[0]!, id: `past-${++parts}` }));
    purses.spend({ ...first.cart, clientId, items }, steps, at, (cart) =>
      past.sell(cart, random.pick(ways), at),
    );
    return true;
  }

  for (let offset = firstPastDay(counts); offset < 0; offset++) {
    const date = day(offset);
    const count = 3 + random.below(4);
    for (let index = 0; index < count; index++) {
      const { cart, prices } = random.pick(baskets);
      const client = clients.length && random.chance(0.9) ? random.pick(clients) : null;
      const id = `past-${++parts}`;
      // The eight hours from nine are cut into equal slots, one for each sale, so times rise with
      // the index. With four sales, index 1 and a draw of 0.5 give noon.
      const minutes = 9 * 60 + Math.floor(((index + random.next()) * 8 * 60) / count);
      const at = new Date(Date.parse(date) + minutes * 60_000).toISOString();
      // The first sale of a day is never a treat, since it may be refunded or canceled below. The
      // regular client has treats of their own.
      const mayTreat =
        index && client && client.id !== regular && !excluded.has(client.id) && random.chance(POINTS_SHARE);
      if (mayTreat && treat(client.id, at, MOST_STEPS)) continue;
      // The same item id goes into the cart and into its ready prices, so that the two still
      // match. A client who was created after this day is left off the sale.
      const sale = past.sell(
        {
          ...cart,
          items: cart.items.map((item) => ({ ...item, id })),
          clientId: client && client.since <= date ? client.id : null,
        },
        random.pick(ways),
        at,
        { ...prices, items: prices.items.map((item) => ({ ...item, id })) },
      );
      if (index) continue;
      // A remainder keeps the sign of the offset, hence the negative numbers. Days -2, -4 and -6
      // have a refund, and days -3, -19 and -35 a canceled sale. The latter are odd, so they never
      // meet.
      if (offset % REFUND_EVERY === 0) past.payBack(sale);
      else if (offset % VOID_EVERY === -3) past.cancel(sale);
    }
    // Falls on days -2, -32, -62 and so on, at half past five, after the day's other sales, which
    // end before five. No limit is passed, so all the steps the client has are spent.
    if (regular && offset % REGULAR_EVERY === -2) treat(regular, `${date}T17:30:00Z`);
  }
}
