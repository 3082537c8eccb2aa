/*
 * Tests a package that is sold in the same cart as a service it covers. The numbers follow from
 * the prices: five cuts for 260 make 52 a cut, while a single cut costs 58. Each test opens a new
 * salon and cart through openCart, then pays, refunds or voids, and compares the money and the
 * sessions left.
 */
import { expect, test } from 'vitest';
import { openSalon } from './openSalon.ts';

/** A cut of £58, and five cuts for £260, by a client who has neither a membership nor a package. */
async function openCart() {
  const salon = await openSalon();
  const { send, cart, write, cases } = salon;
  const { clientId } = cases['a Quorvel gift card']!;
  const order = await cart(['Cut and finish'], clientId);
  const { templateId: itemId } = cases['a sold package'] as unknown as { templateId: string };
  // Added after the cut, so the cut is the first item and the package the second, which the first
  // test relies on.
  const both = await write('addItemToOrder', { orderId: order.id, itemType: 'PACKAGE', itemId });
  // Gives a pair for each package of the client: its state, and the sessions bought less those
  // used, as in ['ACTIVE', 4].
  const sessions = async () => {
    const { packages } = await send(
      `{ packages: Packages_packageInstances(first: 9, customerId: "${clientId}") { edges { node { state rewards { quantity usedQuantity } } } } }`,
    );
    return packages.edges.map(({ node }: any) => [
      node.state,
      node.rewards[0].quantity - node.rewards[0].usedQuantity,
    ]);
  };
  return { ...salon, both, sessions };
}

test('a package pays for a service in the same cart, until it is taken out again', async () => {
  const { both, send, write, pay, sessions } = await openCart();
  // The package alone is paid for: its benefit takes the whole 58 off the cut.
  expect(both.totalAmount).toBe('260.00');
  const [cut, ahead] = both.items;
  expect(cut!.discounts.filter(({ selected }) => selected)).toMatchObject([{ type: 'PACKAGE_BENEFIT' }]);
  const { details } = await send(
    `{ details: Checkout_orderItemDetails(orderId: ${both.id}, orderItemId: ${cut!.id}) {
      discounts { selected rewardOrigin usageRemaining } } }`,
  );
  // Still 5, although the benefit is selected: a session is used up when the cart is paid, not
  // before.
  expect(details.discounts).toContainEqual({
    selected: true,
    rewardOrigin: 'PROVISIONAL',
    usageRemaining: 5,
  });
  const without = await write('removeItemFromOrder', { orderId: both.id, orderItemId: ahead!.id });
  // Without the package its benefit goes too, and the cut is back at its own price.
  expect(without.totalAmount).toBe('58.00');
  await pay(without);
  // The package was taken out before payment, so the client has received none.
  expect(await sessions()).toEqual([]);
});

test('sold together, the package has one session less, and a refund or void puts everything right', async () => {
  const { both, pay, refund, voidSale, sessions } = await openCart();
  const saleId = await pay(both);
  // Five sessions less the one for the cut sold with it.
  expect(await sessions()).toEqual([['ACTIVE', 4]]);
  // Refunds the cut and then voids that refund, which must bring back the state after the sale: 4
  // sessions, not 5.
  expect(await voidSale(await refund(saleId, { names: ['Cut and finish'] }))).toBe('voided');
  expect(await sessions()).toEqual([['ACTIVE', 4]]);
  expect(await voidSale(saleId)).toBe('voided');
  expect((await sessions()).map(([state]: string[]) => state)).toEqual(['CANCELLED']);
});

test('refunded, the package gives back what was left of it, and with the cut all of its price', async () => {
  const { both, pay, refund, left, sessions } = await openCart();
  const saleId = await pay(both);
  await refund(saleId, { names: ['Five cuts'] });
  const cut = (await left(saleId)).items.find(({ name }) => name === 'Cut and finish');
  // The cut is worth what the package paid for it, 260 / 5 = 52, and not its own price of 58.
  expect(cut).toMatchObject({ cash: '52.00' });
  await refund(saleId, { names: ['Cut and finish'] });
  expect((await sessions()).map(([state]: string[]) => state)).toEqual(['CANCELLED']);
});

test('refunded with the cut that it paid for, the package gives back all of its price in one refund', async () => {
  const { both, pay, refund, left, send, sessions } = await openCart();
  const saleId = await pay(both);
  // Four unused sessions at 52 make 208. The cut's 52 isn't in this amount, but it comes back when
  // the cut is refunded as well.
  expect((await left(saleId)).amount).toBe('208.00');
  await refund(saleId);
  const { sales } = await send(`{ sales: Partners_linkedSales(saleIdOrRefundId: ${saleId}) { totalGross } }`);
  // The refund carries 208 for the package and 52 for the cut, so together with the sale it comes
  // to zero.
  expect(sales.map(({ totalGross }: { totalGross: string }) => totalGross)).toEqual(['260.00', '-260.00']);
  expect((await left(saleId)).amount).toBe('0.00');
  expect((await sessions()).map(([state]: string[]) => state)).toEqual(['CANCELLED']);
});

test('an amount gives back no more than itself: the client keeps the cut that the package has paid for', async () => {
  const { both, pay, refund, left, takings } = await openCart();
  const before = await takings();
  const saleId = await pay(both);
  await refund(saleId, { amount: '208.00' });
  // Paid 260 and given back 208. The takings are subtracted as floating-point numbers, so they are
  // compared as close, not equal.
  expect((await takings()) - before).toBeCloseTo(52);
  expect((await left(saleId)).items).toMatchObject([{ name: 'Cut and finish', cash: '52.00' }]);
});
