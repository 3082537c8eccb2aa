/*
 * Runs recurring memberships through whole months in sandbox worlds: sold at the desk, renewed by
 * link or by card, paused, canceled or left to lapse. `openClub` sets up one client and one plan
 * and returns helpers that share that world, its clock and a cursor into its outbox. A test
 * usually sells, waits until a renewal is due, pays or changes something, waits again, and then
 * compares the messages and the periods. Time moves only through `wait`, which also triggers the
 * renewals, so the order of waits, payments and changes is what each test is about.
 */
import { expect, test } from 'vitest';
import soldMemberships from '#sandbox/domains/checkout/sold-memberships/rest.ts';
import { historyOf } from '#sandbox/domains/checkout/sold-memberships/history.ts';
import { newOrder, saveCart } from '#sandbox/engines/orders/orders.ts';
import { addItem } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { noteProof } from '#sandbox/engines/calendar/provenBrowsers.ts';
import { cardsOnFileOf } from '#sandbox/engines/payments/cards.ts';
import { notificationsFor } from '#sandbox/engines/access/seenNotifications.ts';
import { membershipStatusOf } from '#sandbox/engines/prepaid/memberships.ts';
import { seeToRenewals } from '#sandbox/engines/orders/renewMemberships.ts';
import { placeOf } from '#sandbox/engines/prepaid/renewals.ts';
import { voidSale } from '#sandbox/engines/refunds/voidSale.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import page from './rest.ts';
import { authorOf } from '#sandbox/world/author.ts';

const HOUR = 3_600_000;

/** On 19 March, Nadia buys two skin fades a month for £55. */
function openClub(today = '2026-03-19') {
  // A random world for each call keeps tests apart. `ask` reuses the address, so its requests meet
  // the same clients, sales and clock.
  const address = `/?sandbox-world=${crypto.randomUUID()}`;
  const visit = new Visit(address, {});
  const { world, tables, workspace } = visit;
  world.clock.set(Temporal.Instant.from(`${today}T11:00:00Z`));
  const { clientId } = world.cases['test cards'] as { clientId: string };
  const { firstName, mobileNumber } = tables.clients.need(clientId);
  const plan = tables.membershipTemplates.find(({ name }) => name === 'Barber monthly')!;
  const ask = (params: Record<string, string>, body?: object, cookie?: string) =>
    Object.assign(new Visit(address, { cookie }), { params, body });
  // Looked up afresh on each call, so it includes periods added by renewals. Callers rely on the
  // order: the last one is the newest.
  const own = () => tables.membershipsOfClient(clientId).filter(({ templateId }) => templateId === plan.id);

  // A sale at the desk, paid in cash, so it leaves no card that could be charged later. It reads
  // the price at the moment of the sale.
  function sell() {
    const author = authorOf(visit);
    const [location] = tables.locationsOf(workspace.id);
    const cart = newOrder(author, location!.id, clientId);
    const { orderId } = saveCart(author, addItem(author, cart, { itemType: 'MEMBERSHIP', itemId: plan.id }));
    const order = tables.orders.need(orderId);
    const amount = tables.membershipTemplates.need(plan.id).price;
    return tables.sales.need(
      takePayments(author, lineUp(author, order, { paymentMethodType: 'CASH', amount })).saleId,
    );
  }
  /** Lets the mornings until a day pass. */
  function wait(until: string) {
    // Every day ends at 11:00 UTC, the hour at which the world starts, so a wait is made of whole
    // days. A date that isn’t later than the clock does nothing.
    const end = Temporal.Instant.from(`${until}T11:00:00Z`).epochMilliseconds;
    while (world.clock.milliseconds < end) {
      const after = world.clock.milliseconds;
      // At most one day at a time, so that messages and charges fall on their own days. From 19
      // March to 15 April that makes 27 steps; in a single jump, the renewals would see the whole
      // month as one stretch.
      world.clock.advance(Temporal.Duration.from({ milliseconds: Math.min(24 * HOUR, end - after) }));
      // Each stretch begins where the last one stopped, so none is skipped or seen twice.
      seeToRenewals(world, { after, until: world.clock.milliseconds });
    }
  }
  // How much of the outbox has been read. It counts messages to everybody, because `news` cuts the
  // list before it filters by number.
  let known = 0;
  /** What the client has read since the last time, without the link. */
  function news() {
    // Reading also uses up: a bare `news()` in a test drops what has come so far, so that the next
    // one returns only what is newer.
    const messages = world.outbox.slice(known).filter(({ to }) => to === mobileNumber);
    known = world.outbox.length;
    return messages.map(({ text }) =>
      text
        .replace(/http\S+/, 'LINK')
        .replace(`${firstName}, `, '')
        .replace(` ${workspace.name}`, ''),
    );
  }
  // With a body it posts, without one it reads. It takes the newest renewal in the workspace, so
  // after two sales it opens the page of the second.
  function open(body?: object, cookie?: string): string {
    const { token } = tables.membershipRenewalsOf(workspace.id).at(-1)!;
    const answer = page.routes[body ? 'POST /:token' : 'GET /:token']!(ask({ token }, body, cookie));
    return String((answer as { body: unknown }).body);
  }
  /** In the browser in which the client has shown who they are. */
  function openAsClient(body?: object) {
    // The same cookie is first noted as proven for this client and number and then sent along.
    // `open` without a cookie stands for anybody who holds the link.
    const cookie = 'client-browser=theirs';
    noteProof({ tables, headers: { cookie } }, { clientId, sentTo: mobileNumber });
    return open(body, cookie);
  }
  // Undefined as long as the page has no paying form, for example before the renewal is due.
  const termsOnPage = () => /name="terms" value="([^"]*)"/.exec(open())?.[1];
  // Reads the terms from the page right before it posts them, as a form that was just opened
  // would. They are read without the cookie even when `read` is `openAsClient`, which works
  // because they depend on the period and the offer, not on the reader.
  const pay = (card: string, consent?: string, read = open) =>
    read({ answer: 'pay', card, consent, terms: termsOnPage() });
  const desk = () => notificationsFor(visit).map(({ type }) => type);
  // Acts on the newest period, which after an early renewal is the one that hasn’t begun yet.
  const turn = (how: 'pause' | 'resume' | 'cancel') =>
    soldMemberships.routes[`POST /paid-plan-instances/:id/${how}`]!(
      ask({ id: own().at(-1)!.id }, { reason: '' }),
    );
  // The status is worked out at the world’s present time, so the same period can read active
  // before a wait and expired after it.
  const periods = () =>
    own().map((one) => `${one.startsOn} – ${one.validUntil} ${membershipStatusOf(authorOf(visit), one)}`);
  return {
    visit,
    world,
    tables,
    workspace,
    clientId,
    plan,
    own,
    sell,
    wait,
    news,
    open,
    openAsClient,
    pay,
    desk,
    turn,
    periods,
  };
}

test('once the location that sold it has closed, a membership goes on at the one that took over', () => {
  const { tables, workspace, own, sell } = openClub();
  const { locationId } = sell();
  // Chosen before the selling location is closed, from those still open.
  const heir = tables.locationsOf(workspace.id).findLast(({ deletedAt }) => !deletedAt)!;
  tables.locations.change(locationId, { deletedAt: '2026-03-20T17:00:00Z', successorId: heir.id });
  expect(placeOf(tables, own().at(-1)!)).toBe(heir.id);
});

test('a membership is renewed by link and by card, and a higher price has to be agreed first', () => {
  const { tables, plan, own, sell, wait, news, open, pay, periods, visit } = openClub();
  sell();
  expect(news()).toEqual([
    'your Barber monthly membership runs until 19 April 2026. It costs £55.00 every month. Before it ends, we’ll send you a link to renew it. You can cancel it at any time: LINK',
  ]);
  // Four days before the end there is neither a message nor a form; three days before, on 16
  // April, there are both.
  wait('2026-04-15');
  expect(news()).toEqual([]);
  expect(open()).not.toContain('name="card"');
  wait('2026-04-16');
  expect(news()).toEqual([
    'your Barber monthly membership ends on 19 April 2026. Renew it until 19 May 2026 for £55.00: LINK',
  ]);
  // A declined card adds no period, and the same link can be used again straight away.
  expect(pay('0002', '1')).toContain('The card was declined. Nothing was charged.');
  expect(own()).toHaveLength(1);
  expect(pay('4242', '1')).toContain('Thank you! You’ve paid.');
  expect(news()).toEqual([
    'thank you for renewing your Barber monthly membership. You’ve paid £55.00, and it runs until 19 May 2026. You can cancel it at any time: LINK',
  ]);
  // The consent given with the first payment carries this renewal: one message announces the
  // charge, the other confirms it, and nobody opens the page in between.
  wait('2026-05-20');
  expect(news()).toEqual([
    'your Barber monthly membership ends on 19 May 2026. On that day, we’ll renew it and charge £55.00 to your Visa *4242. You can change this until then: LINK',
    'thank you for renewing your Barber monthly membership. You’ve paid £55.00, and it runs until 19 June 2026. You can cancel it at any time: LINK',
  ]);
  // Consent was given at £55.00. At £60.00 the card isn’t charged, and the membership runs out
  // unless its holder pays.
  tables.membershipTemplates.change(plan.id, { price: '60.00' });
  wait('2026-06-21');
  expect(news()).toEqual([
    'your Barber monthly membership ends on 19 June 2026. It now costs £60.00 instead of £55.00, so we’ll only charge your card if you agree: LINK',
  ]);
  expect(periods().at(-1)).toBe('2026-05-20 – 2026-06-19 expired');
  // Paid two days after the end, so the new period starts on the day of payment, 21 June, and not
  // on 20 June. The days in between aren’t sold.
  pay('4242');
  expect(periods()).toEqual([
    '2026-03-19 – 2026-04-19 expired',
    '2026-04-20 – 2026-05-19 expired',
    '2026-05-20 – 2026-06-19 expired',
    '2026-06-21 – 2026-07-21 active',
  ]);
  // Periods that were already sold keep their price when the plan changes, and each has its own
  // sale.
  expect(own().map(({ price }) => price)).toEqual(['55.00', '55.00', '55.00', '60.00']);
  expect(new Set(own().map(({ saleId }) => saleId)).size).toBe(4);
  const history = historyOf(authorOf(visit), own()[3]!).map(({ eventType }) => eventType);
  expect(history).toEqual(['subscription_renewed']);
});

test('whoever has the link reads what it costs and until when it runs, and only the client which card pays, and of a pause', () => {
  const { sell, wait, open, openAsClient, pay, turn } = openClub();
  sell();
  wait('2026-04-16');
  pay('4242', '1');
  expect(openAsClient()).toContain('charge your card: Visa *4242.');
  // The full stop after “card” matters: a page that named the card would go on with a colon and
  // fail here. The `s` flag lets the pattern run across line breaks.
  expect(open()).toMatch(/runs until Tuesday, 19 May 2026.*£55\.00 every month.*charge your card\./s);
  expect(open()).not.toContain('4242');
  void turn('pause');
  expect(openAsClient()).toContain('It’s paused');
  // To others the page shows only the cost, without saying why nothing is being charged.
  expect(open()).not.toContain('paused');
});

test.each([
  ['it may be anybody’s', 'open', false],
  ['it’s theirs', 'openAsClient', true],
] as const)(
  'whoever renews by link and types the digits of a card on file means that one only in the client’s browser: %s',
  (_, how, isHers) => {
    const { tables, workspace, clientId, sell, wait, pay, ...club } = openClub();
    // Taken before paying, because a payment with consent may put a further card on file.
    const hers = cardsOnFileOf(tables, { clientId }).map(({ id }) => id);
    sell();
    wait('2026-04-16');
    pay('4242', '1', club[how]);
    // Both cases end with a card to charge. They differ in whether it’s one that she had before or
    // a new one with the same digits.
    const { card } = tables.membershipRenewalsOf(workspace.id).at(-1)!;
    expect([card !== null, hers.includes(card!.id)]).toEqual([true, isHers]);
  },
);

test('what was bought on the 31st ends on the last day of each month', () => {
  const { sell, wait, pay, periods } = openClub('2026-03-31');
  sell();
  wait('2026-04-28');
  pay('4242', '1');
  wait('2026-07-02');
  // Each end is reckoned from the 31st, not from the end before it. After 30 April comes 31 May,
  // where counting on from the 30th would give 30 May.
  expect(periods()).toEqual([
    '2026-03-31 – 2026-04-30 expired',
    '2026-05-01 – 2026-05-31 expired',
    '2026-06-01 – 2026-06-30 expired',
    '2026-07-01 – 2026-07-31 active',
  ]);
});

test('a card that is declined leads back to the link, and without a payment the membership ends after a week', () => {
  const { tables, sell, wait, news, pay, desk, periods, clientId } = openClub();
  sell();
  wait('2026-04-16');
  pay('4242', '1');
  // Swaps the digits of every card that names the client for those that get declined, so the
  // charge on 19 May fails although the consent still stands.
  for (const { id } of tables.cardsNamingClient(clientId)) tables.cardsOnFile.change(id, { last4: '0002' });
  wait('2026-05-18');
  // Drops the announcement of the charge, which came before the 19th.
  news();
  wait('2026-05-26');
  // A week after 19 May there has been one message about the failed charge, not one a day, and the
  // membership isn’t canceled yet.
  expect(news()).toEqual([
    'we couldn’t charge your card, so your Barber monthly membership hasn’t been renewed yet. Pay £55.00 here to keep it: LINK',
  ]);
  expect(desk()).toContain('payment_failed');
  wait('2026-06-30');
  expect(news()).toEqual([
    'your Barber monthly membership has been cancelled, because it wasn’t renewed. Nothing was charged.',
  ]);
  // Only the last period turns to cancelled. The one before had run its course and stays expired.
  expect(periods()).toEqual(['2026-03-19 – 2026-04-19 expired', '2026-04-20 – 2026-05-19 cancelled']);
});

test('a card that has expired by then isn’t charged: its client is asked to pay by link', () => {
  const { tables, clientId, own, sell, wait, news, pay } = openClub();
  sell();
  wait('2026-04-16');
  pay('4242', '1');
  news();
  // Good until the end of April 2026, so it’s still valid when she pays on the 16th but not on 19
  // May.
  for (const { id } of tables.cardsNamingClient(clientId))
    tables.cardsOnFile.change(id, { expMonth: 4, expYear: 2026 });
  wait('2026-05-20');
  // The usual link comes in place of the announcement, and no message speaks of a failed charge:
  // the card isn’t even tried.
  expect(news()).toEqual([
    'your Barber monthly membership ends on 19 May 2026. Renew it until 19 June 2026 for £55.00: LINK',
  ]);
  expect(own()).toHaveLength(2);
});

test('of two memberships alike, only the one that was paid for on its page goes on, and is charged', () => {
  const { own, sell, wait, pay } = openClub();
  sell();
  sell();
  // The second sale has the newest renewal, so it’s the one whose page `pay` opens.
  const [, second] = own();
  wait('2026-04-16');
  expect(pay('4242', '1')).toContain('Thank you! You’ve paid.');
  wait('2026-05-21');
  const renewed = own().slice(2);
  expect(renewed.map(({ startsOn }) => startsOn)).toEqual(['2026-04-20', '2026-05-20']);
  // Both later periods belong to the second membership. The first, with the same plan and dates,
  // gets none, so a consent holds for one renewal and not for all that a client has of a plan.
  expect(new Set(renewed.map(({ renewalId }) => renewalId))).toEqual(new Set([second!.renewalId]));
});

type Club = ReturnType<typeof openClub>;

test.each([
  [
    'every week instead of every month',
    ({ tables, plan }: Club) => tables.membershipTemplates.change(plan.id, { expirationPeriod: 'days_7' }),
    ['your Barber monthly membership ends on 19 May 2026. Renew it until 26 May 2026 for £55.00: LINK'],
  ],
  [
    'after being blocked',
    ({ tables, clientId }: Club) => tables.clients.change(clientId, { blocked: true }),
    [],
  ],
])('nobody is charged %s, whether it was so before or after the last message', (_, change, told) => {
  // The message about the charge goes out on 16 May, three days before the end. The change comes
  // once before it and once after it, and the outcome has to be the same.
  for (const day of ['2026-05-14', '2026-05-17']) {
    const club = openClub();
    club.sell();
    club.wait('2026-04-16');
    club.pay('4242', '1');
    club.wait(day);
    club.news();
    change(club);
    // Still within the week after 19 May, so no message about a cancellation mixes in.
    club.wait('2026-05-25');
    expect(club.own()).toHaveLength(2);
    expect(club.news()).toEqual(told);
  }
});

test('during a pause nobody is asked to pay, and it takes no day away', () => {
  const { sell, wait, news, pay, turn, periods } = openClub();
  sell();
  wait('2026-04-16');
  pay('4242');
  void turn('pause');
  // Pausing reaches the period that has been paid ahead as well as the current one.
  expect(periods()).toEqual(['2026-03-19 – 2026-04-19 paused', '2026-04-20 – 2026-05-19 paused']);
  news();
  wait('2026-05-16');
  expect(news()).toEqual([]);
  void turn('resume');
  // Paused for 30 days, from 16 April to 16 May, so both periods move by 30 days: 19 April becomes
  // 19 May, and 19 May becomes 18 June. The second keeps its 30 days rather than being reckoned as
  // a month again.
  expect(periods()).toEqual(['2026-03-19 – 2026-05-19 active', '2026-05-20 – 2026-06-18 inactive']);
});

test('a pause in the next period leaves the one before as it was', () => {
  const { sell, wait, pay, turn, periods } = openClub();
  sell();
  wait('2026-04-16');
  pay('4242');
  wait('2026-04-20');
  void turn('pause');
  wait('2026-04-22');
  void turn('resume');
  // Two days of pause move the end from 19 May to 21 May. The first period was over before the
  // pause began.
  expect(periods()).toEqual(['2026-03-19 – 2026-04-19 expired', '2026-04-20 – 2026-05-21 active']);
});

test('canceled, it holds until the last day that is paid', () => {
  const { tables, clientId, sell, wait, news, open, desk, periods } = openClub();
  sell();
  wait('2026-04-16');
  expect(open({ answer: 'cancel' })).toContain('enter the code that we’ve sent you by text message');
  const code = /\d{6}/.exec(news().at(-1)!)![0];
  // Whoever has a forwarded link doesn't have the code.
  open({ answer: 'cancel', code: String((Number(code) + 1) % 1_000_000).padStart(6, '0') });
  expect(open()).not.toContain('It has been cancelled.');
  // A wrong code must not count as proof of who is in the browser.
  expect(tables.provenBrowsersOf(clientId)).toEqual([]);
  expect(open({ answer: 'cancel', code })).toContain('It has been cancelled.');
  // The same code opens what else is theirs in that browser.
  expect(tables.provenBrowsersOf(clientId)).toHaveLength(1);
  expect(news()).toEqual([
    'your Barber monthly membership has been cancelled. You can use it until 19 April 2026, and you won’t be charged again.',
  ]);
  expect(desk()).toContain('membership_canceled');
  // Still active, because what has been paid for can be used up. It reads cancelled only after 19
  // April.
  expect(periods()).toEqual(['2026-03-19 – 2026-04-19 active']);
  wait('2026-05-20');
  expect(news()).toEqual([]);
  expect(periods()).toEqual(['2026-03-19 – 2026-04-19 cancelled']);
});

test('without card payments the desk is told to renew it, and what it sells goes on where the last period ends', () => {
  const { visit, world, tables, workspace, sell, wait, news, desk, periods } = openClub();
  sell();
  news();
  tables.businesses.change(workspace.id, { quorvelPayStatus: 'disabled' });
  wait('2026-04-17');
  expect(news()).toEqual([
    'your Barber monthly membership ends on 19 April 2026. You can renew it at the salon for £55.00.',
  ]);
  expect(desk()).toContain('membership_due');
  // Sold while the first period still runs, so it begins on the day after that one ends.
  const mistaken = sell();
  expect(periods().at(-1)).toBe('2026-04-20 – 2026-05-19 inactive');
  voidSale(authorOf(visit), mistaken, visit.employee.id);
  sell();
  // The voided period doesn’t count: the next sale starts on 20 April again, not on 20 May.
  expect(periods()).toEqual([
    '2026-03-19 – 2026-04-19 active',
    '2026-04-20 – 2026-05-19 voided_sale',
    '2026-04-20 – 2026-05-19 inactive',
  ]);
  // All three sales belong to one renewal, so its holder has one link.
  expect(tables.membershipRenewalsOf(workspace.id)).toHaveLength(1);
  // One message of thanks for each of the two later sales, including the one that was voided.
  expect(world.outbox.filter(({ text }) => text.includes('renewing'))).toHaveLength(2);
});

test('what was sold before memberships renewed ends with its period', () => {
  const { tables, workspace, wait, world } = openClub();
  // Counts what the world starts with, since this test sells nothing itself.
  const before = tables.membershipsOf(workspace.id).length;
  wait('2026-06-30');
  expect(tables.membershipsOf(workspace.id)).toHaveLength(before);
  expect(world.outbox.filter(({ text }) => text.includes('membership'))).toEqual([]);
});
