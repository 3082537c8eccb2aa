// For tests and measurements: a fringe trim for £12, sold at the counter in as many writes as the application needs.
import * as writes from '#src/checkout/data/checkoutMutations.graphql.ts';
import { quickSaleItems } from '#src/checkout/data/orderItems.graphql.ts';
import { getSeenOrder } from '#src/checkout/shared/CheckoutOrder.ts';
import type { CheckoutOrderFragment as Order } from '#src/core/graphql/types.ts';

/** Sends a document, and gives its data. */
// oxlint-disable-next-line typescript/no-explicit-any
export type Query = (document: unknown, variables?: object) => Promise<any>;

export async function payAtCounter(
  query: Query,
  locationId: string,
  paymentMethodType = 'CASH',
): Promise<Order> {
  const { quickSaleItems: tiles } = await query(quickSaleItems, { locationId });
  const { itemId, itemType } = tiles.find(({ name }: { name: string }) => name.startsWith('Fringe trim'));
  const write = async (document: unknown, input: object): Promise<Order> =>
    (await query(document, { input })).result.order;
  const { id: orderId } = await write(writes.checkout_initializeOrder, { locationId });
  await write(writes.checkout_addItemToOrder, { orderId, itemId, itemType });
  const intendedTransaction = { amount: '12', paymentMethodType };
  const seen = await write(writes.checkout_addOrderIntendedTransaction, { orderId, intendedTransaction });
  return write(writes.checkout_initializePayment, { orderId, seen: getSeenOrder(seen) });
}
