/*
 * Replays a short history of stock orders through the engine's own functions instead of writing
 * rows directly. Each order is started, given items, then placed, cancelled or received as far as
 * its status requires, with every step dated relative to today. Locations, suppliers, an employee
 * and tracked products have to exist beforehand.
 */
import {
  cancelOrder,
  changeOrder,
  placeOrder,
  setItems,
  startOrder,
} from '#sandbox/engines/goods/stockOrders.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { StockOrderStatus } from '#src/catalog/wire.ts';
import type { Writer } from '#sandbox/world/author.ts';

/** Days from today, the supplier (none for a transfer), and the status. */
const ORDERS: [days: number, supplier: number | null, status: StockOrderStatus][] = [
  [-62, 2, 'received'],
  [-49, 0, 'received'],
  [-41, 2, 'cancelled'],
  [-36, 1, 'partially_received'],
  [-4, 0, 'ordered'],
  [-2, null, 'ordered'],
  [-1, 1, 'draft'],
];

/**
 * Orders in every status. Received ones are older than the first lines of the stock ledger, which include them
 * already.
 */
export default {
  tables: ['stockOrders'],
  salons: ['main'],
  isLarge: true,
  fill({ tables, business: { id: businessId }, day }) {
    const [shop, otherShop] = tables.locationsOf(businessId);
    const suppliers = tables.productSuppliersOf(businessId);
    const employeeId = tables.employeesOf(businessId)[0]!.id;
    // Stands in for a person at work on a past day; `publish` does nothing, so these changes
    // announce nothing.
    const on = (days: number): Writer => ({
      tables,
      now: `${day(days)}T09:30:00Z`,
      employeeId,
      publish() {},
    });

    for (const [index, [days, supplier, status]] of ORDERS.entries()) {
      const supplierId = supplier === null ? null : suppliers[supplier]!.id;
      // The offset grows by two per order, so orders differ in their products. Past the end of a
      // supplier's list nothing is found and the order is skipped.
      const { rows } = tables.productList(businessId, {
        where: (product) => product.trackQuantity && (!supplierId || product.supplierId === supplierId),
        offset: index * 2,
        limit: 3,
      });
      if (!rows.length) continue;
      let order = startOrder(on(days), {
        businessId,
        supplierId,
        type: supplierId ? 'purchase' : 'transfer',
        locationId: (supplierId ? shop : otherShop)!.id,
        sourceLocationId: supplierId ? null : shop!.id,
      });
      // Purchases ask for 12, 9 and 6 pieces by line, transfers for 2 of each.
      const items = rows.map(({ id, costPrice }, line) => ({
        productId: id,
        costPrice,
        orderedQuantity: supplierId ? 12 - line * 3 : 2,
      }));
      order = setItems(on(days), order, items);
      if (status === 'draft') continue;
      order = placeOrder(on(days), changeOrder(on(days), order, { expectedDate: day(days + 6) }));
      if (status === 'cancelled') cancelOrder(on(days + 1), order);
      if (status !== 'received' && status !== 'partially_received') continue;
      // A partly received order lacks its last line: of three lines, two arrive. These are the
      // same objects as in `order.lines`, which the `includes` below relies on.
      const arrived = order.lines.slice(0, status === 'received' ? undefined : -1);
      const lines = order.lines.map((line) =>
        arrived.includes(line) ? { ...line, processed: true, receivedQuantity: line.orderedQuantity } : line,
      );
      const goods = arrived.map(({ productId, orderedQuantity: quantity }) => ({ productId, quantity }));
      // Goods arrive five days after ordering, a day before the expected date.
      changeOrder(on(days + 5), order, { lines, status }, { type: status, goods });
    }
  },
} satisfies Filling;
