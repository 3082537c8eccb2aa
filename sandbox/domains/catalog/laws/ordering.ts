// Goods that are ordered from suppliers and from other locations, and how they arrive.
import type { Action } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { StockOrder } from '#sandbox/model/stockOrders.ts';
import type { StockOrderStatus } from '#src/catalog/wire.ts';
import { type Goods, inventory, type Storeroom } from './storeroom.ts';

/**
 * A processed line is settled: it is neither received again nor changed.
 */
const openLines = ({ lines }: StockOrder) => lines.filter(({ processed }) => !processed);

/**
 * These actions keep no list of their own orders. Each one looks in the tables for an order in a
 * fitting state, so what one action sends decides what the others can draw later.
 */
export function ordering(storeroom: Storeroom): Record<string, Action> {
  const { salon, random, places, firstDay, drawProduct, drawProducts, drawPrice } = storeroom;
  const { tables, send } = salon;
  const { below, pick, chance } = random;
  // Gives undefined if no order fits, which both callers check for. Orders from before the first
  // day of the run are left alone.
  const drawOrder = (...states: StockOrderStatus[]) =>
    pick(
      tables
        .stockOrdersOf(SALON)
        .filter((one) => !one.deletedAt && one.createdAt > firstDay && states.includes(one.status)),
    );

  return {
    async 'goods ordered'() {
      const place = pick(places);
      // With only one place there is no other to send from, so find gives undefined and the order
      // becomes a purchase.
      const source = chance(0.3) ? places.find((one) => one !== place) : undefined;
      const kind = source
        ? { type: 'transfer', sourceLocationId: source }
        : { type: 'purchase', supplierId: pick(tables.productSuppliersOf(SALON)).id };
      const { data } = await send('POST', inventory('stock-orders'), { ...kind, locationId: place });
      // Repeated draws are dropped, so the number is an upper limit: three draws that hit one
      // product twice make two lines. A transfer keeps the cost price that the product has, while
      // a purchase gets a drawn one.
      const items = drawProducts(1 + below(4)).map((productId) => ({
        productId,
        costPrice: source ? tables.products.need(productId).costPrice : drawPrice(),
        orderedQuantity: 1 + below(source ? 4 : 20),
      }));
      await send('PUT', inventory(`stock-orders/${data.id}/items`), { items });
      // The status goes last, once the items are in. One order in ten misses this step and isn't
      // set to ordered.
      if (chance(0.9)) await send('PUT', inventory(`stock-orders/${data.id}/status`), { status: 'ordered' });
      return { did: source ? 'transfer ordered' : 'goods ordered' };
    },
    async 'goods received'() {
      const order = drawOrder('ordered', 'partially_received');
      // Each open line has a chance of 0.8 to be in this delivery, so one order can arrive in
      // several parts.
      const lines = order ? openLines(order).filter(() => chance(0.8)) : [];
      if (!lines.length) return;
      const { id, locationId: place, sourceLocationId: source } = order;
      const completes = chance(0.3);
      // Four lines in ten get a drawn number instead of the ordered one. With 5 ordered, a draw of
      // 0 from below(6) gives 1 piece, and a draw of 5 gives 6, one more than ordered. Only a
      // purchase can arrive at another price.
      const received = lines.map((line) => ({
        ...line,
        costPrice: !source && chance(0.2) ? drawPrice() : line.costPrice,
        receivedQuantity: chance(0.6) ? line.orderedQuantity : 1 + below(line.orderedQuantity + 1),
      }));
      const items = received.map((line) => ({
        id: line.id,
        costPrice: line.costPrice,
        receivedQuantity: line.receivedQuantity,
      }));
      await send('POST', inventory(`stock-orders/${id}/receipts`), { items, completes });
      const isMore = received.some((line) => line.receivedQuantity > line.orderedQuantity);
      // A transfer of 4 pieces is told as -4 at its source and 4 at its destination, without a
      // price. A delivery that completes the order leaves received undefined, since nothing more
      // is awaited.
      return {
        did: `${source ? 'transfer' : 'goods'} received${completes ? ', the rest won’t come' : ''}`,
        received: completes ? undefined : { order: id, isMore },
        goods: received.flatMap(({ productId, receivedQuantity: pieces, costPrice }): Goods[] =>
          source
            ? [
                [source, productId, -pieces],
                [place, productId, pieces],
              ]
            : [[place, productId, pieces, costPrice]],
        ),
      };
    },
    async 'order changed'() {
      const order = drawOrder('draft', 'ordered', 'partially_received');
      // An order without open lines is skipped altogether, even for canceling.
      const line = order && pick(openLines(order));
      if (!line) return;
      const path = inventory(`stock-orders/${order.id}`);
      const set = (productId: string, costPrice: string) =>
        send('PUT', `${path}/items`, { items: [{ productId, costPrice, orderedQuantity: 1 + below(20) }] });
      // The requests are wrapped in functions, so only the picked one is sent. The const assertion
      // keeps each pair a tuple; without it, change could be a string to the compiler and couldn't
      // be called. A draft is deleted, whereas an order that has gone out stays and gets a status.
      const [what, change] = pick([
        ['another number', () => set(line.productId, line.costPrice)],
        ['a product more', () => set(drawProduct().id, drawPrice())],
        ['a line less', () => send('DELETE', `${path}/items/${line.id}`)],
        [
          'canceled',
          () =>
            order.status === 'draft'
              ? send('DELETE', path)
              : send('PUT', `${path}/status`, { status: 'cancelled' }),
        ],
      ] as const);
      await change();
      return { did: `order: ${what}` };
    },
  };
}
