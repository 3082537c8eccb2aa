/*
 * Plays sales, refunds and voids against a sandbox salon and checks what they do to a client's
 * points, tier and rewards, and to those of a friend who referred them. Tests that need a salon
 * open their own and take the path of a checkout: a cart is settled, lined up for payment and
 * paid, and the sale that comes back can be refunded or voided. Results are then read from the
 * tables, since balance and tier follow from the entries that these steps leave. The sums for
 * services rest on one price: a "Cut and finish" costs 58.00 and earns 58 points. Expiry is
 * checked on bare lists of entries, without a salon.
 */
import { expect, test } from 'vitest';
import { canMove } from '#sandbox/engines/calendar/canMove.ts';
import { enableMessage } from '#sandbox/engines/automatedMessages/settings.ts';
import { newOrder } from '#sandbox/engines/orders/orders.ts';
import { balanceOf } from '#sandbox/engines/orders/balance.ts';
import { addItem } from '#sandbox/engines/orders/fillCart.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { takePayments } from '#sandbox/engines/orders/pay.ts';
import { settle } from '#sandbox/engines/prices/discounts.ts';
import { pointsOf, rewardsFor, usesLeftOf } from '#sandbox/engines/prices/ledgers.ts';
import { chooseRewards, rewardOptions } from '#sandbox/engines/prices/rewards.ts';
import { methodIdOf } from '#sandbox/engines/payments/paymentKinds.ts';
import { partsOfAmount, refund, waysBack } from '#sandbox/engines/refunds/refund.ts';
import { refundableOf } from '#sandbox/engines/sales/refundable.ts';
import { voidSale } from '#sandbox/engines/refunds/voidSale.ts';
import { newClient, type Client } from '#sandbox/model/clients.ts';
import { newCampaign, type PointsEntry, type RewardTemplate } from '#sandbox/model/loyalty.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { World } from '#sandbox/world/World.ts';
import { welcomeReferred } from './earning.ts';
import { changeTemplate } from '#sandbox/engines/rewards/giveReward.ts';
import { movePoints, tierMovesOf, tierOf, writePoints } from './loyalty.ts';
import { expiredPoints } from './loyaltyExpiry.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * The helpers share one world and one author, whose `now` is read once, so whatever they write
 * carries the same moment. A test that needs an older entry changes its `at` afterwards. The
 * author has no world, and without one tiers and referrals send no messages.
 */
function openSalon() {
  const world = new World('earning');
  const { id: businessId } = world.open('main');
  const { tables } = world;
  const now = world.clock.now().toString();
  const author: Author = { tables, today: now.slice(0, 10), now, employeeId: null, publish() {} };
  const locationId = tables.locationsOf(businessId)[0]!.id;
  // Takes the first pricing level of a service. A name that the salon doesn't offer throws here.
  const levelOf = (wanted: string) =>
    tables.pricingLevelsOf(tables.servicesOf(businessId).find(({ name }) => name === wanted)!.id)[0]!.id;

  const addClient = (known: Partial<Client> = {}) =>
    tables.clients.add(
      newClient({
        id: tables.clients.newId(businessId),
        businessId,
        firstName: 'Ida',
        createdAt: now,
        ...known,
      }),
    );
  // Services are given by name and products by id. Each item is added to the order that the
  // previous step returned, and discounts are settled once all are in.
  const cart = (clientId: string, services: string[], productIds: string[] = []) => {
    const wanted = [
      ...services.map((name) => ({ itemType: 'SERVICE_PRICING_LEVEL' as const, itemId: levelOf(name) })),
      ...productIds.map((itemId) => ({ itemType: 'PRODUCT' as const, itemId })),
    ];
    return settle(
      author,
      wanted.reduce((order, item) => addItem(author, order, item), newOrder(author, locationId, clientId)),
    );
  };
  const pay = (order: ReturnType<typeof cart>): Sale => {
    const amount = balanceOf(tables, order).due;
    const ready = lineUp(author, order, { amount, paymentMethodType: 'CASH' });
    return tables.sales.need(takePayments(author, ready).saleId);
  };
  // What is left is worked out anew on each call, so without an amount this refunds the rest:
  // after 29.00 of 58.00, a second call gives back the other 29.00.
  const giveBack = (sale: Sale, amount?: string) => {
    const left = refundableOf(tables, sale);
    return refund(author, sale, left, partsOfAmount(tables, sale, left, amount ?? left.amount), {
      methodId: methodIdOf(waysBack(author, sale, left)[0]!),
      reason: 'other',
      merchantId: null,
      key: null,
    });
  };
  const addTemplate = (own: Partial<RewardTemplate> = {}) =>
    tables.rewardTemplates.add({
      id: tables.rewardTemplates.newId(businessId),
      businessId,
      type: 'PERCENTAGE_DISCOUNT',
      origin: 'TIERS',
      name: '10% off',
      value: '10',
      pricingLevelIds: null,
      productIds: null,
      minOrderAmount: null,
      allowStacking: true,
      ...own,
    });
  return { world, tables, businessId, author, addClient, cart, pay, giveBack, addTemplate };
}

test('a sale earns, a refund takes the points that are left, and its void gives back no more than that', () => {
  const { tables, businessId, author, addClient, cart, pay, giveBack } = openSalon();
  const { id: clientId } = addClient();
  const sale = pay(cart(clientId, ['Cut and finish']));
  expect(pointsOf(tables, clientId)).toBe(58);
  // Spends 50 of the 58 points. With no source, this line isn't among those that a recount reads
  // for the sale; it only lowers the balance to 8.
  writePoints(author, { businessId, clientId, points: -50, reason: 'reward', sourceId: null });

  // 53.00 is still paid, so 53 points are due and 5 are taken: 8 - 5 = 3. The void makes 58 due
  // again and returns those 5.
  const part = giveBack(sale, '5.00');
  expect(pointsOf(tables, clientId)).toBe(3);
  voidSale(author, part, '5000001');
  expect(pointsOf(tables, clientId)).toBe(8);
  // All 58 points should go, but only 8 are left, so 8 are taken. The void restores the full
  // progress of 58, yet returns just the 8 points that the refund took.
  const whole = giveBack(sale);
  expect(pointsOf(tables, clientId)).toBe(0);
  voidSale(author, whole, '5000001');
  expect(pointsOf(tables, clientId)).toBe(8);
});

test('points that were spent before a refund are never taken twice', () => {
  const { tables, businessId, author, addClient, cart, pay, giveBack } = openSalon();
  const { id: clientId } = addClient();
  const sale = pay(cart(clientId, ['Cut and finish']));
  writePoints(author, { businessId, clientId, points: -58, reason: 'reward', sourceId: null });
  // The balance is 0 at both refunds, so each writes a correction of 0 points. Voiding the first
  // makes 29 points due while the sale's lines still add up to 58, so nothing is missing and
  // nothing is returned. Voiding the second makes 58 due against the same 58.
  const [first, second] = [giveBack(sale, '29.00'), giveBack(sale)];
  for (const refunded of [first, second]) {
    voidSale(author, refunded, '5000001');
    expect(pointsOf(tables, clientId)).toBe(0);
  }
});

test('a refund after its points have expired takes none of those that were earned since', () => {
  const { tables, businessId, author, addClient, cart, pay, giveBack } = openSalon();
  const { id: clientId } = addClient();
  const sale = pay(cart(clientId, ['Cut and finish']));
  const [earned] = tables.pointsEntriesFrom(sale.id);
  // Dates the sale's points back far enough to have expired. The two lines below then take them
  // out and add 100 that have nothing to do with the sale.
  tables.pointsEntries.change(earned!.id, { at: '2020-03-19T12:00:00Z' });
  const write = (points: number, reason: PointsEntry['reason']) =>
    writePoints(author, { businessId, clientId, points, reason, sourceId: null });
  write(-58, 'expiry');
  write(100, 'adjustment');

  // The balance of 100 would cover the 58 points, so only the expiry of the original entry keeps
  // the refund from lowering it to 42.
  const refunded = giveBack(sale);
  expect(pointsOf(tables, clientId)).toBe(100);
  voidSale(author, refunded, '5000001');
  expect(pointsOf(tables, clientId)).toBe(100);
});

test('who is excluded pays as always and earns nothing', () => {
  const { tables, businessId, addClient, cart, pay } = openSalon();
  const { id: clientId } = addClient();
  tables.loyaltyExclusions.add({ id: 'x', businessId, clientId });
  expect(pay(cart(clientId, ['Cut and finish'])).paymentStatus).toBe('PAID');
  expect(tables.pointsEntriesOf(clientId)).toEqual([]);
});

test('what is left out of the program earns nothing', () => {
  const { tables, businessId, addClient, cart, pay } = openSalon();
  const { counted } = tables.loyaltySettings.need(businessId);
  const [left, other] = tables.products.where(
    (product) => product.businessId === businessId && product.salesEnabled,
  );
  for (const { id } of [left!, other!]) tables.products.change(id, { retailPrice: '10.00' });
  // With `all` set, the ids are exceptions: the first product is left out and the second still
  // counts, so 20.00 paid earns 10 points.
  tables.loyaltySettings.change(businessId, {
    counted: { ...counted, products: { all: true, ids: [left!.id] } },
  });
  const { id: clientId } = addClient();
  pay(cart(clientId, [], [left!.id, other!.id]));
  expect(pointsOf(tables, clientId)).toBe(10);
});

test('a rule that earns once earns again after its points were taken back', () => {
  const { tables, businessId, author, addClient, cart, pay, giveBack } = openSalon();
  tables.pointsCampaigns.add({
    ...newCampaign(businessId, 'APPOINTMENT_MILESTONE'),
    id: 'visits',
    minimumAppointmentValue: 0,
  });
  const { id: clientId } = addClient();
  // The visits must be today's and still movable. The iterator below hands out a different one for
  // each payment.
  const isToday = ({ id }: { id: string }) => tables.bookingsOf(id)[0]?.date === author.today;
  const visits = tables.appointments.where((visit) => canMove(visit) && isToday(visit)).values();
  const payVisit = () => {
    const { id } = visits.next().value!;
    tables.appointments.change(id, { clientId });
    const booked = { appointmentId: id, bookingId: tables.bookingsOf(id)[0]!.id };
    const order = cart(clientId, ['Cut and finish']);
    // Ties the items to the visit, because a visit's value is the sum of the items booked for it.
    return pay({ ...order, items: order.items.map((item) => ({ ...item, booked })) });
  };
  // Counts entries that gave points, including those taken back later: a refund lowers the
  // progress of the original entry but leaves its points as they were.
  const timesEarned = () =>
    tables.pointsEntriesOf(clientId).filter(({ reason, points }) => reason === 'visit' && points > 0).length;
  const [first] = [payVisit(), payVisit()];
  expect(timesEarned()).toBe(1);
  // The refund brings the first entry's progress to 0, so it no longer uses up the limit and the
  // next visit earns.
  giveBack(first!);
  payVisit();
  expect(timesEarned()).toBe(2);
});

test('a tier gives its rewards once, under the terms of that day, and each is used once', () => {
  const { tables, author, addClient, cart, pay, giveBack, addTemplate } = openSalon();
  const template = addTemplate();
  const silver = tables.tierDefinitions.find(({ name }) => name === 'Silver')!;
  tables.tierDefinitions.change(silver.id, { rewardTemplateIds: [template.id] });
  const client = addClient();
  const tier = () => tierOf(tables, client, author.now)?.name;
  const visit = () => cart(client.id, ['Cut and finish']);

  pay(visit());
  expect([tier(), rewardsFor(tables, visit()).length]).toEqual(['Bronze', 0]);
  const second = pay(visit());
  expect([tier(), rewardsFor(tables, visit()).length]).toEqual(['Silver', 1]);
  // Progress falls from 116 to 58, and with it the tier. The next sale reaches Silver again, but
  // the reward's cause names the tier and template, so no second one is given.
  giveBack(second);
  expect(tier()).toBe('Bronze');
  pay(visit());
  expect([tier(), rewardsFor(tables, visit()).length]).toEqual(['Silver', 1]);

  // The reward keeps the terms it was given under: 10% off 58.00 leaves 52.20, where the new 50%
  // would leave 29.00.
  changeTemplate(tables, template.id, { value: '50', name: 'Half' });
  const [reward] = rewardsFor(tables, visit());
  // Both carts pick the reward while it is unused. Paying one uses it up, so the other can't be
  // paid until settling it again drops the discount.
  const [here, there] = [1, 2].map(() => chooseRewards(tables, visit(), [{ id: reward!.id }]));
  expect(balanceOf(tables, here!).due).toBe('52.20');
  pay(here!);
  expect(() => pay(there!)).toThrow('used up');
  expect(settle(author, there!).discounts).toEqual([]);
});

test.each([
  ['Silver', 100, 'you’ve reached our Silver tier. Thank you for coming back.'],
  ['Gold', 250, 'you’ve reached our Gold tier. Enjoy your rewards!'],
])('a client who reaches %s reads of rewards only if it has any', (_, points, told) => {
  const { world, businessId, addClient } = openSalon();
  enableMessage(world, businessId, 'LOYALTY_TIER_REACHED');
  const { id: clientId } = addClient({ email: 'ida@example.com' });
  // This goes through the world and not the author, as a message is sent only where the ledger has
  // a world.
  movePoints(world, { businessId, clientId, points, reason: 'adjustment', sourceId: null });
  expect(world.outbox.at(-1)).toMatchObject({ to: 'ida@example.com', text: expect.stringContaining(told) });
});

test('a refund leaves the tier that the rest reaches, and takes nothing from what was earned since', () => {
  const { tables, businessId, author, addClient, cart, pay, giveBack } = openSalon();
  const client = addClient();
  // The history and the current tier are worked out separately and must agree. A tier with a goal
  // of 0 is never a move, as nobody passes it, hence the fallback to Bronze.
  const standing = () => {
    const last = tierMovesOf(tables, client, author.now).at(-1)?.tier.name;
    expect(last ?? 'Bronze').toBe(tierOf(tables, client, author.now)?.name);
    return last;
  };
  tables.loyaltySettings.change(businessId, { tierValidity: 'TWELVE_MONTHS' });
  // Six services earn 348 points. Refunding 150.00 leaves 198, enough for Silver but not for Gold.
  const large = pay(cart(client.id, Array<string>(6).fill('Cut and finish')));
  expect(standing()).toBe('Gold');
  const part = giveBack(large, '150.00');
  expect(standing()).toBe('Silver');
  voidSale(author, part, '5000001');
  expect(standing()).toBe('Gold');

  const [{ id }] = tables.pointsEntriesFrom(large.id) as [PointsEntry];
  tables.pointsEntries.change(id, { at: '2024-01-01T09:00:00Z' });
  pay(cart(client.id, Array<string>(2).fill('Cut and finish')));
  // The lost progress is recorded in the old sale's own entry, so the later 116 points stay whole.
  // Taken from today's progress instead, 116 - 348 would leave nothing for Silver.
  giveBack(large);
  expect(standing()).toBe('Silver');
});

test('a deleted tier is nobody’s any more, but who had reached it still reads of it', () => {
  const { tables, author, addClient, cart, pay } = openSalon();
  const client = addClient();
  pay(cart(client.id, Array<string>(6).fill('Cut and finish')));
  const gold = tierOf(tables, client, author.now)!;
  // The deletion must come after the entry: the history counts a tier only if it still stood at
  // that moment. The current tier ignores any tier with a deletion date, even one a second ahead.
  tables.tierDefinitions.change(gold.id, {
    deletedAt: Temporal.Instant.from(author.now).add({ seconds: 1 }).toString(),
  });
  expect(tierOf(tables, client, author.now)?.name).toBe('Silver');
  expect(tierMovesOf(tables, client, author.now).map(({ tier }) => tier.name)).toContain(gold.name);
});

test('a newcomer is rewarded at once, and who brought them with the first sale', () => {
  const { tables, businessId, author, addClient, cart, pay, giveBack, addTemplate } = openSalon();
  const [forNewcomer, forFriend] = [addTemplate({ name: 'Welcome' }), addTemplate({ name: 'Thanks' })];
  tables.loyaltySettings.change(businessId, {
    refereeTemplateId: forNewcomer.id,
    referrerTemplateIds: [forFriend.id],
  });
  const friend = addClient();
  const newcomer = addClient({ referrerId: friend.id });
  const held = ({ id }: Client) =>
    tables
      .rewardsOfClient(id)
      .filter((reward) => usesLeftOf(reward) > 0)
      .map(({ templateId }) => tables.rewardTemplates.need(templateId).name);

  // The second call changes nothing, because the reward is given once for the same cause.
  for (const _ of [1, 2]) welcomeReferred(author, newcomer.id);
  expect([held(newcomer), held(friend)]).toEqual([['Welcome'], []]);
  const missed = cart(newcomer.id, ['Cut and finish']);
  // A sale made up only of no-show fees is no purchase, so it neither rewards the friend nor
  // counts as the first sale.
  pay({ ...missed, items: missed.items.map((item) => ({ ...item, type: 'APPOINTMENT_NO_SHOW' })) });
  expect(held(friend)).toEqual([]);
  const first = pay(cart(newcomer.id, ['Cut and finish']));
  expect(held(friend)).toEqual(['Thanks']);
  const [reward] = tables.rewardsOfClient(friend.id);
  const open = chooseRewards(tables, cart(friend.id, ['Cut and finish']), [{ id: reward!.id }]);
  // The friend's unused reward is ended, not deleted, so a cart that had already chosen it can
  // still show it.
  giveBack(first);
  expect(held(friend)).toEqual([]);
  expect(rewardOptions(tables, open)).toMatchObject([{ selected: true }]);
  // Ending the reward also cleared its cause, so the first of these sales can earn a new one. The
  // second isn't a first purchase and gives nothing.
  const [again, later] = [1, 2].map(() => pay(cart(newcomer.id, ['Cut and finish'])));
  expect(held(friend)).toEqual(['Thanks']);
  // The other sale is still kept, so the reward stays. It ends only when that one is refunded too,
  // and voiding that refund gives it anew.
  giveBack(later!);
  expect(held(friend)).toEqual(['Thanks']);
  const mistake = giveBack(again!);
  expect(held(friend)).toEqual([]);
  voidSale(author, mistake, '5000001');
  expect(held(friend)).toEqual(['Thanks']);
});

// In the third case the 80 spent come out of the 100 from 2025, and the remaining 20 expire.
// Spending the newer 50 first would let 70 expire.
test.each([
  ['old points expire', [[100, '2025-01-01']], 100],
  ['new ones stay', [[100, '2026-01-01']], 0],
  [
    'the oldest are spent first',
    [
      [100, '2025-01-01'],
      [50, '2026-01-01'],
      [-80, '2026-02-01'],
    ],
    20,
  ],
  [
    'spent points don’t expire',
    [
      [100, '2025-01-01'],
      [-100, '2025-02-01'],
      [50, '2026-01-01'],
    ],
    0,
  ],
] as const)('%s', (_, lines, expired) => {
  const entries = lines.map(([points, at]) => ({ points, at }) as PointsEntry);
  // Points last one year here: those of 2025-01-01 end on 2026-01-01, before the day that is
  // checked, and those of 2026-01-01 don't.
  const endOf = ({ at }: PointsEntry) => Date.parse(at.replace(/^\d+/, (year) => String(Number(year) + 1)));
  expect(expiredPoints(entries, endOf, Date.parse('2026-03-19'))).toBe(expired);
});

test('who brought somebody reads what they have earned for it', () => {
  const { world, tables, businessId, author, addClient, cart, pay, addTemplate } = openSalon();
  // The author needs a world here, or the reward would be given without a message.
  Object.assign(author, { world });
  const template = addTemplate({ name: 'Free blow-dry' });
  tables.loyaltySettings.change(businessId, { referrerTemplateIds: [template.id] });
  enableMessage(world, businessId, 'LOYALTY_REFERRER_REWARDS_EARNED');
  const friend = addClient({ email: 'ida@example.com' });
  pay(cart(addClient({ referrerId: friend.id }).id, ['Cut and finish']));
  expect(world.outbox.filter(({ to }) => to === 'ida@example.com')).toMatchObject([
    { subject: 'You’ve earned a reward', text: expect.stringContaining('You’ve earned: Free blow-dry.') },
  ]);
});
