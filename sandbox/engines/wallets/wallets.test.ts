/*
 * Runs the wallet ledger against a location whose wallet starts empty and compares balances,
 * entries and settlement times exactly. The tests write payments and deposits straight into the
 * tables, which books nothing yet. The balance() helper then calls keepWallets, which turns them
 * into entries, and reads settled and pending money at the world's clock. That is why a test calls
 * balance() even where it ignores the result, and advances the clock to let money settle or be
 * paid out.
 */
import { expect, test } from 'vitest';
import type { Payment } from '#sandbox/model/orders.ts';
import { World } from '#sandbox/world/World.ts';
import { keepWallets } from './keepWallets.ts';
import { newOrder, saveOrder } from '#sandbox/engines/orders/orders.ts';
import { balanceOf, bookEntry, refuseUnlessSettled, walletIdOf, workingDayAfter } from './wallets.ts';
import { authorFor, writerOf } from '#sandbox/world/author.ts';

/**
 * Friday is the next working day and a weekend follows, so one start covers both the arrival and
 * Monday's payout.
 */
const THURSDAY = '2026-03-19T11:00:00Z';

/** A new location, whose wallet is empty. */
function openWallet() {
  const world = new World('test');
  world.clock.set(Temporal.Instant.from(THURSDAY));
  const business = world.open('main');
  const [first] = world.tables.locationsOf(business.id);
  const locationId = 'new';
  // The copy keeps legalEntityId and bankAccountId, from which payoutAccountOf finds the account
  // for the payout.
  world.tables.locations.add({ ...first!, id: locationId });
  const author = authorFor(world, business.id, null);
  const order = saveOrder(author, { ...newOrder(author, first!.id, null), locationId });

  function pay(amount: string, changes: Partial<Payment> = {}) {
    const id = world.tables.payments.newId(business.id);
    world.tables.payments.add({
      id,
      businessId: business.id,
      orderId: order.id,
      saleId: null,
      employeeId: null,
      amount,
      status: 'COMPLETED',
      paymentMethodType: 'TERMINAL',
      paymentMethodId: 't',
      description: 'Visa *4242',
      change: '0.00',
      createdAt: world.clock.now().toString(),
      ...changes,
    });
    return id;
  }
  function balance() {
    const wallets = keepWallets(writerOf(world), business);
    const { settled, pending } = balanceOf(
      writerOf(world),
      wallets.find(({ id }) => id === walletIdOf('location', locationId))!,
    );
    return [settled, pending];
  }
  const walletId = walletIdOf('location', locationId);
  return { world, pay, balance, walletId };
}

// 58.00 less a fee of 0.90 is 57.10, and the cash adds nothing. The second identical reading shows
// that running keepWallets again doesn't book the payment twice.
test('a card payment arrives less its fee, a working day later, and leaves on Monday', () => {
  const { world, pay, balance } = openWallet();
  pay('58.00');
  pay('20.00', { paymentMethodType: 'CASH' });
  expect(balance()).toEqual(['0.00', '57.10']);
  expect(balance()).toEqual(['0.00', '57.10']);
  // This is the exact moment of settlement: balanceAt counts an entry as settled once settlesAt is
  // equal to now.
  world.clock.advance(Temporal.Duration.from({ hours: 24 }));
  expect(balance()).toEqual(['57.10', '0.00']);
  world.clock.advance(Temporal.Duration.from({ hours: 72 }));
  expect(balance()).toEqual(['0.00', '0.00']);
});

// 57.10 less 20.00 is 37.10, so the fee isn't given back. The refund is pending like its payment;
// if it settled at once, the wallet would show -20.00 as settled.
test('what is refunded before it has arrived is taken from what is on its way', () => {
  const { pay, balance } = openWallet();
  const id = pay('58.00');
  balance();
  pay('-20.00', { refundOfId: id });
  expect(balance()).toEqual(['0.00', '37.10']);
});

test('a deposit of which a sale needs a part is counted once', () => {
  const { world, balance } = openWallet();
  const { deposits, appointments } = world.tables;
  const visit = appointments.all().find(({ id }) => !world.tables.depositsOf(id).length)!;
  appointments.change(visit.id, { locationId: 'new' });
  const deposit = deposits.add({
    id: 'd1',
    businessId: '5',
    appointmentId: visit.id,
    amount: '20.00',
    description: 'Deposit',
    isPrepayment: false,
    paymentMethodType: 'TERMINAL',
    createdAt: THURSDAY,
    refundedAt: null,
    used: null,
  });
  expect(balance()).toEqual(['0.00', '19.56']);
  // The sale uses 15.00 of the 20.00, and the other 5.00 becomes d2, already refunded. Just that
  // refund may move money: 19.56 less 5.00 is 14.56.
  deposits.change('d1', { amount: '15.00', used: { saleId: '1', amount: '15.00' } });
  deposits.add({ ...deposit, id: 'd2', amount: '5.00', refundedAt: THURSDAY });
  expect(balance()).toEqual(['0.00', '14.56']);
});

test.each([
  ['once somebody has opened the wallet', true],
  ['before anybody has', false],
])('a service that becomes a visit of its own, %s, brings no money', (_, isOpened) => {
  const { world, balance, walletId } = openWallet();
  const { deposits, appointments, entriesOfSource } = world.tables;
  const [visit, other] = appointments.all().filter(({ id }) => !world.tables.depositsOf(id).length);
  for (const one of [visit!, other!]) appointments.change(one.id, { locationId: 'new' });
  const paid = deposits.add({
    id: 'd1',
    businessId: '5',
    appointmentId: visit!.id,
    amount: '76.00',
    description: 'Prepayment',
    isPrepayment: true,
    paymentMethodType: 'QUORVEL_PAY',
    createdAt: THURSDAY,
    refundedAt: null,
    used: null,
  });
  if (isOpened) balance();
  deposits.change('d1', { amount: '38.00' });
  // d3 is split from d2, which was split from d1, and 38.00, 20.00 and 18.00 add up to the 76.00
  // first paid. If the wallet was opened before, the 76.00 booked for d1 has to end up as a single
  // entry of 38.00.
  deposits.add({ ...paid, id: 'd2', amount: '20.00', appointmentId: other!.id, partOfId: 'd1' });
  deposits.add({ ...paid, id: 'd3', amount: '18.00', appointmentId: other!.id, partOfId: 'd2' });
  balance();
  const gotFor = (id: string) =>
    entriesOfSource(`deposit-${id}`).map((entry) => [entry.walletId, entry.amount]);
  expect(['d1', 'd2', 'd3'].flatMap(gotFor)).toEqual(
    ['38.00', '20.00', '18.00'].map((amount) => [walletId, amount]),
  );
  deposits.change('d3', { refundedAt: THURSDAY });
  balance();
  expect(entriesOfSource('deposit-back-d3')).toMatchObject([{ walletId, amount: '-18.00' }]);
});

test('the same source moves money once, and nobody sends what has not settled', () => {
  const { world, pay, balance, walletId } = openWallet();
  pay('58.00');
  balance();
  const writer = writerOf(world);
  const topUp = {
    walletId,
    type: 'top_up',
    amount: '50.00',
    sourceId: 'top-up-1',
    party: 'Visa *4242',
  } as const;
  expect(bookEntry(writer, topUp)).toBe(bookEntry(writer, topUp));
  const wallet = world.tables.wallets.need(walletId);
  // The 58.00 is still pending, so what counts is the top-up, which settles at once because it
  // names no settlesAt. Exactly 50.00 passes, as the check refuses only what is more than the
  // settled amount.
  refuseUnlessSettled(writer, wallet, '50.00');
  expect(() => refuseUnlessSettled(writer, wallet, '50.01')).toThrow(
    'There isn’t enough money in this wallet.',
  );
});

// Friday and Saturday both lead to Monday. The hour is kept in London time, so in the last row
// 11:00 there is 11:00 UTC before the change and 10:00 UTC after it.
test.each([
  ['2026-03-19T11:00:00Z', '2026-03-20T11:00:00Z'],
  ['2026-03-20T11:00:00Z', '2026-03-23T11:00:00Z'],
  ['2026-03-21T11:00:00Z', '2026-03-23T11:00:00Z'],
  // The clocks go forward in between.
  ['2026-03-27T11:00:00Z', '2026-03-30T10:00:00Z'],
])('%s settles at %s', (at, settled) => expect(workingDayAfter(at, 'Europe/London')).toBe(settled));
