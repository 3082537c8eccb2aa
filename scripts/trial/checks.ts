/*
 * Holds the figures of the services against the books and puts each disagreement into a sentence;
 * an empty list means that they agree. The stock is taken once before the work and once after it,
 * so that what the demo salon already had cancels out and only the difference is judged. Sales and
 * the calendar are read directly, and the accounts are compared with those of a day without the
 * trial. Money is compared in whole pence, so plain equality is enough. The second stock has to
 * wait until the last writes have arrived, or the books and the services describe different
 * moments.
 */
import { calendarBookings } from '#src/calendar/data/calendarBookings.graphql.ts';
import type { calendarBookingsQuery } from '#src/core/graphql/types.ts';
import type { ReportAnswer } from '#src/reports/wire.ts';
import { type closeDay, readCardMoney } from './accounts.ts';
import { type Books, pence, pounds, type Visit } from './Books.ts';
import { dayAfter, DAYS, slotAt, VISIT_SECONDS } from './book.ts';
import type { Colleague } from './Colleague.ts';
import { POINTS, type Shop } from './sell.ts';

const SALE = 'query ($id: ID!) { sale: Partners_sale(id: $id) { payments { amount } } }';

/** Reads the figures from the services, each from its own report. */
export async function takeStock(
  owner: Colleague,
  selfEmployed: Colleague,
  { locationId, tiles, clients, savers, memberships }: Shop,
) {
  const report = async (address: string): Promise<ReportAnswer> =>
    (await owner.ask(`/services/reports/api/reports/${address}`)).json();
  // Gift cards are left out here because the money of a bill doesn't contain them either.
  const transactions = await report('payment_transactions?vouchers=exclude');
  const sales = await report('sales_list/all');
  const cards = await report('gift_cards_list/all');

  const stock = new Map<string, number>();
  for (const { itemId, itemType } of tiles) {
    if (itemType !== 'PRODUCT') continue;
    const { data } = await (await owner.ask(`/api/inventory/products/${itemId}`)).json();
    // A product has a quantity for each location. If this one isn't among them, its shelf counts
    // as empty.
    const shelves: { location: string; quantity: number }[] = data.attributes.quantities;
    stock.set(itemId, shelves.find(({ location }) => location === locationId)?.quantity ?? 0);
  }
  const points = new Map<string, number>();
  for (const id of [...clients, ...savers]) points.set(id, (await owner.read(POINTS, { id })).summary.points);
  const sessions = new Map<string, number>();
  for (const id of memberships) {
    const { data } = await (await owner.ask(`/services/memberships/paid-plan-instances/${id}`)).json();
    sessions.set(id, data.attributes['sessions-left']);
  }
  return {
    sessions,
    cardMoney: await readCardMoney(owner, selfEmployed, locationId),
    money: pence(transactions.totals.total),
    sales: pence(sales.totals.total),
    receipts: sales.rows.map(({ cells }) => String(cells.sale!.value)),
    giftCards: new Map(
      cards.rows.map(({ cells }) => [String(cells.code!.value), pence(cells.remaining!.value)]),
    ),
    stock,
    points,
  };
}

type Stock = Awaited<ReturnType<typeof takeStock>>;

/** What doesn't agree, in whole sentences. */
export function compare(books: Books, before: Stock, after: Stock): string[] {
  const faults: string[] = [];
  // Speaks up only when the two differ. A figure that couldn't be read is NaN, which doesn't even
  // equal itself, so it is reported too.
  const expect = (what: string, is: number, shouldBe: number, show: (amount: number) => string) =>
    is === shouldBe ||
    faults.push(`${what}: ${show(is)}, and by what people did it should be ${show(shouldBe)}.`);
  const money = (amount: number) => `£${pounds(amount)}`;

  // With £100.00 before and £125.50 after, the money on the bills has to add up to 2550 pence.
  expect(
    'Taken in payments',
    after.money - before.money,
    books.sum((bill) => bill.money),
    money,
  );
  expect(
    'Card payments in the wallet',
    after.cardMoney - before.cardMoney,
    books.sum((bill) => bill.cardMoney),
    money,
  );
  // A bill without a sale is left out, since its total isn't a sale yet, though its payments
  // already count above.
  expect(
    'Total of the sales',
    after.sales - before.sales,
    books.sum((bill) => (bill.saleId ? bill.total : 0)),
    money,
  );
  // indexOf finds the first place of a number, so a later one with the same number stands out: in
  // 7, 8, 7 the third has index 2 but is found at 0.
  const twice = after.receipts.filter((receipt, index) => after.receipts.indexOf(receipt) !== index);
  if (twice.length) faults.push(`These receipt numbers stand on two sales: ${twice.join(', ')}.`);

  const pieces = books.sumUp((bill) => bill.pieces);
  // Both stocks must come from the same shop, so that each product has a figure from before. With
  // 20 on the shelf and 3 gone, 17 have to be left.
  for (const [id, left] of after.stock)
    expect(`Pieces of product ${id}`, left, before.stock.get(id)! - (pieces.get(id) ?? 0), String);
  const sessions = books.sumUp((bill) => bill.sessions);
  for (const [id, left] of after.sessions)
    expect(`Sessions of membership ${id}`, left, before.sessions.get(id)! - (sessions.get(id) ?? 0), String);
  const [spent, sold] = [books.sumUp((bill) => bill.cards), books.sumUp((bill) => bill.soldCards)];
  // A code may have been spent, sold or both, so both lists are joined. A card from before starts
  // with its old value, and one sold in the trial with its selling value: sold for 5000 and
  // charged 1200, it must have 3800 left.
  for (const code of new Set([...spent.keys(), ...sold.keys()])) {
    const value = before.giftCards.get(code) ?? sold.get(code) ?? 0;
    expect(`Gift card ${code}`, after.giftCards.get(code) ?? 0, value - (spent.get(code) ?? 0), money);
  }
  // Points are added, unlike pieces and sessions, so points that were spent must stand in the
  // books as negative amounts.
  for (const [id, balance] of after.points)
    expect(`Points of client ${id}`, balance, before.points.get(id)! + (books.points.get(id) ?? 0), String);
  return faults;
}

type Accounts = Awaited<ReturnType<typeof closeDay>>;

/** What the accounts owe to owners of gift cards, against the same day without the trial. */
export function checkAccounts(
  books: Books,
  [before, after]: [Stock, Stock],
  [quiet, busy]: readonly [Accounts, Accounts],
): string[] {
  const valueOf = ({ giftCards }: Stock) => [...giftCards.values()].reduce((sum, value) => sum + value, 0);
  // Gift card money that a draft has taken is only entered in the accounts with the sale.
  const inDrafts = books.sum(({ saleId, isPaidAhead, cards }) =>
    saleId || isPaidAhead ? 0 : [...cards.values()].reduce((a, b) => a + b, 0),
  );
  // Say the accounts owe 6000 more than on the quiet day. If the cards are worth 5000 more and a
  // draft has taken 1000, both sides are 6000. Prepaid visits add nothing here, as their gift card
  // money is expected to be entered already.
  const [booked, shouldBe] = [busy.owed - quiet.owed, valueOf(after) - valueOf(before) + inDrafts];
  return booked === shouldBe
    ? []
    : [`The accounts have £${pounds(booked)} of gift cards owed, and the salon £${pounds(shouldBe)}.`];
}

/** Each sale on its own: its payments add up to its total. */
export async function checkSales(owner: Colleague, books: Books): Promise<string[]> {
  const faults: string[] = [];
  for (const { saleId, total } of books.bills.values()) {
    // Bills that haven't become a sale have nothing to look up.
    if (!saleId) continue;
    const { sale } = await owner.read(SALE, { id: saleId });
    const paid = sale.payments.reduce(
      (sum: number, { amount }: { amount: string }) => sum + pence(amount),
      0,
    );
    if (paid !== total)
      faults.push(`Sale ${saleId} is £${pounds(total)}, and its payments are £${pounds(paid)}.`);
  }
  return faults;
}

/**
 * Also serves as the key by which two places are compared, so it has to contain whatever makes
 * them differ. A start at 37800 seconds reads as 10.5.
 */
const describe = ({
  date,
  startInSeconds,
  employeeId,
}: Pick<Visit, 'date' | 'startInSeconds' | 'employeeId'>) =>
  `${date} at ${startInSeconds / 3600} with ${employeeId}`;

/** The calendar shows every booking once, where it was put last, and nothing else. */
export async function checkCalendar(owner: Colleague, { locationId }: Shop, books: Books): Promise<string[]> {
  const dates = Array.from({ length: DAYS }, (_, index) => dayAfter(index));
  // Canceled bookings aren't asked for, so one that turns up anyway is a fault.
  const days: calendarBookingsQuery['calendarBookings'] = (
    await owner.read(calendarBookings, { locationId, dates, groupByResource: false, withCancelled: false })
  ).calendarBookings;
  const shown = days.flatMap(({ columns }) => columns.flatMap(({ events }) => events));
  const faults: string[] = [];
  const seen = new Set<string>();
  for (const { start, details } of shown) {
    if (details.__typename !== 'CalendarBookingEvent') continue;
    const { appointmentId: id, employeeId, notes } = details;
    const visit = books.visits.get(id);
    const place = describe({ ...slotAt(start), employeeId: employeeId ?? '' });
    // The order matters, as an event gives one sentence at most: the note is compared only once
    // the booking is known, standing, new to the list and in its place.
    if (!visit) faults.push(`The calendar shows ${place}, and nobody has been told of that booking.`);
    else if (visit.isCancelled) faults.push(`Booking ${id} was canceled, and still stands on ${place}.`);
    else if (seen.has(id)) faults.push(`Booking ${id} stands twice.`);
    else if (place !== describe(visit))
      faults.push(`Booking ${id} stands on ${place}, not on ${describe(visit)}.`);
    else if (notes !== visit.note) faults.push(`Booking ${id} says “${notes}”, not “${visit.note}”.`);
    // Also noted when something was wrong with it, so that a misplaced booking isn't reported as
    // missing as well.
    seen.add(id);
  }

  const standing = [...books.visits.values()].filter(({ isCancelled }) => !isCancelled);
  for (const visit of standing)
    if (!seen.has(visit.id)) faults.push(`Booking ${visit.id} on ${describe(visit)} is missing.`);
  // Compares with later visits only, so that a pair comes up once and no visit meets itself.
  for (const [index, one] of standing.entries())
    for (const other of standing.slice(index + 1)) {
      // Starts at 10:00 and 10:30 are exactly 1800 seconds apart and don't clash; anything closer
      // does.
      const isClash =
        one.date === other.date &&
        one.employeeId === other.employeeId &&
        Math.abs(one.startInSeconds - other.startInSeconds) < VISIT_SECONDS;
      // One warning is enough, because whoever came first had nothing to be warned of.
      if (isClash && !one.isWarned && !other.isWarned)
        faults.push(
          `Bookings ${one.id} and ${other.id} are both on ${describe(one)}, and nobody was warned.`,
        );
    }
  return faults;
}
