// Clients take products home before they have paid for them.
import { expect, test } from 'vitest';
import { order as orderQuery } from '#src/checkout/data/checkoutOrder.graphql.ts';
import { openSalon } from './openSalon.ts';

/**
 * Opens a salon with one shampoo in a cart that isn't saved yet. The function taken tells how many
 * have left the stock since then.
 */
async function openShop() {
  const salon = await openSalon();
  const { itemId } = salon.tileOf('Colour shampoo');
  async function inStock(): Promise<number> {
    const { data } = await (await salon.ask(`/api/inventory/products/${itemId}`)).json();
    // The product has several quantities, and their sum is compared, so it doesn't matter which of
    // them goes down.
    return data.attributes.quantities.reduce(
      (sum: number, { quantity }: { quantity: number }) => sum + quantity,
      0,
    );
  }
  // This has to be read before the cart is made, or a product taken by the cart itself would go
  // unnoticed.
  const before = await inStock();
  const order = await salon.cart(['Colour shampoo'], salon.cases['test cards']!.clientId);
  return { ...salon, order, orderId: order.id, taken: async () => before - (await inStock()) };
}

test('a product leaves the stock once: with the draft, not again with its sale', async () => {
  const { write, orderId, pay, taken } = await openShop();
  expect(await taken()).toBe(0);
  const draft = await write('keepOrder', { orderId });
  expect(await taken()).toBe(1);
  // The sale is paid from the kept draft, which already took its product: the count stays at 1
  // instead of reaching 2.
  expect(await pay(draft)).toBeTruthy();
  expect(await taken()).toBe(1);
});

test('what was taken along with a payment link comes back if the sale is canceled', async () => {
  const { write, order, orderId, pay, taken } = await openShop();
  await pay(order, { paymentMethodType: 'PAY_BY_LINK' });
  expect(await taken()).toBe(1);
  await write('cancelOrder', { orderId });
  expect(await taken()).toBe(0);
});

test('a cart that nobody comes back to leaves its products on the shelf until somebody saves it', async () => {
  const { write, send, orderId, control, taken } = await openShop();
  // The clock moves in twelve steps of one minute, not in one leap, so anything due in between
  // gets its turn.
  for (let minute = 0; minute < 12; minute++) await control('clock', { advance: 'PT1M' });
  const { order } = await send(orderQuery, { id: orderId });
  expect([order.status, await taken()]).toEqual(['OPEN', 0]);
  // Even after that wait the cart can still be saved, and its product leaves the stock then.
  await write('keepOrder', { orderId });
  expect(await taken()).toBe(1);
});
