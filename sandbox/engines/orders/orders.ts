// Where orders are written: who may, in which state, and who is told about it.
import { isPositive, refusedOrder } from '#sandbox/engines/prices/amounts.ts';
import { settle } from '#sandbox/engines/prices/discounts.ts';
import { emptyCart } from '#sandbox/engines/prices/items.ts';
import { hasPayments } from '#sandbox/engines/prices/ledgers.ts';
import { reaches, visibleAppointment } from '#sandbox/engines/access/sight.ts';
import { Refusal } from '#sandbox/http/answers.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Order, Payment } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import { compareAmounts } from '#src/localisation/money/money.ts';
import { appointmentIdsOf, balanceOf } from './balance.ts';
import { moveTakenGoods } from './takenGoods.ts';
import { withoutOrder } from './withoutOrder.ts';
import type { Author } from '#sandbox/world/author.ts';

/**
 * Everybody at the checkout can continue any draft. Later, an order is visible to those who sold it, worked on it or
 * may see sales.
 */
export function seesOrder(visit: Visit, { employeeId, locationId, saleId, status, items }: Order): boolean {
  const { tables, employee, may } = visit;
  const isOpen = status === 'INITIALIZED' || status === 'OPEN';
  const isOwn = [
    employeeId,
    tables.sales.get(saleId)?.employeeId,
    ...items.map((item) => item.employeeId),
  ].includes(employee.id);
  return (
    (may('INVOICES') ||
      (isOpen && may('CAN_CHECKOUT_SALES')) ||
      (isOwn && may('ACCESS_OWN_SALES_INVOICES', 'CAN_CHECKOUT_SALES'))) &&
    reaches(visit, locationId)
  );
}

export function visibleOrder(visit: Visit, id: string): Order {
  if (!visit.tables.orders.get(id)) visit.tables.draftBacklogs.all();
  const order = visit.own(visit.tables.orders, id);
  if (order.type === 'PURCHASE_ORDER')
    for (const appointmentId of appointmentIdsOf(order)) visibleAppointment(visit, appointmentId);
  else if (!seesOrder(visit, order)) throw new Refusal(403, 'You don’t have access to this order.');
  return order;
}

/** The person who made a sale at the checkout sees how it ended. */
export const seesSale = (visit: Visit, { employeeId, locationId }: Sale) =>
  (visit.may('INVOICES') ||
    (employeeId === visit.employee.id && visit.may('ACCESS_OWN_SALES_INVOICES', 'CAN_CHECKOUT_SALES'))) &&
  reaches(visit, locationId);

/** Refuses who may see no sale at all. */
export const demandSales = ({ demand }: Visit) =>
  demand('CAN_CHECKOUT_SALES', 'INVOICES', 'ACCESS_OWN_SALES_INVOICES');

export function visibleSale(visit: Visit, id: string): Sale {
  demandSales(visit);
  if (!visit.tables.sales.get(id)) visit.tables.salesOf(visit.workspace.id);
  const sale = visit.own(visit.tables.sales, id);
  if (!seesSale(visit, sale)) throw new Refusal(403, 'You don’t have access to this sale.');
  return sale;
}

export function orderAtCheckout(visit: Visit, id: string): Order {
  visit.demand('CAN_CHECKOUT_SALES');
  return visibleOrder(visit, id);
}

export function refuseIfClosed(order: Order): Order {
  if (order.type === 'PURCHASE_ORDER' || order.status === 'COMPLETED' || order.status === 'CANCELLED')
    throw refusedOrder('ORDER_CLOSED', 'This order can’t be changed.');
  return order;
}

export const isRunning = ({ status }: Payment) =>
  status === 'PROCESSING' || status === 'PENDING_AUTHORIZATION';

/**
 * Whether an order keeps its appointments. An unsaved one whose only payment is still running doesn't, because that
 * may fail.
 */
export const keepsAppointments = ({ tables }: Pick<Author, 'tables'>, { id, isUnsaved }: Order) =>
  !isUnsaved || tables.paymentsOfOrder(id).some(({ status }) => status === 'COMPLETED');

/** While its payment runs, and once it is paid in full, an order stays as it is. */
export function refuseIfPaying({ tables }: Pick<Author, 'tables'>, order: Order): Order {
  if (tables.paymentsOfOrder(order.id).some(isRunning))
    throw refusedOrder('PAYMENT_RUNNING', 'A payment for this order is in progress.');
  if (order.saleError) throw refusedOrder('ORDER_CLOSED', 'This order has already been paid.');
  return order;
}

export const openOrder = (visit: Visit, id: string) =>
  refuseIfPaying(visit, refuseIfClosed(orderAtCheckout(visit, id)));

export function orderWithOpenCart(visit: Visit, id: string): Order {
  const order = openOrder(visit, id);
  if (hasPayments(visit.tables, order.id))
    throw refusedOrder('CART_FIXED', 'A payment has already been taken for this cart.');
  return order;
}

/** Not stored until it is saved. */
export function newOrder(
  { tables, now, employeeId }: Author,
  locationId: string,
  clientId: string | null,
): Order {
  const cart = emptyCart(tables, locationId, clientId);
  return {
    ...cart,
    id: tables.orders.newId(cart.businessId),
    type: 'SALES_ORDER',
    status: 'INITIALIZED',
    employeeId,
    note: '',
    intendedPayments: [],
    openedAt: now,
    saleId: null,
  };
}

/** Stores the order, and lets its appointments show how far it has come. */
export function saveOrder(author: Author, changed: Order): Order {
  const { tables, publish, now } = author;
  const order = { ...changed, changedAt: now };
  const { id, businessId, status, saleId } = order;
  const earlier = tables.orders.get(id);
  if (earlier) tables.orders.change(id, order);
  else tables.orders.add(order);
  moveTakenGoods(author, order);

  const held = status === 'OPEN' || status === 'COMPLETED' ? appointmentIdsOf(order) : [];
  const bookingIds = [...new Set([...held, ...(earlier ? appointmentIdsOf(earlier) : [])])].flatMap((one) => {
    const appointment = tables.appointments.get(one);
    const isNew = appointment?.salesOrderId !== id;
    // A sale that is saved again, as after a late answer, must not take back a visit that has left it.
    if (!appointment || (isNew && (!held.includes(one) || earlier?.saleId))) return [];
    const holding = {
      salesOrderId: id,
      saleId: saleId ?? undefined,
      refundedSaleId: isNew ? appointment.saleId : appointment.refundedSaleId,
    };
    tables.appointments.change(one, held.includes(one) ? holding : withoutOrder(tables, appointment));
    return tables.bookingsOf(one).map((booking) => booking.id);
  });
  publish({ table: 'orders', businessId, ids: [id] });
  if (bookingIds.length) publish({ table: 'bookings', businessId, ids: bookingIds });
  return order;
}

/** What a write answers. The order is read when the answer is sent, so that a repeat never returns an old one. */
export interface Written {
  orderId: string;
  droppedIntendedTransactions: boolean;
}

export const written = ({ id }: Order, droppedIntendedTransactions = false): Written => ({
  orderId: id,
  droppedIntendedTransactions,
});

/** Payments that were lined up for another amount go. A single one for the whole sum stays if less is to pay. */
function paymentsFor({ tables }: Pick<Author, 'tables'>, earlier: Order, order: Order) {
  const { due: before, leftToPay } = balanceOf(tables, earlier);
  const { due } = balanceOf(tables, order);
  const { intendedPayments } = earlier;
  if (due === before) return intendedPayments;
  const isWhole = intendedPayments.length === 1 && Number(leftToPay) === 0;
  return isWhole && isPositive(due) && compareAmounts(due, before) < 0
    ? [{ ...intendedPayments[0]!, amount: due }]
    : [];
}

export function saveCart(author: Author, changed: Order, { keepsPayments = false } = {}): Written {
  const earlier = author.tables.orders.get(changed.id);
  const order = settle(author, changed);
  if (keepsPayments || !earlier?.intendedPayments.length) return written(saveOrder(author, order));
  const intendedPayments = paymentsFor(author, earlier, order);
  return written(saveOrder(author, { ...order, intendedPayments }), !intendedPayments.length);
}
