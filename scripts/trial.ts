// A busy day in a minute: several people sell and book at once, and answers come late, twice or never. Then the answers
// that they got are compared with what the services say. The same seed makes the same plans; who comes first is chance.
// npm run trial -- --seed 7 --sales 500 --bookings 300
import { parseArgs } from 'node:util';
import { settings_updateLoyaltyWorkspaceSetting } from '#src/clients/loyalty-program/loyaltyProgram.graphql.ts';
import { startSandbox } from '#sandbox/server.ts';
import { Random } from '#sandbox/world/Random.ts';
import { quickSaleItems } from '#src/checkout/data/orderItems.graphql.ts';
import { openDiary } from './trial/book.ts';
import { Books, type Tally } from './trial/Books.ts';
import { closeDay } from './trial/accounts.ts';
import { checkAccounts, checkCalendar, checkSales, compare, takeStock } from './trial/checks.ts';
import { Colleague, Refused } from './trial/Colleague.ts';
import { comparePapers, prepareDay } from './trial/papers.ts';
import { openTill, type Shop } from './trial/sell.ts';

/**
 * Without --seed, the clock gives one from 0 to 999999. It is printed, so that the plans can be
 * made again.
 */
const { values } = parseArgs({
  options: {
    seed: { type: 'string', default: String(Date.now() % 1e6) },
    sales: { type: 'string', default: '500' },
    bookings: { type: 'string', default: '300' },
  },
});
const [seed, sales, bookings] = [values.seed, values.sales, values.bookings].map(Number) as [
  number,
  number,
  number,
];

/** Who works, and on how many devices. The stylist has fewer rights, but tries everything. */
const TEAM = ['owner', 'owner', 'owner', 'manager', 'manager', 'manager', 'stylist'];

const { origin, close } = await startSandbox({ appOrigins: [] });
const sandbox = { origin, world: 'trial' };
/**
 * Prepares the world before the rush and asks for the results after it. The colleagues who sell
 * and book are created in work().
 */
const owner = new Colleague('Priya', sandbox, new Random(seed));
// The same day in a salon where nobody does anything.
const quiet = new Colleague('No one', { origin, world: 'quiet' }, new Random(seed));
// Both worlds get the same time, so that their closed days can be compared.
for (const one of [owner, quiet]) await one.control('clock', { at: '2026-03-19T11:38:00Z' });
/**
 * Works in the same world as the owner, but in a session of another person.
 */
const selfEmployed = new Colleague('Jun', sandbox, new Random(seed));
await selfEmployed.control('session', { person: 'self-employed' });
const { cases } = await owner.control('seed');
const { locationId } = cases['a deposit'];
const { data: employees } = await (await owner.ask('/api/employees')).json();
const { quickSaleItems: tiles } = (await owner.read(quickSaleItems, { locationId })) as {
  quickSaleItems: Shop['tiles'];
};

// Only one product earns points, and only few clients buy it: theirs are counted after each step.
const earningProduct = tiles.find(({ itemType }) => itemType === 'PRODUCT')!.itemId;
// There is always enough of it: a refund can't be voided once nothing is left of what it returned.
await owner.ask(`/api/inventory/products/${earningProduct}`, {
  method: 'PATCH',
  body: { data: { type: 'inventory-products', attributes: { unlimitedStock: true } } },
});
/**
 * Everything but the one product is switched off, so points can only come from sales of it.
 */
const none = { all: false, ids: [] };
await owner.read(settings_updateLoyaltyWorkspaceSetting, {
  input: {
    services: none,
    packages: none,
    memberships: none,
    products: { all: false, ids: [earningProduct] },
    giftCardsEnabled: false,
    serviceChargeIncluded: false,
    serviceAddOnIncluded: false,
    taxesIncluded: true,
  },
});
/**
 * One client for each member of the team, at the same index: work() hands savers[index] to the
 * person with that index.
 */
const savers: string[] = [];
for (const index of TEAM.keys()) {
  const attributes = { firstName: `Saver ${index + 1}` };
  const body = { data: { type: 'customers', attributes } };
  const made = await owner.ask('/services/customers/v2/customers', { method: 'POST', body });
  savers.push((await made.json()).data.id);
}

/**
 * What the tills and diaries choose from. The earning product is kept out of the tiles and has a
 * field of its own, so that a sale from the tiles doesn't earn points by chance.
 */
const shop: Shop = {
  earningProduct,
  savers,
  locationId,
  clients: ['a membership, rewards and points', 'a sold package', 'test cards', 'born on 29 February'].map(
    (name) => cases[name].clientId,
  ),
  employees: employees.slice(0, 6).map(({ id }: { id: string }) => id),
  tiles: tiles
    .filter(({ itemId }) => itemId !== earningProduct)
    .map(({ itemId, itemType }) => ({ itemId, itemType })),
  services: tiles.filter(({ itemType }) => itemType !== 'PRODUCT').map(({ itemId }) => itemId),
  memberships: [cases['a sold membership'].membershipId],
  giftCards: [cases['a gift card of 50'].code, cases['an unused gift card'].code],
};
/**
 * Shared by the whole team. All of them run in one thread, so it needs no lock.
 */
const books = new Books();
const countOf = (name: string) => books.done.get(name) ?? 0;

/**
 * One person's day: picks one task after another until the team as a whole has reached both goals.
 * Refusals are counted and the day goes on.
 */
async function work(person: string, index: number) {
  // Each person gets a separate seed: with seed 7 they are 700 to 706, and seed 8 starts at 800.
  const colleague = new Colleague(`${person} ${index + 1}`, sandbox, new Random(seed * 100 + index));
  await colleague.control('session', { person });
  const till = openTill(colleague, shop, books);
  const diary = openDiary(colleague, shop, books, person !== 'stylist');
  const { random } = colleague;
  // The counts belong to the team, so a quick colleague makes up for a slow one.
  while (countOf('sales') < sales || countOf('bookings') < bookings) {
    // While both goals are open, the list has 12 entries, among them sell and book three times
    // each, and an owner has one more. Once there are enough sales, the four that sell drop out
    // and 8 remain, so changes, refunds and voids go on until the bookings are done too.
    const tasks = [
      ...(countOf('sales') < sales ? [till.sell, till.sell, till.sell, till.sellVisit] : []),
      ...(countOf('bookings') < bookings ? [diary.book, diary.book, diary.book] : []),
      ...[diary.change, diary.cancel, till.refund, till.voidSale, till.movePoints],
      // This needs every right.
      ...(person === 'owner' ? [() => till.tryPoints(savers[index]!)] : []),
    ];
    try {
      await random.pick(tasks)();
    } catch (error) {
      // Being refused is a normal answer, for instance for want of a right. Any other error
      // rejects the Promise.all below and ends the trial.
      if (!(error instanceof Refused)) throw error;
      books.refusals.add(error.message, 1);
    }
  }
  // The stock is taken once everyone has returned, so nobody returns before this is settled.
  await colleague.waitForStragglers();
}

/**
 * Gives "500 sales, 300 bookings", or "none" for an empty tally.
 */
const listOf = (tally: Tally) => [...tally].map(([name, count]) => `${count} ${name}`).join(', ') || 'none';

// Has to come before the first stock-taking, or what it prepares would show up as a difference
// made by the team.
await prepareDay(owner, shop);
console.log(`${TEAM.length} people at once, seed ${seed} …`);
const before = await takeStock(owner, selfEmployed, shop);
const start = performance.now();
// Starts everyone without waiting for the one before. That is what lets their requests cross.
await Promise.all(TEAM.map(work));
const seconds = Math.round((performance.now() - start) / 1000);
const after = await takeStock(owner, selfEmployed, shop);
/**
 * The days are closed after the second stock-taking. The quiet day comes first, as the measure for
 * the busy one; accounts[1] below is the owner's.
 */
const accounts = [await closeDay(quiet), await closeDay(owner)] as const;
/**
 * Compares what the team noted in the books with stock, sales, calendar, accounts and papers. Each
 * check returns its differences as lines, and an empty list means that they agree.
 */
const faults = [
  ...books.faults,
  ...compare(books, before, after),
  ...(await checkSales(owner, books)),
  ...(await checkCalendar(owner, shop, books)),
  ...checkAccounts(books, [before, after], accounts),
  ...(await comparePapers(owner, selfEmployed, accounts[1].integrationId)),
];
// Only now, as the checks above still ask the sandbox.
await close();

console.log(`Done in ${seconds} s: ${listOf(books.done)}.`);
console.log('Refused, as it should be:');
// The most frequent reason comes first.
for (const [why, count] of [...books.refusals].toSorted((a, b) => b[1] - a[1]))
  console.log(`  ${count} × ${why}`);
if (faults.length) {
  console.log(`\n${faults.length} things don't agree:\n${faults.map((fault) => `- ${fault}`).join('\n')}`);
  console.log(`\nTo see it again: npm run trial -- --seed ${seed}`);
} else
  console.log(
    'Payments, Finance summary, accounts, wallets, invoice, stock, gift cards, sessions, points and the calendar agree.',
  );
// Ends the process even if something still keeps it open, with 1 if anything disagreed.
process.exit(faults.length ? 1 : 0);
