// Somebody's work changes on a Thursday: what they earned before it stays theirs, and the rest isn't.
import { beforeEach, expect, test } from 'vitest';
import { settleWallets } from '#sandbox/engines/team/settleWallets.ts';
import transfers from '#sandbox/domains/payment-processing/wallet-transfers/rest.ts';
import { splitProtection } from '#sandbox/engines/protection/splitProtection.ts';
import { addUp } from '#sandbox/engines/prices/amounts.ts';
import type { RestRequest } from '#sandbox/http/routes.ts';
import { Visit } from '#sandbox/http/Visit.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Business } from '#sandbox/model/business.ts';
import type { Item, Payment } from '#sandbox/model/orders.ts';
import type { Employee } from '#sandbox/model/people.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { World } from '#sandbox/world/World.ts';
import { MERCHANT_AGREEMENT_STATES } from '#src/team/wire.ts';
import { changeAgreement } from './agreementStates.ts';
import { keepWallets } from './keepWallets.ts';
import { settleSale } from './cardMoney.ts';
import { noteMoney } from './noteMoney.ts';
import { givenTo, ownersIn } from './whoseMoney.ts';
import { agreementOf, notingWhoSells } from './merchants.ts';
import { balanceOf, bookEntry, walletFor, walletIdOf } from './wallets.ts';
import { walletsFor } from './walletSight.ts';
import { authorFor, writerOf } from '#sandbox/world/author.ts';

const { FULL_SETUP, TERMINATED } = MERCHANT_AGREEMENT_STATES;

/**
 * Waiting three days from here leads to Thursday. The 16 and 19 in the expected shares are these
 * two days of the month.
 */
const MONDAY = '2026-03-16T12:00:00Z';

/**
 * Replaced before each test, so the helpers below must read it when they are called, not when they
 * are defined.
 */
let world: World;

let salon: Business;

/**
 * The wallet of the salon's first location, which is also where addSale places its sales.
 */
let salonWallet: string;

beforeEach(() => {
  // A static property: it is set on the class before a world is made, and it stays set from one
  // test to the next.
  World.noteMoney = noteMoney;
  world = new World('whose');
  world.clock.set(Temporal.Instant.from(MONDAY));
  salon = world.open('main');
  salonWallet = walletIdOf('location', world.tables.locationsOf(salon.id)[0]!.id);
});

/**
 * Takes the first match and asserts that there is one, so a name that the salon lacks shows up as
 * an error further on.
 */
const memberNamed = (name: string) =>
  world.tables.employeesOf(salon.id).find(({ firstName }) => firstName === name)!;

const keep = () => keepWallets(writerOf(world), salon);

/**
 * Counts from the present moment, not from Monday: until(1) followed by until(3) makes four days.
 */
const until = (days: number) => world.clock.advance(Temporal.Duration.from({ hours: 24 * days }));

/**
 * The total includes what is still pending, so a test can compare wallets without waiting for
 * money to settle. The wallet has to be open already, which is why the tests call keep() first.
 */
const totalIn = (walletId: string) => balanceOf(writerOf(world), world.tables.wallets.need(walletId)).total;

/** As a request writes: at its end, payments are told whose they are. */
function write<Result>(work: () => Result): Result {
  // The result is carried out through an array, which relies on alone() having run the work by the
  // time it returns.
  const results: Result[] = [];
  world.alone(() => results.push(work()));
  return results[0]!;
}

/** A sale of somebody's work, paid by card. Refunds name the payment. */
const charge = (seller: Employee, amount: string, refundOfId?: string) =>
  write(() => addSale(seller, amount, refundOfId));

/**
 * Adds a sale and the payment for it, tied by their ids: payment X belongs to sale-X, which credit
 * and refundInCash build on. It doesn't wrap its writes itself, so callers put it inside write(),
 * also to join it with further changes in one go. The casts let the rows carry just the fields
 * given here.
 */
function addSale({ id: employeeId }: Employee, amount: string, refundOfId?: string) {
  const { tables } = world;
  const id = tables.payments.newId(salon.id);
  const common = { businessId: salon.id, createdAt: world.clock.now().toString(), employeeId };
  // A refund's sale points back to the sale that the refunded payment belonged to; without a
  // refund this is null.
  const original = tables.payments.get(refundOfId)?.saleId ?? null;
  tables.sales.add({
    ...common,
    id: `sale-${id}`,
    locationId: tables.locationsOf(salon.id)[0]!.id,
    originalSaleId: original,
    places: 2,
    items: [{ id: 'item', type: 'SERVICE_PRICING_LEVEL', employeeId, gross: amount, takenTaxes: [] }],
    serviceCharges: [],
    tips: [],
    appointmentIds: [],
    voidance: null,
  } as unknown as Sale);
  tables.payments.add({
    ...common,
    id,
    amount,
    refundOfId,
    saleId: `sale-${id}`,
    status: 'COMPLETED',
    paymentMethodType: 'TERMINAL',
    description: 'Visa *4242',
  } as unknown as Payment);
  return id;
}

/** Says whose work it was, and what. */
function credit(paymentId: string, { id: employeeId }: Employee, type: Item['type'] = 'PRODUCT') {
  // The item passes through givenTo with its new type and employee, and the changed items are
  // saved inside write(). The sale's id is returned so that the caller can settle that sale.
  const { tables } = world;
  const sale = tables.sales.need(`sale-${paymentId}`);
  const items = sale.items.map((item) => givenTo(tables, sale, { ...item, type }, employeeId));
  write(() => tables.sales.change(sale.id, { items }));
  return sale.id;
}

/**
 * Makes a card refund first, so that the new sale gets its originalSaleId, and then turns the
 * payment into cash without a refundOfId. Both steps share one write(), so the refund is already
 * cash when the write ends. From then on the sale alone links it to what was sold.
 */
function refundInCash(paymentId: string, seller: Employee, amount: string) {
  const id = write(() => {
    const made = addSale(seller, amount, paymentId);
    return world.tables.payments.change(made, { paymentMethodType: 'CASH', refundOfId: undefined }).id;
  });
  return `sale-${id}`;
}

/**
 * Gives one wallet per entry, so a payment that was split or moved shows up as more than one.
 */
const takersOf = (paymentId: string) =>
  world.tables.entriesOfSource(`payment-${paymentId}`).map(({ walletId }) => walletId);

// Jun sells under his agreement, then after it has ended, then after it has begun again: his
// wallet, the salon's, his. The final refund is of the second payment, so it comes out of the
// salon's wallet although Jun has an agreement again. keep() runs just once, at the end, so each
// payment has to be judged by its own day and not by the state at booking.
test('card payments go to whoever earned them on that day, whether an agreement ends or begins', () => {
  const jun = memberNamed('Jun');
  const own = walletIdOf('merchant', agreementOf(world.tables, jun)!.merchantProviderId);
  const paid: string[] = [];
  for (const state of [TERMINATED, FULL_SETUP]) {
    paid.push(charge(jun, '50.00'));
    until(3);
    changeAgreement(world, agreementOf(world.tables, jun)!, { state });
  }
  paid.push(charge(jun, '50.00'), charge(jun, '-50.00', paid[1]));
  keep();
  expect(paid.flatMap(takersOf)).toEqual([own, salonWallet, own, salonWallet]);
});

/**
 * Names the visit but no employee, so whose money it is has to follow from the visit's bookings.
 * The id is fixed, which allows one such deposit per test.
 */
const payDeposit = ({ appointmentId }: Booking) =>
  write(() =>
    world.tables.deposits.add({
      id: '99',
      businessId: salon.id,
      appointmentId,
      amount: '20.00',
      description: 'Visa *4242',
      isPrepayment: false,
      paymentMethodType: 'TERMINAL',
      createdAt: world.clock.now().toString(),
      refundedAt: null,
      used: null,
    }),
  );

test('who leaves keeps their wallet, and the salon gets what was paid ahead for visits that it keeps', () => {
  const { tables } = world;
  const jun = memberNamed('Jun');
  const own = walletIdOf('merchant', agreementOf(tables, jun)!.merchantProviderId);
  const earned = charge(jun, '48.00');
  keep();
  const before = Number(totalIn(own));
  // ISO dates compare correctly as text. The limit lies beyond the four days that the clock moves,
  // so the visit is still ahead when Jun leaves and when the deposit is refunded.
  const visit = tables.bookingsOfEmployee(jun.id).find(({ date }) => date > '2026-03-24')!;
  payDeposit(visit);
  keep();
  expect(Number(totalIn(own))).toBeGreaterThan(before);

  until(1);
  const deletedAt = world.clock.now().toString();
  write(() => notingWhoSells(world, salon.id, () => tables.employees.change(jun.id, { deletedAt })));
  keep();
  // Equal to the amount before the deposit, so Jun is left neither with a part of the 20.00 nor
  // with its fee.
  expect(Number(totalIn(own))).toBe(before);

  until(3);
  const later = [charge(jun, '-48.00', earned), charge(jun, '30.00')];
  tables.deposits.change('99', { refundedAt: world.clock.now().toString() });
  keep();
  expect(later.flatMap(takersOf)).toEqual([own, salonWallet]);
  expect(tables.entriesOfSource('deposit-back-99').map(({ walletId }) => walletId)).toEqual([
    walletIdOf('location', visit.locationId),
  ]);
  // The refund of what he earned while he worked there is charged to his wallet in full, although
  // he has left. The new 30.00 and the refunded deposit don't touch it.
  expect(Number(totalIn(own))).toBe(before - 48);
});

// Each row changes the sale and returns the ids of the sales to settle; the number is how much of
// the 50.00 stays Jun's. A cash refund of 20.00 leaves him 30.00, and the 20.00 of card money goes
// to the salon.
test.each<[string, (paid: string, jun: Employee, amara: Employee) => string[], number]>([
  ['is Amara’s work after all', (paid, _, amara) => [credit(paid, amara)], 0],
  ['was only for a moment', (paid, jun, amara) => [credit(paid, amara), credit(paid, jun)], 50],
  ['is refunded in cash', (paid, jun) => [refundInCash(paid, jun, '-20.00')], 30],
  ['was a gift card', (paid, jun) => [credit(paid, jun, 'GIFT_CARD')], 0],
])('when what Jun sold for £50 by card %s, his wallet follows', (_, change, left) => {
  const [jun, amara] = ['Jun', 'Amara'].map(memberNamed) as [Employee, Employee];
  const own = walletIdOf('merchant', agreementOf(world.tables, jun)!.merchantProviderId);
  // Books the salon's earlier history first, so that the differences measured below come from this
  // sale alone.
  keep();
  const [his, salons] = [totalIn(own), totalIn(salonWallet)].map(Number) as [number, number];
  const paid = charge(jun, '50.00');
  keep();
  // What the 50.00 fell short by on arrival: if his total grew by 49.20, the fee is 0.80.
  const fee = his + 50 - Number(totalIn(own));
  // change() has finished before the first sale is settled. In the row that gives the work to
  // Amara and back, the same sale is therefore settled twice in its final state, and the second
  // time must move nothing.
  for (const saleId of change(paid, jun, amara)) settleSale(writerOf(world), world.tables.sales.need(saleId));
  const isHis = left > 0;
  // The whole fee stays with whoever keeps the payment. With 30.00 left, Jun has 30.00 less the
  // fee and the salon a full 20.00; with nothing left, the salon has 50.00 less the fee. The sums
  // are floating-point, hence toBeCloseTo.
  expect(Number(totalIn(own)) - his).toBeCloseTo(left - (isHis ? fee : 0));
  expect(Number(totalIn(salonWallet)) - salons).toBeCloseTo(50 - left - (isHis ? 0 : fee));
});

test('a sale that is given to Jun is his money from that day on, and the salon’s invoice', () => {
  const { tables } = world;
  const [jun, amara] = ['Jun', 'Amara'].map(memberNamed) as [Employee, Employee];
  const ownId = agreementOf(tables, jun)!.merchantProviderId;
  keep();
  const paid = charge(amara, '50.00');
  keep();
  until(3);
  const before = Number(totalIn(walletIdOf('merchant', ownId)));
  const sale = tables.sales.need(credit(paid, jun));
  keep();
  // The margin of 5.00 leaves room for the fee on the 50.00.
  expect(Number(totalIn(walletIdOf('merchant', ownId)))).toBeGreaterThan(before + 45);
  expect(ownersIn(tables, sale)(sale.items[0]!)).toMatchObject({ ownerId: ownId, issuerId: null });
  // Shares are a history that is added to: the salon's 50.00 stays, and Thursday brings -50.00 for
  // the salon and 50.00 for Jun, so the sum is still 50.00. An ownerId of null is the salon, and a
  // share without a date is from the day of the payment.
  const told = tables.payments
    .need(paid)
    .shares!.map(({ ownerId, amount, at }) => [ownerId, amount, at?.slice(8, 10)]);
  expect(told).toEqual([
    [null, '50.00', undefined],
    [null, '-50.00', '19'],
    [ownId, '50.00', '19'],
  ]);
});

test.each([
  ['has been booked', true],
  ['hasn’t been booked yet', false],
])('a tip that is left later is only for whom it was given to, if the sale %s', (_, isBooked) => {
  const { tables } = world;
  const [jun, tomasz] = ['Jun', 'Tomasz'].map(memberNamed) as [Employee, Employee];
  const own = walletIdOf('merchant', agreementOf(tables, jun)!.merchantProviderId);
  const [visit, tip] = [charge(jun, '200.00'), charge(jun, '20.00')];
  const saleId = `sale-${visit}`;
  const itemsFor = (gross: string) =>
    [jun, tomasz].map(({ id }) => ({ id, employeeId: id, gross, type: 'PRODUCT' })) as Sale['items'];
  // Turns the two sales into the starting position: 200.00 for equal work by Jun and Tomasz, and a
  // 20.00 payment that belongs to no sale yet. Clearing shares removes what charge() had noted for
  // it.
  write(() => {
    tables.sales.change(saleId, { items: itemsFor('100.00') });
    tables.payments.change(tip, { saleId: null, shares: undefined });
  });
  if (isBooked) keep();
  const tipsOf = (amount: string) =>
    [{ id: 'tip', employeeId: jun.id, amount, channel: 'POST_TIP' }] as Sale['tips'];
  write(() => {
    tables.sales.change(saleId, { tips: tipsOf('20.00') });
    tables.payments.change(tip, { saleId, isPostTip: true });
  });
  // Each refund first gets a sale of its own, so that it names its payment; then both payments are
  // put on the first of these sales, which mirrors the original with negative items and a negative
  // tip.
  const back = write(() => {
    const ids = [addSale(jun, '-200.00', visit), addSale(jun, '-20.00', tip)];
    for (const id of ids) tables.payments.change(id, { saleId: `sale-${ids[0]}` });
    tables.sales.change(`sale-${ids[0]}`, { items: itemsFor('-100.00'), tips: tipsOf('-20.00') });
    return ids;
  });
  keep();
  const partOf = (paymentId: string) =>
    addUp(
      tables.entriesOfSource(`payment-${paymentId}`).filter(({ walletId }) => walletId === own),
      2,
    );
  // Jun gets half of the 200.00 and the whole tip, and the refunds take back the same. If the sale
  // were shared out as one sum, his 120.00 of 220.00 would give him 109.09 of the first payment
  // and 10.91 of the tip.
  expect([visit, tip, ...back].map(partOf)).toEqual(['100.00', '20.00', '-100.00', '-20.00']);
});

test('what a card paid ahead moves on the day on which its visit goes to somebody else, and the books keep the first day', () => {
  const { tables } = world;
  const [jun, callum] = ['Jun', 'Callum'].map(memberNamed) as [Employee, Employee];
  const { merchantProviderId } = agreementOf(tables, jun)!;
  // With a single booking in the visit, the whole deposit has one owner, before and after the
  // change.
  const visit = tables
    .bookingsOfEmployee(jun.id)
    .find(({ date, appointmentId }) => date > '2026-03-24' && tables.bookingsOf(appointmentId).length === 1)!;
  const deposit = payDeposit(visit);
  keep();
  until(3);
  write(() => tables.bookings.change(visit.id, { employeeId: callum.id }));
  // There is no keep() after the booking changes: the shares have to be up to date as soon as the
  // write ends.
  const { createdAt, shares = [] } = tables.deposits.need(deposit.id);
  const moved = shares.map(
    ({ at = createdAt, ownerId, amount }) => `${at.slice(8, 10)} ${ownerId ?? 'salon'} ${amount}`,
  );
  expect(moved).toEqual([
    `16 ${merchantProviderId} 20.00`,
    `19 ${merchantProviderId} -20.00`,
    '19 salon 20.00',
  ]);
});

test('a service that is dragged to another day takes along what a card has paid for it, and no wallet moves', () => {
  const { tables } = world;
  const [jun, callum] = ['Jun', 'Callum'].map(memberNamed) as [Employee, Employee];
  // Both visits have one booking each, so the joined visit below holds exactly one service of
  // Jun's and one of Callum's.
  const [his, other] = [jun, callum].map(({ id }) =>
    tables
      .bookingsOfEmployee(id)
      .find(
        ({ date, appointmentId }) => date > '2026-03-24' && tables.bookingsOf(appointmentId).length === 1,
      )!,
  ) as [Booking, Booking];
  const [from, to] = [his, other].map(({ appointmentId }) => tables.appointments.need(appointmentId));
  // Puts Callum's service into Jun's visit before the deposit is paid, so the first keep() books
  // the 20.00 for both of them.
  write(() => tables.bookings.change(other.id, { appointmentId: from!.id }));
  payDeposit(his);
  keep();
  until(1);
  // The booking goes back and the deposit is split within one write, so the money is not looked at
  // while the service has moved but its part of the deposit hasn't.
  write(() => {
    tables.bookings.change(other.id, { appointmentId: to!.id });
    splitProtection(authorFor(world, salon.id, null), from!, to!);
  });
  keep();
  // Lists the entries of each deposit. A correction would appear as a second entry, so one entry
  // per deposit shows that the split moved nothing between wallets. Amounts are compared with the
  // deposit itself because the split depends on the two services.
  const moved = [from!, to!].flatMap(({ id }) =>
    tables
      .depositsOf(id)
      .map((deposit) =>
        tables
          .entriesOfSource(`deposit-${deposit.id}`)
          .map(({ walletId, type, amount }) => [walletId, type, amount === deposit.amount]),
      ),
  );
  const own = walletIdOf('merchant', agreementOf(tables, jun)!.merchantProviderId);
  expect(moved).toEqual([[[own, 'deposit', true]], [[salonWallet, 'deposit', true]]]);
});

test('who becomes the owner keeps their wallet', () => {
  const { id, accountId } = memberNamed('Tomasz');
  const writer = writerOf(world);
  // Opened before the role changes, because walletsFor gives an owner the personal wallet that
  // already exists and doesn't open one.
  const { id: walletId } = walletFor(writer, salon, 'personal', accountId!);
  world.tables.employees.change(id, { roleId: 'owner' });
  const visit = new Visit('/', {});
  // The session names no device, so it doesn't count as a PIN session, which would hide the
  // personal wallet.
  Object.defineProperties(visit, {
    world: { value: world },
    session: { value: { accountId, businessId: salon.id } },
  });
  expect(walletsFor(visit).map((wallet) => wallet.id)).toContain(walletId);
});

test('nobody is sent money of another currency, and the last salon pays out what is left', () => {
  const { tables } = world;
  const [amara, tomasz] = ['Amara', 'Tomasz'].map(memberNamed) as [Employee, Employee];
  const writer = writerOf(world);
  const abroad = walletFor(writer, tables.businesses.need('7'), 'personal', amara.accountId!);
  const visit = new Visit(`/?walletId=${salonWallet}`, {});
  Object.defineProperty(visit, 'world', { value: world });
  const { body } = transfers.routes['GET /transfer-recipients']!(visit as RestRequest) as {
    body: { data: { id: string }[] };
  };
  const reached = body.data.map(({ id }) => id);
  // Tomasz has to be in the list, or the next check would also pass on an empty one.
  expect(reached).toContain(walletIdOf('personal', tomasz.accountId!));
  expect(reached).not.toContain(abroad.id);

  // A personal wallet's id is made from the account alone, without the business. If this one
  // stayed, walletFor would return it below instead of opening one in the other business.
  tables.wallets.remove(abroad.id);
  // Amara's job at the other business has already ended, while the one at this salon goes on; that
  // is why the 250.00 is expected as a pay adjustment here.
  const first = { ...amara, id: 'first', businessId: '9', deletedAt: MONDAY };
  tables.employees.add(first);
  const { id: walletId } = walletFor(writer, tables.businesses.need('9'), 'personal', amara.accountId!);
  bookEntry(writer, { walletId, type: 'transfer_received', amount: '250.00', sourceId: 'pay-1', party: '' });
  settleWallets(world, amara);
  expect(tables.payAdjustments.all()).toMatchObject([
    { businessId: salon.id, employeeId: amara.id, amount: '250.00' },
  ]);
});
