// An order of the online store ends with its sale: nobody is handed what they have been paid back for.
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { StoreOrder } from '#sandbox/model/storeOrders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { storefrontStatusesAfter } from '#src/checkout/wire.ts';
import { refundableOf } from '#sandbox/engines/sales/refundable.ts';
import type { Author } from '#sandbox/world/author.ts';

export function setStoreOrderStatus(
  { tables, now, employeeId, publish }: Author,
  { id, businessId }: StoreOrder,
  status: StoreOrder['status'],
): StoreOrder {
  const order = tables.storeOrders.need(id);
  if (order.status === status) return order;
  const history = [...order.history, { status, at: now, employeeId }];
  const changed = tables.storeOrders.change(id, { status, history });
  publish({ table: 'storeOrders', businessId, ids: [id] });
  return changed;
}

const isOver = (status: StoreOrder['status']) => status === 'cancelled' || status === 'refunded';

/** Whether this sale's goods are still on the shelf, because nobody has fetched them or sent them off. */
export const isUnclaimed = (tables: Tables, { id }: Sale) =>
  tables
    .storeOrdersOfSale(id)
    .some(({ status, deliveryType }) => storefrontStatusesAfter(status, deliveryType).out === 'cancelled');

/** What is still to be handed over, and was paid for it: a part may have been refunded. An order that is over keeps all. */
export function leftOfStoreOrder(tables: Tables, { status, saleId, items, total }: StoreOrder) {
  if (isOver(status)) return { total, items: items.map(({ quantity }) => quantity) };
  const left = refundableOf(tables, tables.sales.need(saleId));
  return {
    total: left.amount,
    items: items.map(({ id }) => left.items.find(({ sold }) => sold.id === id)?.units.length ?? 0),
  };
}

/** Call it after this sale was voided, and after a refund of it was made or voided. */
export function moveStoreOrder(author: Author, sale: Sale) {
  const { tables } = author;
  for (const order of tables.storeOrdersOfSale(sale.id)) {
    const isPaid = isPositive(refundableOf(tables, tables.sales.need(sale.id)).amount);
    const before = order.history.findLast(({ status }) => !isOver(status))!.status;
    if (isPaid && isOver(order.status)) setStoreOrderStatus(author, order, before);
    const { out } = storefrontStatusesAfter(order.status, order.deliveryType);
    if (!isPaid && out) setStoreOrderStatus(author, order, out);
  }
}
