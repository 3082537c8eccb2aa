// When one service of a visit becomes a visit of its own, its price goes with it.
import { sumOf } from '#sandbox/engines/prices/amounts.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Discount, Item, Order, ServiceCharge } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { shareOut } from '#src/localisation/money/shareOut.ts';

/** The discounts on the whole, for the items that stay and for those that leave. A reward isn't given twice. */
function shareDiscounts(order: Order, sides: readonly [Item[], Item[]]) {
  const lines = priceCart(order).items;
  const worthOf = (items: Item[]) =>
    sumOf(
      lines.filter(({ id }) => items.some((item) => item.id === id)).map(({ totalPrice }) => totalPrice),
      order.places,
    );
  return sides.map((_, index) =>
    order.discounts.flatMap((discount): Discount[] => {
      const { type, itemIds, valueType, value } = discount;
      const sharing = sides.map((side) => side.filter(({ id }) => itemIds?.includes(id) ?? true));
      const own = sharing[index]!;
      if (itemIds && !own.length) return [];
      if (type === 'REWARD' && own !== sharing.find((side) => side.length)) return [];
      const share = () => shareOut(value, sharing.map(worthOf), order.places)[index]!;
      return [
        {
          ...discount,
          value: valueType === 'FIXED' && type !== 'REWARD' ? share() : value,
          ...(itemIds && { itemIds: own.map(({ id }) => id) }),
        },
      ];
    }),
  );
}

/** A percentage is charged on both sides, each on its own items. A fixed amount stays. */
const chargesThatLeave = (charges: readonly ServiceCharge[]) =>
  charges
    .filter(({ percentageRate }) => Number(percentageRate))
    .map((charge) => ({ ...charge, flatRate: '0' }));

export function splitOrders(tables: Tables, from: Appointment, to: Appointment, bookingId: string) {
  const leaves = ({ booked }: Item) => booked?.bookingId === bookingId;
  const handOn = (item: Item) =>
    leaves(item) ? { ...item, booked: { appointmentId: to.id, bookingId } } : item;

  // A checkout that has begun now includes both visits.
  for (const { id, type, status, items } of tables.ordersOf(from.businessId)) {
    const isOpen = type === 'SALES_ORDER' && (status === 'INITIALIZED' || status === 'OPEN');
    if (isOpen && items.some(leaves))
      tables.orders.change(id, { items: items.map(handOn), visitPrices: undefined });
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
  tables.orders.add({
    ...agreed,
    id,
    items: leaving,
    discounts: taken!,
    serviceCharges: chargesThatLeave(agreed.serviceCharges),
    tips: [],
  });
  tables.appointments.change(to.id, { purchaseOrderId: id });
}
