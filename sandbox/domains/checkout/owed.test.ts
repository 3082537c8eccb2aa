// What a client owes: sales that somebody has saved as unpaid or part-paid.
import { expect, test } from 'vitest';
import { UnpaidSales } from '#src/clients/drawer/clientInfo.graphql.ts';
import { openSalon } from './openSalon.ts';

/**
 * The first cart is opened here and its total kept. `cart` opens further ones for the same client,
 * which is how the test sees a next sale.
 */
async function openDebt() {
  const salon = await openSalon();
  const clientId = salon.cases['test cards']!.clientId;
  const cart = () => salon.cart(['Colour shampoo'], clientId);
  const order = await cart();
  // A client who owes nothing has no UNPAID label, which reads as 0.
  async function owed() {
    const client = await (await salon.ask(`/services/customers/v2/customers/${clientId}`)).json();
    const unpaid = client.data.attributes.labels.find(({ label }: { label: string }) => label === 'UNPAID');
    return unpaid ? Number(unpaid.amount) : 0;
  }
  return { ...salon, clientId, cart, order, owed, total: Number(order.totalAmount) };
}

test('what is saved as unpaid is owed until it is paid, and a cart kept as a draft isn’t', async () => {
  const { send, write, pay, order, owed, total, cart, clientId } = await openDebt();
  await write('keepOrder', { orderId: order.id });
  expect(await owed()).toBe(0);
  // These figures must match the order as it stands, or the payment is refused as changed. No
  // payment is lined up, so the whole total stays open.
  const seen = { totalAmount: order.totalAmount, leftToPay: order.leftToPay, intendedTransactionIds: [] };
  const unpaid = await write('initializePayment', { orderId: order.id, seen });
  expect(await owed()).toBe(total);
  const { sales } = await send(UnpaidSales, { customerId: clientId });
  expect(sales.edges.map(({ node }: any) => [node.orderId, node.status, Number(node.leftToPay)])).toEqual([
    [order.id, 'UNPAID', total],
  ]);
  // The next sale says so, and only that one.
  expect([unpaid, await cart()].map(({ owedOrders }) => owedOrders.length)).toEqual([0, 1]);
  // Paying the order that was saved as unpaid settles the debt. The newer cart is still open and
  // adds nothing to it.
  await pay(unpaid);
  expect(await owed()).toBe(0);
});
