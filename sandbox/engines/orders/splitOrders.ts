// When one service of a visit becomes a visit of its own, its price goes with it.
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Discount, Item, Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';

/** The discounts on the whole, for the items that stay and for those that leave. None is given twice. */
function shareDiscounts(order: Order, sides: readonly [Item[], Item[]]) {
  const lines = priceCart(order).items;
  const holds = (side: Item[], id: string) => side.some((item) => item.id === id);
  const weights = sides.map((side) =>
    sumOf(
      lines.filter(({ id }) => holds(side, id)).map(({ totalPrice }) => totalPrice),
      order.places,
    ),
  );
  return sides.map((side, index) =>
    order.discounts.flatMap((discount): Discount[] => {
      const { itemIds, valueType, value } = discount;
      if (!itemIds) {
        const share = valueType === 'FIXED' ? shareOut(value, weights, order.places)[index]! : value;
        return [{ ...discount, value: share }];
      }
      const owner = sides.find((one) => itemIds.some((id) => holds(one, id)));
      return owner === side ? [{ ...discount, itemIds: itemIds.filter((id) => holds(side, id)) }] : [];
    }),
  );
}

export function splitOrders(tables: Tables, from: Appointment, to: Appointment, bookingId: string) {
  const leaves = ({ booked }: Item) => booked?.bookingId === bookingId;
  const handOn = (item: Item) =>
    leaves(item) ? { ...item, booked: { appointmentId: to.id, bookingId } } : item;

  // A checkout that has begun now includes both visits.
  for (const { id, type, status, items } of tables.ordersOf(from.businessId)) {
    const isOpen = type === 'SALES_ORDER' && (status === 'INITIALIZED' || status === 'OPEN');
    if (isOpen && items.some(leaves)) tables.orders.change(id, { items: items.map(handOn) });
  }
  const draft = tables.orders.get(from.salesOrderId);
  for (const { id } of [from, to])
    if (draft && !draft.items.some(({ booked }) => booked?.appointmentId === id))
      tables.appointments.change(id, { salesOrderId: undefined });

  const agreed = tables.orders.get(from.purchaseOrderId);
  if (!agreed) return;
  const staying = agreed.items.filter((item) => !leaves(item));
  const leaving = agreed.items.filter(leaves).map(handOn);
  const [kept, taken] = shareDiscounts(agreed, [staying, leaving]);
  tables.orders.change(agreed.id, { items: staying, discounts: kept! });
  const id = tables.orders.newId(to.businessId);
  tables.orders.add({ ...agreed, id, items: leaving, discounts: taken! });
  tables.appointments.change(to.id, { purchaseOrderId: id });
}
