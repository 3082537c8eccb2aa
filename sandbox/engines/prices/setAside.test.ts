// A client books more visits than what they hold covers. Each is checked out at the price that was named.
import { expect, test } from 'vitest';
import { modifierIdOf } from '#sandbox/domains/appointments/prices/priceModifiers.ts';
import { noticesForSeries, priceNoticesOf } from '#sandbox/domains/appointments/prices/priceNotices.ts';
import { readPrices } from '#sandbox/domains/appointments/prices/readPrices.ts';
import {
  type AppointmentInput,
  readAppointment,
} from '#sandbox/domains/appointments/saving/readAppointment.ts';
import { createAppointment } from '#sandbox/domains/appointments/saving/writeAppointment.ts';
import { bookForClient } from '#sandbox/engines/visits/bookForClient.ts';
import { newOrder, saveCart } from '#sandbox/engines/orders/orders.ts';
import { addAppointment, addItem, removeItem } from '#sandbox/engines/orders/fillCart.ts';
import { followAppointment, followPrices } from '#sandbox/engines/orders/followAppointment.ts';
import { lineUp } from '#sandbox/engines/orders/lineUp.ts';
import { cancelOrder, takePayments } from '#sandbox/engines/orders/pay.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { newClient } from '#sandbox/model/clients.ts';
import type { Reward } from '#sandbox/model/loyalty.ts';
import type { Order } from '#sandbox/model/orders.ts';
import { nextDay } from '#sandbox/world/wallClock.ts';
import { cartOfAppointment } from './appointmentCart.ts';
import { discountOptions, manualDiscount, settle } from './discounts.ts';
import { emptyCart } from './items.ts';
import { rewardsFor } from './ledgers.ts';
import { priceCart } from './priceCart.ts';
import { rewardOptions } from './rewards.ts';
import { authorOf } from '#sandbox/world/author.ts';

/**
 * Decides which table `give` writes to; the two kinds of holding share the number of uses and the
 * last day, so that one test can run over both.
 */
type Holding = 'membership' | 'package';

/**
 * Opens a world under a random name, so that tests don't see one another's bookings. The helpers
 * it returns work on the same tables and clock: what `give` adds changes what `priceOf` answers
 * next, and `checkOut` moves the day for whatever is called after it. The clock starts on 19
 * March, four weeks before the first visit.
 */
function openSalon() {
  const visit = new Visit(`/?sandbox-world=${crypto.randomUUID()}`, {});
  const { world, tables, workspace } = visit;
  const goTo = (day: string) => world.clock.set(Temporal.Instant.from(`${day}T09:00:00Z`));
  goTo('2026-03-19');
  const { id: businessId } = workspace;
  const { id: locationId } = tables.locationsOf(businessId).find(({ name }) => name === 'Marylebone')!;
  const { id: employeeId } = tables.employeesOf(businessId).find(({ firstName }) => firstName === 'Tomasz')!;
  const level = tables.pricingLevelsOf(
    tables.servicesOf(businessId).find(({ name }) => name === 'Blow-dry')!.id,
  )[0]!;
  const clientId = tables.clients.newId(businessId);
  tables.clients.add(newClient({ id: clientId, businessId, firstName: 'Ida', createdAt: '2026-03-01' }));
  // Ids of a package and a membership that the world already holds. `give` copies those and
  // overrides the owner, the scope, the uses and the end.
  const sold = world.cases as Record<string, Record<string, string>>;

  /** Three blow-dries until that day. */
  function give(holding: Holding, lastDay: string) {
    // The one benefit of the copy gets the id of the package with `-1` behind it, by which a test
    // can tell which holding has paid. The end at 22:59:59 UTC is still on `lastDay` on a London
    // clock, in summer time as in winter time.
    if (holding === 'package') {
      const id = tables.packageInstances.newId(businessId);
      const known = tables.packageInstances.need(sold['a sold package']!.packageId);
      const benefits = [{ ...known.benefits[0]!, id: `${id}-1`, ids: [`spl${level.id}`], quantity: 3 }];
      const expiresAt = `${lastDay}T22:59:59Z`;
      return tables.packageInstances.add({ ...known, id, clientId, benefits, expiresAt, locationIds: [] });
    }
    // The three sessions are entered twice under the new id: as a term of the membership and as a
    // movement of what was bought. Keep both at the same number when changing either.
    const id = tables.memberships.newId(businessId);
    const known = tables.memberships.need(sold['a sold membership']!.membershipId);
    const terms = { sessions: 3, pricingLevelIds: [level.id], validUntil: lastDay };
    const bought = { id: tables.sessionMovements.newId(businessId), businessId, sourceId: known.saleId };
    tables.sessionMovements.add({ ...bought, membershipId: id, quantity: 3, reason: 'bought', at: '' });
    return tables.memberships.add({ ...known, ...terms, id, clientId });
  }

  // One blow-dry at 10:00, as 36,000 seconds are ten hours after midnight. It is the base for the
  // lines of `atDesk` and `noticesInForm`.
  const item = {
    key: 'a',
    servicePricingLevelId: level.id,
    employeeId,
    employeeRequested: false,
    startInSeconds: 36_000,
    segments: level.segments,
    serviceAddOns: [],
    resourceIds: [],
  };
  // Without `occurrences` there is no recurrence and one visit is saved. With it, the visits are a
  // week apart and the returned one leads to the others by its `seriesId`.
  function atDesk(date: string, occurrences?: number, prices?: AppointmentInput['prices'], services = 1) {
    const recurrence = occurrences
      ? { intervalBase: 'WEEKLY' as const, intervalMultiplier: 1, occurrences }
      : undefined;
    // Services of one visit need keys of their own and start two hours apart, so with two of them
    // the employee is busy from 10:00 and from 12:00 without overlap.
    const items = Array.from({ length: services }, (_, index) => ({
      ...item,
      key: `${index}`,
      startInSeconds: item.startInSeconds + index * 7200,
    }));
    const input = { locationId, date, customerId: clientId, notes: '', items, recurrence, prices };
    return createAppointment(visit, readAppointment(visit, input), crypto.randomUUID(), true);
  }
  // Books as the client does, for the same time and employee as at the desk. A `reward` given here
  // is taken with the booking itself, so it is part of what the client was told.
  const online = (date: string, reward?: Reward) =>
    bookForClient(visit.world, {
      clientId,
      reward,
      channel: 'book_now_link',
      locationId,
      date,
      levels: [level],
      visits: [[{ employeeId, startInSeconds: 36_000, segments: level.segments, resourceIds: [] }]],
    });
  // Three ways to book the same days, each returning the visits in order of date. The series takes
  // just the first date and the number of dates from its argument, so it matches the other two as
  // long as the dates are a week apart.
  const BOOK = {
    online: (dates: string[]) => dates.map((date) => online(date)),
    'at the desk': (dates: string[]) => dates.map((date) => atDesk(date)),
    'as a series': (dates: string[]) =>
      tables.appointmentsOfSeries(atDesk(dates[0]!, dates.length).seriesId!),
  };
  // Asks what the form would show before anything is saved: the line is priced for the first day,
  // then the weekly rule is laid over that cart. No visit is added, so no use is kept for one.
  function noticesInForm(date: string, occurrences: number) {
    const line = { ...item, ref: item.key, catalogId: level.id };
    const cart = readPrices(visit, { locationId, customerId: clientId, date, items: [line] })(date);
    const rule = { intervalBase: 'WEEKLY', intervalMultiplier: 1, occurrences, endsAt: null } as const;
    return noticesForSeries(visit, cart, date, rule);
  }
  const noticesOf = ({ id }: Appointment) => priceNoticesOf(visit, tables.appointments.need(id));
  // Prices the visit anew from the tables, read by id because the appointment that a test holds
  // may be older than the last change. Nothing is saved, so it can be asked before and after a
  // change.
  const priceOf = ({ id }: Appointment) =>
    priceCart(cartOfAppointment(tables, tables.appointments.need(id))).total;
  // Pays on the day of the visit, so whether a membership or package has ended is judged as it
  // would be then. The clock stays there afterwards, which is why the tests check visits out in
  // order of date.
  function checkOut({ id }: Appointment) {
    goTo(tables.bookingsOf(id)[0]!.date);
    const author = authorOf(visit);
    const cart = addAppointment(author, newOrder(author, locationId, null), tables.appointments.need(id));
    const order = tables.orders.need(saveCart(author, cart).orderId);
    const amount = priceCart(order).total;
    // A total of '0.00' becomes the number 0, and the order is then closed without a cash line. An
    // amount such as '38.00' is lined up in full first.
    takePayments(
      author,
      Number(amount) ? lineUp(author, order, { paymentMethodType: 'CASH', amount }) : order,
    );
    return amount;
  }
  /** The rewards that the till offers for it now. */
  const optionsFor = ({ id }: Appointment) => {
    // This cart isn't saved, so asking for the options leaves no open order behind that could hold
    // a reward.
    const author = authorOf(visit);
    const cart = newOrder(author, locationId, null);
    return rewardOptions(tables, addAppointment(author, cart, tables.appointments.need(id)));
  };
  // Leaves a saved, unpaid order for the visit and returns its id. Tests read it again by that id
  // to see what a later change has done to it.
  function putInCart(appointment: Appointment) {
    const author = authorOf(visit);
    return saveCart(author, addAppointment(author, newOrder(author, locationId, null), appointment)).orderId;
  }
  // A sale without a visit, so what the client holds is looked up for today. Returns the price
  // and, if the first discount on offer is held back, the day of the visit that it is kept for.
  function atCounter() {
    const author = authorOf(visit);
    const wanted = { itemType: 'SERVICE_PRICING_LEVEL', itemId: level.id };
    const cart = addItem(author, newOrder(author, locationId, clientId), wanted);
    const [option] = discountOptions(author, cart, cart.items[0]!);
    return [priceCart(cart).total, option?.hindrance?.visitDate];
  }
  /** 15% off one visit, until that moment. */
  function giveReward(expiresAt: string) {
    // The copied template loses its limits on services and on the minimum purchase, so that just
    // the end and the number of uses can keep the reward out. 15% off 38.00 takes 5.70 and leaves
    // 32.30, the price that the tests look for.
    const id = tables.rewards.newId(businessId);
    const template = tables.rewardTemplates.find((one) => one.type === 'PERCENTAGE_DISCOUNT')!;
    const terms = { pricingLevelIds: null, minOrderAmount: null };
    const templateId = tables.rewardTemplates.add({ ...template, ...terms, id: `${id}-template` }).id;
    return tables.rewards.add({
      id,
      businessId,
      clientId,
      templateId,
      value: '15',
      saleIds: [],
      uses: 1,
      expiresAt,
    });
  }
  // Asks with an empty cart for a visit on that day, so the end of the reward is compared with
  // `date` and not with today.
  const isOffered = (date: string) =>
    rewardsFor(tables, { ...emptyCart(tables, locationId, clientId), visitDate: date }).length > 0;
  return {
    tables,
    author: authorOf(visit),
    putInCart,
    give,
    giveReward,
    isOffered,
    BOOK,
    atDesk,
    noticesInForm,
    online,
    noticesOf,
    priceOf,
    checkOut,
    optionsFor,
    atCounter,
  };
}

/**
 * Five Thursdays: 16, 23 and 30 April, 7 and 14 May. A holding of three uses ends between the
 * third and the fourth, and one that ends on 29 April between the second and the third, with a use
 * left over.
 */
const WEEKS = [0, 7, 14, 21, 28].map((days) => nextDay('2026-04-16', days));

test.each(
  (['membership', 'package'] as const).flatMap((holding) =>
    (['online', 'at the desk', 'as a series'] as const).flatMap((way) => [
      [holding, way, '2026-12-31', ['0.00', '0.00', '0.00', '38.00', '38.00']] as const,
      [holding, way, '2026-04-29', ['0.00', '0.00', '38.00', '38.00', '38.00']] as const,
    ]),
  ),
)('a %s pays for visits booked %s until it is used up or ends on %s', (holding, way, lastDay, prices) => {
  const { give, BOOK, priceOf, checkOut } = openSalon();
  give(holding, lastDay);
  const visits = BOOK[way](WEEKS);
  // All the prices are read before the first checkout, when `keptForVisits` has to share out three
  // uses among five visits. Checking out then has to give the same list, although each payment
  // changes what is left and what is still unpaid.
  expect(visits.map(priceOf)).toEqual(prices);
  expect(visits.map(checkOut)).toEqual(prices);
});

test('what is bought after the booking pays for it, and what is kept for a visit isn’t used at the counter', () => {
  const { give, BOOK, priceOf, checkOut, atCounter } = openSalon();
  const visits = BOOK['at the desk'](WEEKS.slice(0, 3));
  expect(visits.map(priceOf)).toEqual(['38.00', '38.00', '38.00']);
  give('package', '2026-12-31');
  // The uses aren't stored with the visits but shared out anew at each question, so a package that
  // is added later reaches visits that were booked at 38.00.
  expect(visits.map(priceOf)).toEqual(['0.00', '0.00', '0.00']);
  // All three uses are spoken for by the three visits, so the counter charges in full and names
  // the first of those days.
  expect(atCounter()).toEqual(['38.00', WEEKS[0]]);
  expect(visits.map(checkOut)).toEqual(['0.00', '0.00', '0.00']);
});

test('a visit uses what ends first, so that nothing lapses beside it', () => {
  const { give, atDesk, tables } = openSalon();
  // The membership is added first and ends last, so the order of adding can't explain the result:
  // `coversOn` sorts by last day, which puts 30 April before 31 December.
  give('membership', '2026-12-31');
  const { id } = give('package', '2026-04-30');
  const { items } = cartOfAppointment(tables, atDesk('2026-04-16'));
  expect(items[0]!.discounts).toMatchObject([{ id: `${id}-1` }]);
});

test('a reward is taken for one visit, and for none after its end', () => {
  const { giveReward, isOffered, online, priceOf, checkOut } = openSalon();
  const reward = giveReward('2026-04-20T12:00:00Z');
  // The reward ends at noon on the 20th, and a visit on that day is already too late for it.
  expect([isOffered('2026-04-19'), isOffered('2026-04-20')]).toEqual([true, false]);
  const visit = online(WEEKS[0]!, reward);
  // The reward would still be valid on the 19th, but its single use is now held by the visit of
  // the 16th.
  expect([priceOf(visit), isOffered('2026-04-19')]).toEqual(['32.30', false]);
  expect(checkOut(visit)).toBe('32.30');
});

test('a reward stays with its visit while that is paid in part without it', () => {
  const { tables, author, giveReward, isOffered, online, priceOf, putInCart } = openSalon();
  const visit = online(WEEKS[0]!, giveReward('2026-12-31T12:00:00Z'));
  // A percentage reward sits in the discounts of the cart, not of an item, so emptying that list
  // brings the price back to 38.00. The 10.00 in cash then leaves 28.00 to pay and the order stays
  // open.
  const cart = { ...tables.orders.need(putInCart(visit)), discounts: [] };
  const cash = { paymentMethodType: 'CASH', amount: '10.00' } as const;
  const draft = takePayments(author, lineUp(author, cart, cash));
  expect([draft.status, isOffered(WEEKS[1]!)]).toEqual(['OPEN', false]);
  cancelOrder(author, draft);
  // Cancelling the draft must not free the reward: the visit was agreed with it and still costs
  // 32.30.
  expect([priceOf(visit), isOffered(WEEKS[1]!)]).toEqual(['32.30', false]);
});

test('a reward for two visits covers the second while the first, paid ahead, waits for the rest of a larger sale', () => {
  const { tables, author, giveReward, online, priceOf, putInCart } = openSalon();
  const reward = giveReward('2026-12-31T12:00:00Z');
  // Has to come before the bookings, as the second could not take the reward while it had a single
  // use.
  tables.rewards.change(reward.id, { uses: 2 });
  const [first, second] = WEEKS.slice(0, 2).map((date) => online(date, reward)) as [Appointment, Appointment];
  const pay = (cart: Order, amount: string) =>
    takePayments(author, lineUp(author, cart, { paymentMethodType: 'CASH', amount }));
  pay(tables.orders.need(putInCart(first)), '32.30');
  // The visit is read again because paying may have changed it. With another blow-dry in the same
  // sale, 10.00 isn't enough to close it.
  const cart = tables.orders.need(putInCart(tables.appointments.need(first.id)));
  const wanted = { itemType: 'SERVICE_PRICING_LEVEL', itemId: cart.items[0]!.catalogId };
  const { orderId } = saveCart(author, addItem(author, cart, wanted));
  expect(pay(tables.orders.need(orderId), '10.00').status).toBe('OPEN');
  // The reward has two uses for two visits. If the first visit counted twice, once as paid and
  // once in the open sale, none would be left here and the price would be 38.00.
  expect(priceOf(second)).toBe('32.30');
});

test('what a client was told of stays with its visit when one that was booked before it changes or is paid', () => {
  const { tables, give, giveReward, atDesk, online, priceOf, checkOut, optionsFor } = openSalon();
  const first = atDesk(WEEKS[0]!);
  const { id: orderId, items } = tables.orders.need(tables.appointments.need(first.id).purchaseOrderId);
  // A service with a discount of its own isn't open to cover, so while this one stands the first
  // visit lays no claim to the membership and the next three can be promised its sessions.
  const cheaper = items.map((item) => ({
    ...item,
    discounts: [manualDiscount({ valueType: 'FIXED', value: '8' })],
  }));
  tables.orders.change(orderId, { items: cheaper });
  give('membership', '2026-12-31');
  const later = [
    ...WEEKS.slice(1, 4).map((date) => online(date)),
    online(WEEKS[4]!, giveReward('2026-12-31T12:00:00Z')),
  ];
  // Without the discount the first visit could be covered again, and it was booked before the
  // others. It still gets nothing, because `keptForVisits` first serves the visits whose clients
  // were told of a cover, and those take all three sessions.
  tables.orders.change(orderId, { items });
  expect(optionsFor(first)).toEqual([]);
  expect([first, ...later].map(priceOf)).toEqual(['38.00', '0.00', '0.00', '0.00', '32.30']);
  expect([first, ...later].map(checkOut)).toEqual(['38.00', '0.00', '0.00', '0.00', '32.30']);
});

test('a visit that gets another price while a membership covers it also has that price in a cart that waits', () => {
  const { tables, author, give, atDesk, putInCart } = openSalon();
  const { id } = give('membership', '2026-12-31');
  const visit = tables.appointments.need(atDesk(WEEKS[0]!).id);
  const cartId = putInCart(visit);
  const order = tables.orders.need(visit.purchaseOrderId);
  // Called before the order changes, and the function it returns after that, so that the change
  // lies between the two. Swapping these lines would leave nothing to follow.
  const follow = followAppointment(author, visit);
  tables.orders.change(order.id, { items: order.items.map((item) => ({ ...item, listPrice: '50.00' })) });
  follow();
  const price = () => priceCart(settle(author, tables.orders.need(cartId))).total;
  // The membership takes off 100%, so the new price can't be seen yet. Once it is cancelled, 50.00
  // instead of 38.00 shows that the waiting cart has taken the new price over.
  expect(price()).toBe('0.00');
  tables.memberships.change(id, { status: 'CANCELLED' });
  expect(price()).toBe('50.00');
});

test('a cart that waits costs what its visit costs once a membership no longer covers it', () => {
  const { tables, author, give, giveReward, online, priceOf, putInCart } = openSalon();
  const visit = online(WEEKS[0]!, giveReward('2026-12-31T12:00:00Z'));
  const { id } = give('membership', '2026-12-31');
  // The reward lies on the whole cart, so the service itself has no other discount and the
  // membership, bought later, can cover it.
  const covered = tables.orders.need(putInCart(visit));
  expect(priceCart(covered).total).toBe('0.00');
  tables.memberships.change(id, { status: 'CANCELLED' });
  const anew = settle(author, followPrices(author, covered));
  expect([priceCart(anew).total, priceOf(visit)]).toEqual(['32.30', '32.30']);
  // `covered` still has the membership in it and is refused. The refusal also leaves the saved
  // cart at its new price, so the desk can go on from there with 32.30.
  expect(() => takePayments(author, covered)).toThrow('used up');
  expect(priceCart(tables.orders.need(covered.id)).total).toBe('32.30');
  const typed = { ...anew, items: anew.items.map((item) => ({ ...item, manualPrice: '20.00' })) };
  // With a price typed by hand there is nothing to follow: the very same object comes back, not an
  // equal copy.
  expect(followPrices(author, typed)).toBe(typed);
});

test('nobody pays more in a cart that was left open than a membership bought since leaves to pay', () => {
  const { tables, author, give, atDesk, putInCart } = openSalon();
  const open = tables.orders.need(putInCart(atDesk(WEEKS[0]!)));
  give('membership', '2026-12-31');
  // `open` was read before the membership was added, as on a screen that hasn't been refreshed.
  // Paying its old total has to fail, or the client would pay 38.00 for a visit that is covered.
  const pay = () =>
    takePayments(author, lineUp(author, open, { paymentMethodType: 'CASH', amount: '38.00' }));
  expect(pay).toThrow('has changed');
  expect(priceCart(tables.orders.need(open.id)).total).toBe('0.00');
});

test.each<[string, (order: Order) => Order]>([
  ['taken a service out', (order) => removeItem(order, order.items[1]!)],
  [
    'named another seller',
    (order) => ({ ...order, items: order.items.map((item) => ({ ...item, employeeId: null })) }),
  ],
])('once the desk has %s, that stays when a membership is bought, which then pays', (_, edit) => {
  const { tables, author, give, atDesk, putInCart } = openSalon();
  // Two services, so that one can be taken out and a line is left. With both kept, the three
  // sessions of the membership are enough for the two.
  const orderId = putInCart(atDesk(WEEKS[0]!, undefined, undefined, 2));
  const edited = tables.orders.need(saveCart(author, edit(tables.orders.need(orderId))).orderId);
  give('membership', '2026-12-31');
  const amount = priceCart(edited).total;
  expect(() => takePayments(author, lineUp(author, edited, { paymentMethodType: 'CASH', amount }))).toThrow(
    'has changed',
  );
  const left = tables.orders.need(orderId);
  // Compares the ids and sellers of the lines: bringing the price up to date must not put the
  // removed service back or name the old seller again.
  const linesOf = ({ items }: Order) => items.map(({ id, employeeId }) => [id, employeeId]);
  expect([linesOf(left), priceCart(left).total]).toEqual([linesOf(edited), '0.00']);
});

test('if what has covered a visit ends while its cart waits, another membership does', () => {
  const { tables, author, give, atDesk, putInCart } = openSalon();
  const { id } = give('package', '2026-12-31');
  const cart = tables.orders.need(putInCart(atDesk(WEEKS[0]!)));
  give('membership', '2026-12-31');
  // 1 April is still ahead of today, 19 March, but before the visit on 16 April. The package has
  // to be judged on the day of the visit.
  tables.packageInstances.change(id, { expiresAt: '2026-04-01T00:00:00Z' });
  expect(() => takePayments(author, cart)).toThrow('used up');
  expect(priceCart(tables.orders.need(cart.id)).total).toBe('0.00');
});

test('a reward can’t pay ahead for a visit after its end', () => {
  const { giveReward, atDesk, optionsFor } = openSalon();
  giveReward('2026-04-20T12:00:00Z');
  // The reward ends on 20 April. For the visit on the 16th nothing stands in its way; for the
  // 23rd, `linesFor` drops the line as too late, and with no line left the reward has nothing to
  // apply to.
  const hindrances = WEEKS.slice(0, 2).map((date) => optionsFor(atDesk(date))[0]?.hindrance?.kind);
  expect(hindrances).toEqual([undefined, 'NoEligibleItemsInOrder']);
});

test('a reward that is chosen at the desk is taken for the first visit of a series only', () => {
  const { tables, giveReward, atDesk, priceOf, checkOut } = openSalon();
  const { id } = giveReward('2026-12-31T12:00:00Z');
  const reward = { id, type: 'REWARD' } as const;
  // The desk names a reward by the id of its price modifier, not by its own id, so the id is built
  // with the same function that the prices use.
  const chosen = [{ ...reward, id: modifierIdOf(reward, 'BASKET') }];
  const prices = { lines: [], selectedPriceModifiers: chosen };
  const visits = tables.appointmentsOfSeries(atDesk(WEEKS[0]!, 3, prices).seriesId!);
  expect(visits.map(priceOf)).toEqual(['32.30', '38.00', '38.00']);
  expect(visits.map(checkOut)).toEqual(['32.30', '38.00', '38.00']);
});

test('the drawer says why a visit costs more than was agreed', () => {
  const { tables, give, atDesk, priceOf, noticesOf } = openSalon();
  const { id, name } = give('membership', '2026-12-31');
  const visit = atDesk(WEEKS[0]!);
  // Reads the price and the notices together, so each step shows that a reason is given exactly
  // when the visit costs more than the agreed 0.00.
  const now = () => [priceOf(visit), ...noticesOf(visit)];
  expect(now()).toEqual(['0.00']);
  tables.memberships.change(id, { status: 'PAUSED' });
  expect(now()).toEqual(['38.00', `“${name}” is paused and doesn’t pay for this visit.`]);
  tables.memberships.change(id, { status: 'ACTIVE', validUntil: '2026-04-15' });
  expect(now()).toEqual(['38.00', `“${name}” ends before this visit.`]);
  // The end is cleared along with the new status; otherwise the date of the step before could be
  // the reason that is shown. It also lets the membership cover the visit again once it is active.
  tables.memberships.change(id, { status: 'CANCELLED', validUntil: null });
  expect(now()).toEqual(['38.00', `“${name}” has been used up or is no longer valid.`]);
  tables.memberships.change(id, { status: 'ACTIVE' });
  expect(now()).toEqual(['0.00']);
});

// Three uses last until 30 April, so the fourth visit, on 7 May, is the first to cost more. An end
// on 29 April already leaves out the third, on the 30th.
test.each<[Holding, string, string]>([
  ['package', '2026-12-31', '7 May'],
  ['membership', '2026-04-29', '30 April'],
])(
  'the form and the drawer say from when on a series with a %s until %s costs more',
  (holding, end, from) => {
    const { give, BOOK, noticesOf, noticesInForm } = openSalon();
    give(holding, end);
    const notices = [`From ${from} 2026, visits in this series cost £38.00.`];
    // The form has to be asked before the series is booked: afterwards those visits would keep the
    // uses for themselves and the form would find fewer left. With two visits, both are covered
    // and there is nothing to say.
    expect(noticesInForm(WEEKS[0]!, 5)).toEqual(notices);
    expect(noticesInForm(WEEKS[0]!, 2)).toEqual([]);
    const visits = BOOK['as a series'](WEEKS);
    expect(noticesOf(visits[0]!)).toEqual(notices);
    expect(noticesOf(visits[4]!)).toEqual([]);
  },
);
