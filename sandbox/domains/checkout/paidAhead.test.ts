// A client pays today for a visit in four weeks.
import { expect, test } from 'vitest';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import type { CheckoutOrderFragment as Order } from '#src/core/graphql/types.ts';
import type { ReportData } from '#src/reports/wire.ts';
import { openSalon } from './openSalon.ts';

/**
 * Books one visit and adds the steps the tests share. `begin` can be called repeatedly: it asks
 * for the checkout of the same visit again, with its figures of that moment.
 */
async function openSalonWithVisit() {
  const salon = await openSalon();
  const { id } = await salon.book(['Cut and finish']);
  const begin = () => salon.write('initializeOrder', { appointmentIds: [id] });
  return {
    ...salon,
    id,
    begin,
    /** Paid by gift card as far as it goes, with a discount and a tip. Returns the sale of the rest, if there is any. */
    async payAhead(...others: string[]) {
      const { id: orderId } = await begin();
      for (const name of others) {
        const { itemId, itemType } = salon.tileOf(name);
        await salon.write('addItemToOrder', { orderId, itemId, itemType });
      }
      // The cut costs 58.00, so 10 percent off leaves 52.20, and the tip makes it 57.20. The gift
      // card pays 40.00 of that, and 17.20 remains for the last payment.
      await salon.write('setOrderDiscount', { orderId, discount: { type: 'PERCENTAGE', value: '10' } });
      const order = await salon.write('setTipAmount', { orderId, amount: '5' });
      const paymentDetails = { giftCard: { giftCardCode: 'GIFT-5050' } };
      await salon.pay(order, { paymentMethodType: 'GIFT_CARD', amount: '40', paymentDetails });
      // The order in hand dates from before the gift card was charged. It is read again so that
      // the last payment covers just what is left.
      const { order: draft }: { order: Order } = await salon.send(orderQuery, { id: orderId });
      return salon.pay(draft);
    },
    status: async () =>
      (await salon.send(`{ visit: Appointments_appointment(id: ${id}) { status } }`)).visit.status,
    cardLeft: async () =>
      (await salon.giftCard(salon.cases['a gift card of 50']!.giftCardId))['remaining-value'],
  };
}

test('a visit that is paid ahead stays open, and on its day nothing is left to pay', async () => {
  const { payAhead, begin, pay, status, deposits, id, waitForDay, send, update, planned } =
    await openSalonWithVisit();
  // With nothing but the visit in the cart, no sale is made yet: the money is held as deposits.
  expect(await payAhead()).toBeNull();
  expect(await status()).toBe('CONFIRMED');
  expect(await deposits(id)).toEqual(['40.00 ACTIVE', '17.20 ACTIVE']);

  const { bookings } = await send(
    `{ bookings: Appointments_appointment(id: ${id}) { bookings { id } } }`,
  ).then(({ bookings: visit }) => visit);
  const moved = planned(['Cut and finish'], { date: '2026-04-17' });
  // The booking id ties the planned item to the booking that exists, so saving moves that one
  // instead of planning a new one.
  Object.assign(moved.items[0]!, { bookingId: bookings[0].id });
  expect(await update(id, moved)).toBe('saved');
  await waitForDay('2026-04-17');
  const order = await begin();
  // The total leaves out the tip. Together they come to 57.20, which is what the two deposits
  // hold.
  expect(order).toMatchObject({ totalAmount: '52.20', totalTipAmount: '5.00', leftToPay: '0.00' });
  expect(await pay(order)).toBeTruthy();
  expect(await status()).toBe('COMPLETED');
});

// In the first case the discount comes with the booking. In the second it is set on the order,
// next to a product that is sold at once.
test.each([
  ['in the drawer', [], { prices: { lines: [], discount: { type: 'PERCENTAGE', value: '10' } } }],
  ['at the till, beside a product', ['Colour shampoo'], {}],
])(
  'a discount that was given %s stays when the visit is moved after it was paid',
  async (_, others, more) => {
    const { book, planned, write, tileOf, pay, deposits, send, update, waitForDay } = await openSalon();
    const names = ['Cut and finish', 'Fringe trim'];
    const { id } = await book(names, more);
    const { id: orderId } = await write('initializeOrder', { appointmentIds: [id] });
    for (const { itemId, itemType } of others.map(tileOf))
      await write('addItemToOrder', { orderId, itemId, itemType });
    const discount = { type: 'PERCENTAGE', value: '10' };
    if (others.length) await write('setOrderDiscount', { orderId, discount });
    // The order is fetched again because the product and the discount have changed it since it was
    // begun.
    await pay(await write('initializeOrder', { appointmentIds: [id] }));
    // Both cases end at the same deposit: 58.00 and 12.00 less 10 percent are 63.00. The product
    // isn't part of it.
    expect(await deposits(id)).toEqual(['63.00 ACTIVE']);

    const { visit } = await send(`{ visit: Appointments_appointment(id: ${id}) { bookings { id } } }`);
    const date = '2026-04-17';
    const moved = planned(names, { date });
    // Items and bookings are paired by position, so this relies on the bookings coming back in the
    // order of `names`.
    for (const [index, item] of moved.items.entries())
      Object.assign(item, { bookingId: visit.bookings[index].id });
    expect(await update(id, moved)).toBe('saved');
    await waitForDay(date);
    expect(await write('initializeOrder', { appointmentIds: [id] })).toMatchObject({
      totalAmount: '63.00',
      leftToPay: '0.00',
    });
  },
);

// The visit is paid with 63.00 in total, of which 10.80 belongs to the trim: 12.00 less 10
// percent.
test('of a visit that was paid ahead with a discount, a service that goes to another day stays paid', async () => {
  const { ask, book, write, pay, deposits, send, waitForDay } = await openSalon();
  const { id } = await book(['Cut and finish', 'Fringe trim'], {
    prices: { lines: [], discount: { type: 'PERCENTAGE', value: '10' } },
  });
  const begin = () => write('initializeOrder', { appointmentIds: [id] });
  await pay(await begin());
  const { visit } = await send(`{ visit: Appointments_appointment(id: ${id}) { bookings { id } } }`);
  // The second booking is moved on its own, through the bookings endpoint, while the cut stays
  // where it was.
  const attributes = { start: '2026-04-17T11:00', isConfirmed: true, sendRescheduleNotification: false };
  await ask(`/api/bookings/${visit.bookings[1].id}`, { method: 'PATCH', body: { data: { attributes } } });
  // The trim takes its 10.80 along, which leaves 52.20 for the cut. That equals the new total, so
  // nothing is left to pay.
  expect(await deposits(id)).toEqual(['52.20 ACTIVE']);
  await waitForDay();
  expect(await begin()).toMatchObject({ totalAmount: '52.20', leftToPay: '0.00' });
});

test('a reward that a visit was paid ahead with stays when the visit is saved again', async () => {
  const { cases, book, planned, write, pay, update, send, waitForDay } = await openSalon();
  const customerId = cases['a membership, rewards and points']!.clientId;
  const names = ['Skin fade', 'Fringe trim'];
  const { id } = await book(names, { customerId });
  const begin = () => write('initializeOrder', { appointmentIds: [id] });
  const { id: orderId, availableRewards } = await begin();
  // The rewards on offer come with the order, so it has to be begun before one can be picked.
  const rewards = availableRewards.filter(({ name }) => name === 'Free fringe trim');
  await pay(await write('updateOrderRewards', { orderId, rewards: rewards.map((one) => ({ id: one.id })) }));
  const { visit } = await send(`{ visit: Appointments_appointment(id: ${id}) { bookings { id } } }`);
  // The notes are the only thing that differs from the booking. The reward has to survive a save
  // that touches neither services nor client.
  const saved = planned(names, { customerId, notes: 'Oat milk' });
  for (const [index, item] of saved.items.entries())
    Object.assign(item, { bookingId: visit.bookings[index].id });
  expect(await update(id, saved)).toBe('saved');
  await waitForDay();
  // The trim stays free, so 34.00 is the price of the fade alone, and it has been paid.
  expect(await begin()).toMatchObject({ totalAmount: '34.00', leftToPay: '0.00' });
});

test('a session that it was paid ahead with stays with the visit when its sale is voided, though the package is refunded', async () => {
  const { cases, book, cart, write, pay, refund, voidSale, waitForDay, takings } = await openSalon();
  const { clientId } = cases['test cards']!;
  const { templateId: itemId } = cases['a sold package'] as unknown as { templateId: string };
  // The package is sold first in a cart of its own, so that its sale can be refunded separately
  // later.
  const { id: orderId } = await cart([], clientId);
  const packageSale = await pay(await write('addItemToOrder', { orderId, itemId, itemType: 'PACKAGE' }));
  const { id } = await book(['Cut and finish', 'Fringe trim']);
  const begin = () => write('initializeOrder', { appointmentIds: [id] });
  // The price is read before paying, as the figure to compare with after the refund and the void.
  const price = (await begin()).totalAmount;
  await pay(await begin());
  // The package is refunded between paying ahead and the day of the visit. The session used for
  // the visit has to hold regardless.
  await refund(packageSale);
  await waitForDay();
  const saleId = await pay(await begin());
  // Measured after the checkout, so the last check proves that voiding this sale moves no money.
  const before = await takings();
  await voidSale(saleId);
  expect(await begin()).toMatchObject({ totalAmount: price, leftToPay: '0.00' });
  expect(await takings()).toBe(before);
});

test('canceled, it gives everything back the way it was paid, without a fee', async () => {
  const { payAhead, cancelVisit, deposits, id, cardLeft, takings, refundDeposits } =
    await openSalonWithVisit();
  // Both figures are taken before paying. Comparing them again at the end shows that neither the
  // card nor the takings lost anything on the way.
  const before = [await cardLeft(), await takings()];
  await payAhead();
  // Of the 50.00 on the card, 40.00 went to the visit.
  expect(await cardLeft()).toBe('10.00');
  expect(await cancelVisit(id)).toBe('canceled');
  // Cash goes back once somebody has handed it out.
  expect(await deposits(id)).toEqual(['40.00 REFUNDED', '17.20 ACTIVE']);
  await refundDeposits(id);
  expect([await cardLeft(), await takings()]).toEqual(before);
});

// Here the card is made unusable after it has paid, so its share can't go back onto it.
test('what a gift card paid ahead is refunded in cash at the desk once the card can’t be used any more', async () => {
  const { payAhead, cancelVisit, deposits, id, giftCard, refund, refundDeposits, cases, takings, send } =
    await openSalonWithVisit();
  await payAhead();
  const { giftCardId } = cases['a gift card of 50']!;
  // The visit used 40 of the card's 50, so 10 is what its own sale can still give back.
  await refund((await giftCard(giftCardId))['sale-id'], { amount: '10' });
  // Taken after the card's own refund, so those 10 don't count in the difference below.
  const before = await takings();
  expect(await cancelVisit(id)).toBe('canceled');
  // Unlike with a usable card, canceling alone returns nothing: both deposits wait for the desk.
  expect(await deposits(id)).toEqual(['40.00 ACTIVE', '17.20 ACTIVE']);
  const { all } = await send(
    `{ all: Deposits_appointmentDeposits(appointmentId: ${id}) { isReturnedInCash } }`,
  );
  expect(all[0].isReturnedInCash).toBe(true);
  await refundDeposits(id);
  expect(await deposits(id)).toEqual(['40.00 REFUNDED', '17.20 REFUNDED']);
  // Both shares leave the takings, 57.20 together, though 40 of it had come from the card.
  expect(await takings()).toBe(before - 17.2 - 40);
});

test('whatever else is in the cart is sold at once', async () => {
  const { payAhead, begin, send, deposits, id, status, refund, pay, cardLeft, waitForDay } =
    await openSalonWithVisit();
  // With a product in the cart there is a sale right away, and its id comes back instead of null.
  const saleId = await payAhead('Colour shampoo');
  const { sale } = await send(`{ sale: Partners_sale(id: ${saleId}) { totalGross payments { amount } } }`);
  // The shampoo at 22.00 less 10 percent. The visit's 57.20 stays out of this sale and is held as
  // the same two deposits as without a product.
  expect(sale).toEqual({ totalGross: '19.80', payments: [{ amount: '19.80' }] });
  expect(await status()).toBe('CONFIRMED');
  expect(await deposits(id)).toEqual(['40.00 ACTIVE', '17.20 ACTIVE']);
  await waitForDay();
  const order = await begin();
  expect(order.leftToPay).toBe('0.00');
  // What a gift card had paid ahead goes back onto it.
  await refund(await pay(order), { amount: '30', way: 'DEPOSIT' });
  // The card had 10.00 left after paying 40, and the refund of 30 brings it to 40.00.
  expect(await cardLeft()).toBe('40.00');
});

test('a part payment by card, and then the rest, are in the wallet once', async () => {
  const { begin, pay, send, control, id, deposits, cancelVisit } = await openSalonWithVisit();
  // Settled and pending balances are added up, so money that passes from one to the other doesn't
  // change the sum.
  async function inWallets(): Promise<number> {
    const { wallets } = await send('{ wallets: Payments_wallets { settledBalance pendingBalance } }');
    const amounts: string[] = wallets.flatMap(Object.values);
    return amounts.reduce((sum, amount) => sum + Number(amount), 0);
  }
  const before = await inWallets();
  const { id: orderId } = await begin();
  // Two parts make up the full 58.00, as there is no discount or tip here. The order is read anew
  // for each, since the first part changes what is left.
  for (const amount of ['30', '28']) {
    const { order }: { order: Order } = await send(orderQuery, { id: orderId });
    await pay(order, { paymentMethodType: 'TERMINAL', amount });
    await control('clock', { advance: 'PT1M' });
    // The wallets are also read between the payments: looking at them must not book a payment a
    // second time.
    await inWallets();
  }
  // Polled, because the deposits may not be there the moment the payment call returns.
  await expect.poll(() => deposits(id)).toEqual(['30.00 ACTIVE', '28.00 ACTIVE']);
  // Less the fees.
  expect(Math.ceil((await inWallets()) - before)).toBe(57);
  await cancelVisit(id);
  // Canceling returns the 58.00 but not the fees, so the wallets end between one and two below
  // where they began.
  expect(Math.ceil((await inWallets()) - before)).toBe(-1);
});

test('a tip that was paid ahead counts once after an edit during the checkout', async () => {
  const { payAhead, begin, id, send, planned, update, cases, atOtherDesk } = await openSalonWithVisit();
  await payAhead();
  expect(await begin()).toMatchObject({ totalTipAmount: '5.00' });
  const { visit } = await send(`{ visit: Appointments_appointment(id: ${id}) { bookings { id } } }`);
  // The blow-dry is added while the checkout is already open, and only the cut keeps its booking
  // id.
  const edited = planned(['Cut and finish', 'Blow-dry'], {});
  Object.assign(edited.items[0]!, { bookingId: visit.bookings[0].id });
  expect(await update(id, edited)).toBe('saved');
  // The 57.20 paid ahead still covers the cut and the tip, so 34.20 is what the blow-dry adds. A
  // tip counted twice would make it 39.20.
  expect(await begin()).toMatchObject({ totalTipAmount: '5.00', leftToPay: '34.20' });

  // Another client hasn't promised it.
  expect(await update(id, { ...edited, customerId: cases['a gift card of 50']!.clientId })).toBe('saved');
  expect(await atOtherDesk(begin)).toMatchObject({ totalTipAmount: '0.00' });
});

test('a gift card that paid ahead is redeemed with the sale, and only the rest is a deposit used', async () => {
  const { payAhead, begin, pay, refund, waitForDay, query } = await openSalonWithVisit();
  await payAhead();
  await waitForDay();
  const saleId = await pay(await begin());
  // Reads one step of the report as pairs of row id and amount, the amount being the second value
  // in a row. It runs again after the refund to see the same day change.
  async function steps() {
    const dateRange = { dateFrom: '2026-04-16', dateTo: '2026-04-16' };
    const { data } = await query(
      `query ($dateRange: DateRangeFilter) { getReport(id: "finance_summary", dateRange: $dateRange) { data } }`,
      '/services/reporting',
      { dateRange },
    );
    const { tables } = data.getReport.data as ReportData;
    const { rows } = tables.find(({ title }) => title === 'From sales to payments')!;
    return Object.fromEntries(rows.map(({ id, values }) => [id, values[1]]));
  }
  // The steps balance: 57.20 sold is met by 40.00 from the gift card and 17.20 from the deposit.
  expect(await steps()).toEqual({ sold: '57.20', spent: '-40.00', used: '-17.20', others: '0.00' });
  await refund(saleId, { amount: '40', way: 'DEPOSIT' });
  // Refunding the card's share takes 40.00 off both what was sold and what was spent. The deposit
  // used stays as it was.
  expect(await steps()).toEqual({ sold: '17.20', spent: '0.00', used: '-17.20', others: '0.00' });
});
