/*
 * Tests what becomes of a cart that is left alone or opened again: who gets which cart for a
 * visit, when an idle one turns into a draft, and how a membership bought meanwhile is applied.
 * Most tests start from a shared counter with one booked visit, whose helpers act on the same
 * salon, so the order of the steps and the minutes waited add up.
 */
import { expect, test } from 'vitest';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import { openSalon } from './openSalon.ts';

const SHAMPOO = 'Colour shampoo';

async function openCounter() {
  const salon = await openSalon();
  const { write, send, tileOf, control } = salon;
  const { id: visitId } = await salon.book(['Cut and finish']);
  return {
    ...salon,
    checkOut: () => write('initializeOrder', { appointmentIds: [visitId] }),
    add(orderId: string) {
      const { itemId, itemType } = tileOf(SHAMPOO);
      return write('addItemToOrder', { orderId, itemId, itemType });
    },
    stateOf: async (id: string) => (await send(orderQuery, { id })).order.status as string,
    workAs: (person: string) => control('session', { person }),
    async wait(minutes: number) {
      // Goes forward in single minutes instead of one jump, so the sandbox gets to act at each
      // minute in between.
      for (let minute = 0; minute < minutes; minute++) await control('clock', { advance: 'PT1M' });
    },
  };
}

test('a visit is checked out with one’s own cart again, and a colleague begins another', async () => {
  const { checkOut, add, workAs } = await openCounter();
  const { id } = await checkOut();
  await add(id);
  const again = await checkOut();
  // The same id and two items, the booked service and the shampoo, show that the cart was resumed
  // and not filled afresh.
  expect([again.id, again.items.length]).toEqual([id, 2]);
  await workAs('manager');
  const { id: other, items } = await checkOut();
  expect(other).not.toBe(id);
  expect(items).toHaveLength(1);
});

test('after ten idle minutes, only a cart with additions becomes a draft', async () => {
  const { checkOut, add, cart, stateOf, wait } = await openCounter();
  const { id: walkIn } = await cart(['Cut and finish']);
  const { id: visit } = await checkOut();
  await wait(9);
  expect(await stateOf(walkIn)).toBe('INITIALIZED');
  await wait(3);
  // After 9 + 3 = 12 idle minutes the walk-in is a draft. The visit's cart holds only what was
  // booked, so it stays as it was until the shampoo is added.
  expect([await stateOf(walkIn), await stateOf(visit)]).toEqual(['OPEN', 'INITIALIZED']);
  await add(visit);
  await wait(12);
  expect(await stateOf(visit)).toBe('OPEN');
});

test('a cart leaves its visit to the colleague who is checking it out', async () => {
  const { checkOut, add, stateOf, wait, workAs } = await openCounter();
  const { id } = await checkOut();
  await add(id);
  await wait(5);
  await workAs('manager');
  const { id: other } = await checkOut();
  await wait(7);
  // The cart has been idle for 5 + 7 = 12 minutes and has an addition, which would make it a
  // draft, but the manager has since opened a cart for the same visit.
  expect(await stateOf(id)).toBe('INITIALIZED');
  expect((await checkOut()).id).toBe(other);
});

test('a cart that goes on uses a membership bought since, unless somebody has decided against it', async () => {
  const { cases, book, write, pay } = await openSalon('2026-04-16T08:00:00Z');
  const { id: visitId } = await book(['Blow-dry']);
  const checkOut = () => write('initializeOrder', { appointmentIds: [visitId] });
  const { id: orderId } = await checkOut();
  const { locationId } = cases['a deposit']!;
  const other = await write('initializeOrder', { locationId, customerId: cases['test cards']!.clientId });
  // The membership is bought on a separate order while the visit's cart is still open, so that
  // cart can only pick it up when it is resumed.
  await pay(await write('addItemToOrder', { orderId: other.id, itemId: '5000001', itemType: 'MEMBERSHIP' }));
  const covered = await checkOut();
  expect([covered.id, covered.leftToPay]).toEqual([orderId, '0.00']);
  // An explicit empty list of discounts is the decision against the membership. The last check
  // makes sure that resuming the cart doesn't apply it again.
  const items = covered.items.map(({ id }) => ({ id, overrides: { discounts: [] } }));
  const { leftToPay } = await write('updateOrderItems', { orderId, items });
  expect(leftToPay).not.toBe('0.00');
  expect((await checkOut()).leftToPay).toBe(leftToPay);
});
