// A closed location has no shelves, and nothing is delivered to it or picked up there any more.
import { distinct } from '#sandbox/world/distinct.ts';
import { moveStock, stockOf } from '#sandbox/engines/goods/stock.ts';
import {
  cancelOrder,
  changeOrder,
  placeOrder,
  receive,
  setItems,
  startOrder,
} from '#sandbox/engines/goods/stockOrders.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Location } from '#sandbox/model/business.ts';
import { isOpenStockOrder } from '#src/catalog/wire.ts';
import { storefrontStatusesAfter } from '#src/checkout/wire.ts';
import { quietly } from '#sandbox/world/tellTeam.ts';
import { authorOf } from '#sandbox/world/author.ts';

/** Below zero, more has been sold than was counted. */
const stockAt = ({ tables }: Visit, { id, businessId }: Location) =>
  tables.products
    .where((product) => product.businessId === businessId && product.trackQuantity && !product.deletedAt)
    .map((product) => ({ product, quantity: stockOf(tables, product.id, id) }));

/**
 * Covers the whole business, because the closing location can be the source of a transfer as well
 * as its destination.
 */
const openOrdersOf = ({ tables }: Visit, { businessId }: Location) =>
  tables.stockOrdersOf(businessId).filter(({ status, deletedAt }) => !deletedAt && isOpenStockOrder(status));

/**
 * Quantities of 5, 0 and -2 count as 5, so a shortage of one product doesn't hide goods of
 * another. Only orders due to arrive here are counted.
 */
export const countGoods = (visit: Visit, location: Location) => ({
  products: stockAt(visit, location).reduce((sum, { quantity }) => sum + Math.max(quantity, 0), 0),
  orders: openOrdersOf(visit, location).filter(({ locationId }) => locationId === location.id).length,
});

/**
 * Open orders are settled first, then shortages are evened out, and what is left on the shelves
 * goes over as a transfer.
 */
export function moveGoods(visit: Visit, location: Location, successorId: string) {
  const { id, businessId } = location;
  const author = quietly(authorOf(visit));
  const endNow = (end: string | null) => (end === id ? successorId : end);
  for (const order of openOrdersOf(visit, location)) {
    const ends = { locationId: endNow(order.locationId)!, sourceLocationId: endNow(order.sourceLocationId) };
    // Orders that touch the closing location at neither end stay as they are.
    if (ends.locationId === order.locationId && ends.sourceLocationId === order.sourceLocationId) continue;
    // When the location closes into the other end of a transfer, both ends become the same and
    // there is nothing left to carry. A draft is then deleted, and an order already placed is
    // cancelled.
    if (ends.locationId !== ends.sourceLocationId) changeOrder(author, order, ends, { type: 'updated' });
    else if (order.status === 'draft') changeOrder(author, order, { deletedAt: author.now });
    else cancelOrder(author, order);
  }

  const stock = stockAt(visit, location);
  // A quantity of -2 gets an adjustment of +2 and ends at 0. The shortage isn't passed on to the
  // successor.
  moveStock(
    author,
    stock
      .filter(({ quantity }) => quantity < 0)
      .map(({ product, quantity }) => ({
        productId: product.id,
        locationId: id,
        quantity: -quantity,
        reason: 'adjustment',
        sourceId: null,
      })),
  );
  const goods = stock.filter(({ quantity }) => quantity > 0);
  // Avoids an empty transfer.
  if (!goods.length) return;
  const route = { businessId, locationId: successorId, supplierId: null, sourceLocationId: id };
  const transfer = setItems(
    author,
    startOrder(author, { ...route, type: 'transfer' }),
    goods.map(({ product, quantity }) => ({
      productId: product.id,
      costPrice: product.costPrice,
      orderedQuantity: quantity,
    })),
  );
  // Every line arrives in full, so the transfer is started, placed and received in one go and
  // doesn't stay open.
  const arrived = transfer.lines.map((line) => ({ ...line, receivedQuantity: line.orderedQuantity }));
  receive(author, placeOrder(author, transfer), arrived, true);
}

/** What is still to come once the shelves are empty: orders of the online store, and what clients return. */
export function leaveGoodsTo({ tables, world }: Visit, { id, businessId }: Location, successorId: string) {
  // The closed location keeps a pointer to its successor, so what still refers to it can be led
  // on.
  tables.locations.change(id, { successorId });
  const orders = tables
    .storeOrdersOf(businessId)
    .filter(
      ({ locationId, status, deliveryType }) =>
        locationId === id && storefrontStatusesAfter(status, deliveryType).ahead,
    );
  // Only orders with a step still ahead change place; finished ones keep theirs.
  for (const order of orders) tables.storeOrders.change(order.id, { locationId: successorId });
  world.publish({ table: 'storeOrders', businessId, ids: orders.map((order) => order.id) });
  const shop = tables.shops.get(businessId);
  if (!shop) return;
  // If the successor is already listed, replacing the id would list it twice: closing A into B
  // turns A, B into B, B, which `distinct` reduces to B.
  const endNow = (ids: string[]) => distinct(ids.map((one) => (one === id ? successorId : one)));
  tables.shops.change(shop.id, {
    clickAndCollectLocationIds: endNow(shop.clickAndCollectLocationIds),
    onlineShippingLocationIds: endNow(shop.onlineShippingLocationIds),
  });
}
