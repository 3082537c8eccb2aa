// What was sold or agreed doesn't change with the settings.
import { expect, test } from 'vitest';
import { openWorld } from '#sandbox/openWorld.ts';
import {
  checkout_initializeOrder,
  checkout_initializePayment,
} from '#src/checkout/data/checkoutMutations.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import { openSalon } from './openSalon.ts';

type Salon = Awaited<ReturnType<typeof openSalon>>;

/**
 * Wraps the attributes as the API expects them and reduces the answer to one word: 'saved', or the
 * code of the first error. A test can so expect a refusal in the same way as a success.
 */
async function save({ ask }: Pick<Salon, 'ask'>, method: string, path: string, attributes: object) {
  const answer = await ask(`/api/${path}`, { method, body: { data: { attributes } } });
  return answer.ok ? 'saved' : (await answer.json()).errors[0].code;
}

test('price, receipt and refund stay, whatever is set afterwards', async () => {
  const salon = await openSalon();
  const { ask, book, write, cart, pay, left, refund, send, cases } = salon;
  const { locationId } = cases['a deposit']!;
  // Both companies go to the same location, so the second call replaces the billing details that
  // the first one set.
  const billed = (companyName: string, vatNumber: string) =>
    save(salon, 'PATCH', `locations/${locationId}`, { billingDetails: { companyName, vatNumber } });
  expect(await billed('Fern Ltd', 'GB111111111')).toBe('saved');
  // Two things exist before the settings change: a visit that is booked but not paid, and a sale
  // that is paid while Fern Ltd is the billing company.
  const { id } = await book(['Cut and finish']);
  const saleId = await pay(await cart(['Fringe trim', 'Colour shampoo']));
  // Everything is asked for again on each call, and the visit even gets a new order. Equal results
  // before and after therefore show that the server still works out the same values, not that the
  // test kept old ones.
  const read = async () => ({
    visit: (await write('initializeOrder', { appointmentIds: [id] })).totalAmount,
    receipt: await (await ask(`/documents/sales/${saleId}/receipt`)).text(),
    refundable: await left(saleId),
  });
  const before = await read();
  expect(before.visit).toBe('58.00');
  expect(before.receipt).toContain('Fern Ltd');

  expect(await billed('Fold Ltd', 'GB222222222')).toBe('saved');
  expect(await save(salon, 'PUT', 'provider/prices-include-tax', { pricesIncludeTax: false })).toBe('saved');
  // The sale above has used number 1 of this location, so the sequence can't be set back to it.
  expect(await save(salon, 'PATCH', `invoice-sequences/${locationId}`, { nextValue: 1 })).toBe('taken');
  expect(await read()).toEqual(before);

  // What is sold now follows the settings, also beside a visit that was booked before.
  const { id: orderId } = await write('initializeOrder', { appointmentIds: [id] });
  const trim = salon.tileOf('Fringe trim');
  // The visit keeps its 58.00 and the trim adds 14.40 under the new tax setting, which makes
  // 72.40.
  const both = await write('addItemToOrder', { orderId, itemId: trim.itemId, itemType: trim.itemType });
  expect(both.totalAmount).toBe('72.40');
  const receiptOf = async (sale: string) => (await ask(`/documents/sales/${sale}/receipt`)).text();
  // The refund is made after the change to Fold Ltd, yet its receipt names the company of the sale
  // that it refunds.
  expect(await receiptOf(await refund(saleId))).toContain('Fern Ltd');
  const next = await pay(await cart(['Fringe trim']));
  expect(await receiptOf(next)).toContain('Fold Ltd');
  // The first sale took number 1 and its refund number 2, so this sale gets 3. The refused attempt
  // to set the sequence to 1 has left no trace.
  expect((await send(`{ sale: Partners_sale(id: ${next}) { receiptNumber } }`)).sale.receiptNumber).toBe(
    'MAR-3',
  );
});

test('a location skips the numbers that it has used, and a new one has a prefix of its own', async () => {
  const salon = await openSalon();
  const { locationId } = salon.cases['a deposit']!;
  // Each call makes and pays a sale, so reading a number also uses it up.
  const number = async () => {
    const id = await salon.pay(await salon.cart(['Fringe trim']));
    return (await salon.send(`{ sale: Partners_sale(id: ${id}) { receiptNumber } }`)).sale.receiptNumber;
  };
  const set = (attributes: object) => save(salon, 'PATCH', `invoice-sequences/${locationId}`, attributes);
  expect(await number()).toBe('MAR-1');
  // Going from 1 to 3 leaves 2 as a gap, which the next step goes back to.
  expect(await set({ nextValue: 3 })).toBe('saved');
  expect(await number()).toBe('MAR-3');
  // Number 2 is accepted because no sale has it. After 2 comes 4, since 3 is already taken. The
  // two calls in the array run one after the other, as the first is awaited before the second
  // starts.
  expect(await set({ nextValue: 2 })).toBe('saved');
  expect([await number(), await number()]).toEqual(['MAR-2', 'MAR-4']);

  // The new name begins with the same letters as the existing location, so a prefix made in the
  // same way would clash with MAR-.
  expect(await save(salon, 'POST', 'locations', { name: 'Marylebone North' })).toBe('saved');
  const { data } = await (await salon.ask('/api/invoice-sequences')).json();
  const prefixes = data.map(({ attributes }: any) => attributes.prefix);
  // A Set drops duplicates, so equal sizes mean that no two locations share a prefix.
  expect(new Set(prefixes).size).toBe(prefixes.length);
  expect(prefixes).toContain('MAR2-');
});

// Runs once for each salon, each time in a world of its own.
test.each(['Madrid', 'Riyadh'])(
  'what is sold in %s while e-invoicing is on can only be refunded',
  async (name) => {
    const { ask, control, query } = await openWorld();
    await control('seed', { salon: name });
    await control('e-invoicing', { status: 'ENABLED' });
    const [{ id: locationId }] = (await (await ask('/api/locations')).json()).data;
    // The test needs a visit that can still be paid, so it asks for the details of one day's
    // bookings and takes the first that is confirmed and has no sale. If there is none, the
    // destructuring below throws and the test ends there.
    const { data } = await query(`{ calendarBookings(
    locationId: ${locationId}, dates: ["2026-03-19"], groupByResource: false, withCancelled: false
  ) { columns { events { details { ... on CalendarBookingEvent { appointmentId hasSale status } } } } } }`);
    const { appointmentId } = data.calendarBookings
      .flatMap(({ columns }: any) => columns)
      .flatMap(({ events }: any) => events.map(({ details }: any) => details))
      .find(({ hasSale, status }: any) => !hasSale && status === 'CONFIRMED');
    // Errors are checked before the result is read, so a refused mutation fails with its own
    // errors instead of a missing field.
    const write = async (document: unknown, input: object) => {
      const { data: written, errors } = await query(document as string, '/graphql', { input });
      expect(errors).toBeUndefined();
      return written.result.order;
    };
    const order = await write(checkout_initializeOrder, { appointmentIds: [appointmentId] });
    // The whole amount that is left is paid at once, and the answer to the payment then carries
    // the saleId.
    const intendedTransaction = { amount: order.leftToPay, paymentMethodType: 'CASH' };
    const paying = { orderId: order.id, seen: getSeenOrder(order), intendedTransaction };
    const { saleId } = await write(checkout_initializePayment, paying);
    const voidIt = async () => {
      const answer = await ask(`/api/sales/${saleId}`, { method: 'DELETE' });
      return answer.ok ? 'voided' : (await answer.json()).errors[0].code;
    };
    expect(await voidIt()).toBe('fiscal-lock');
    // The office keeps what it has been sent.
    await control('e-invoicing', { status: 'DISABLED' });
    // The lock belongs to the sale that was made while e-invoicing was on: turning the setting off
    // doesn't lift it.
    expect(await voidIt()).toBe('fiscal-lock');
  },
);

test('a refunded visit has used neither its deposit nor its deal', async () => {
  const salon = await openSalon();
  const { cases, waitForDay, write, pay, refund, send } = salon;
  const { appointmentId, date, locationId } = cases['a deposit']!;
  const all = { all: true, ids: [] };
  // oncePerClient is what gives the second checkout its meaning: if the refunded sale still
  // counted as a use, the deal couldn't be applied again.
  const deal = {
    dealType: 'manual',
    name: 'First visit',
    discountType: 'fixed',
    discountValue: '5',
    startDate: '2026-03-19',
    oncePerClient: true,
    servicesByLocation: { [locationId]: { services: all, packages: all } },
    employees: all,
  };
  expect(await save(salon, 'POST', 'deals', deal)).toBe('saved');
  // Gives undefined if the visit has no applied protection, or one of another type than a deposit.
  const standing = async () =>
    (
      await send(`{ it: AppointmentProtection_appliedAppointmentProtection(appointmentId: ${appointmentId}) {
        ... on AppointmentProtection_AppliedProtectionForDeposit { status } } }`)
    ).it?.status;
  // Opens a new order for the same visit and puts the deal on its item. The deal has to be among
  // the discounts offered for that item; otherwise reading its id throws, so a checkout that
  // succeeds also proves the offer.
  async function checkOut() {
    const { id: orderId, items } = await write('initializeOrder', { appointmentIds: [appointmentId] });
    const [{ id, discounts }] = items as [(typeof items)[number]];
    const offered = discounts.find(({ unformattedName }) => unformattedName === 'First visit')!;
    const overrides = { discounts: [{ id: offered.id, type: offered.type }] };
    return pay(await write('updateOrderItems', { orderId, items: [{ id, overrides }] }));
  }
  await waitForDay(date);
  const saleId = await checkOut();
  expect(await standing()).toBe('CONFIRMED');
  await refund(saleId, { way: 'CASH' });
  // After the refund no deposit status is reported for the visit, and the second checkout can use
  // the deal again.
  expect(await standing()).toBeUndefined();
  expect(await checkOut()).toBeTruthy();
});
