// An appointment may be edited or moved after its checkout has begun.
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { hasPayments } from '#sandbox/engines/prices/ledgers.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { isPrepaidBenefit } from '#sandbox/engines/prices/setAside.ts';
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { withTipsSharedAnew } from '#sandbox/engines/tips/giveTips.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Cart, Item, Order } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { appointmentIdsOf } from './balance.ts';
import { saveCart, saveOrder } from './orders.ts';
import { tellOfDeposits } from './deposits.ts';
import { addAppointment, removeItem } from './fillCart.ts';
import type { Author } from '#sandbox/world/author.ts';

/** The client, the items and their prices, to see whether a bill has changed. */
const billOf = (cart: Cart) =>
  [
    cart.clientId,
    ...priceCart(cart)
      .items.map(({ type, catalogId, quantity, gross }) => [type, catalogId, quantity, gross].join())
      .toSorted(),
  ].join(' ');

/** Also what the visit costs once nothing covers it any more. */
const offerOf = (cart: Cart) =>
  [billOf(cart), ...priceCart(cart).items.map(({ basePrice }) => basePrice)].join(' ');

export const changesBill = (tables: Tables, appointment: Appointment, wanted: Cart) =>
  billOf(cartOfAppointment(tables, appointment)) !== billOf(wanted);

/** Whether money has been taken for a cart that no longer matches the appointment. */
export const isFixedAgainst = (tables: Tables, appointment: Appointment, wanted: Cart) =>
  Boolean(appointment.salesOrderId && hasPayments(tables, appointment.salesOrderId)) &&
  changesBill(tables, appointment, wanted);

function takeAnew(author: Author, order: Order, earlier: Appointment, appointment: Appointment): Order {
  const lines = order.items.filter(({ booked }) => booked?.appointmentId === appointment.id);
  const rest = lines.reduce(removeItem, order);
  const isAlone = !appointmentIdsOf(rest).length;
  if (!isAlone && appointment.locationId !== order.locationId) return rest;
  const clientId = isAlone && order.clientId === earlier.clientId ? appointment.clientId : order.clientId;
  // The cart has the visit's tips and charges already.
  const { tips, serviceCharges } = order;
  return { ...addAppointment(author, { ...rest, clientId }, appointment), tips, serviceCharges };
}

/** What the desk can change of a visit in its cart. What covers it isn't among that. */
const termsOf = (items: readonly Item[]) =>
  items
    .map(({ booked, catalogId, employeeId, quantity, listPrice, manualPrice, discounts, declined = [] }) => {
      const others = discounts.filter(
        (discount) => !isPrepaidBenefit(discount) && discount.type !== 'REWARD',
      );
      const price = [quantity, listPrice, manualPrice, ...others.map(({ id }) => id), ...declined];
      return [booked?.bookingId, catalogId, employeeId, ...price].join();
    })
    .toSorted()
    .join(' ');

const isAsBooked = (tables: Tables, cart: Order, visit: Appointment) =>
  termsOf(cart.items.filter(({ booked }) => booked?.appointmentId === visit.id)) ===
  termsOf(cartOfAppointment(tables, visit).items);

/**
 * Takes visits anew that cost something else than when they were put into the cart: a membership has ended since, or a
 * reward is free again. What the desk has changed stays as it is.
 */
export function followPrices(author: Author, cart: Order): Order {
  const { tables } = author;
  const repriced = appointmentIdsOf(cart)
    .map((id) => tables.appointments.need(id))
    .filter((visit) => ![undefined, priceOfVisit(tables, visit)].includes(cart.visitPrices?.[visit.id]));
  if (!repriced.length) return cart;
  const prices = repriced.map((visit) => [visit.id, priceOfVisit(tables, visit)]);
  const followed = repriced
    .filter((visit) => isAsBooked(tables, cart, visit))
    .reduce((soFar, visit) => takeAnew(author, soFar, visit, visit), cart);
  const visitPrices = { ...followed.visitPrices, ...Object.fromEntries(prices) };
  return withTipsSharedAnew(author, { ...followed, visitPrices });
}

const openCartsOf = (tables: Tables, appointment: Appointment) =>
  tables
    .ordersOf(appointment.businessId)
    .filter(({ type, status }) => type === 'SALES_ORDER' && (status === 'INITIALIZED' || status === 'OPEN'))
    .filter(({ id }) => id === (appointment.salesOrderId ?? id))
    .filter((order) => appointmentIdsOf(order).includes(appointment.id));

/** What else is in a cart. It remembers the visits that have left it. */
export function withoutVisits(author: Author, cart: Order, appointmentIds: readonly string[]): Order {
  const left = appointmentIdsOf(cart).filter((id) => appointmentIds.includes(id));
  if (!left.length) return cart;
  const lines = cart.items.filter(({ booked }) => booked && left.includes(booked.appointmentId));
  const elsewhere = left.map((appointmentId) => ({
    appointmentId,
    name: lines.find(({ booked }) => booked!.appointmentId === appointmentId)!.name,
  }));
  const known = (cart.elsewhere ?? []).filter(({ appointmentId }) => !left.includes(appointmentId));
  const rest = { ...lines.reduce(removeItem, cart), elsewhere: [...known, ...elsewhere] };
  return withTipsSharedAnew(author, rest);
}

/**
 * Two desks may check out the same visit, or one may cancel it. When one of them has saved a draft, sold or ended the
 * visit, it is removed from all other carts. They keep the rest, and remember where it went.
 */
export function leaveOtherCarts(author: Author, appointmentIds: readonly string[], holderId?: string) {
  const { tables } = author;
  const businessId = tables.appointments.get(appointmentIds[0])?.businessId;
  for (const id of appointmentIds) tellOfDeposits(author, tables.appointments.need(id));
  const carts = businessId ? tables.cartsOf(businessId) : [];
  for (const cart of carts.filter(({ id }) => id !== holderId)) {
    const rest = withoutVisits(author, cart, appointmentIds);
    if (rest !== cart) saveCart(author, rest);
  }
}

/** A service that has gone to a colleague is theirs in the open carts too, and so is its share of the tip. */
export function followTeamMember(author: Author, earlier: Booking) {
  const { tables } = author;
  const booking = tables.bookings.get(earlier.id);
  if (!booking || booking.employeeId === earlier.employeeId) return;
  const { employeeId } = booking;
  for (const order of openCartsOf(tables, tables.appointments.need(booking.appointmentId))) {
    const items = order.items.map((item) =>
      item.booked?.bookingId === booking.id ? { ...item, employeeId } : item,
    );
    saveOrder(author, withTipsSharedAnew(author, { ...order, items }));
  }
}

/**
 * Call it before an edit, and the returned function afterwards. If the bill has changed, or the visit goes to another
 * location, the open carts are updated. What was agreed goes along.
 */
export function followAppointment(author: Author, earlier: Appointment) {
  const { tables } = author;
  const offer = offerOf(cartOfAppointment(tables, earlier));
  const bookings = tables.bookingsOf(earlier.id);
  return () => {
    const appointment = tables.appointments.need(earlier.id);
    const hasLostService = bookings.some(({ id }) => !tables.bookings.get(id));
    const { locationId, purchaseOrderId } = appointment;
    const isElsewhere = bookings.some((booking) => booking.locationId !== locationId);
    if (isElsewhere && purchaseOrderId) tables.orders.change(purchaseOrderId, { locationId });
    if (hasLostService || isElsewhere || offerOf(cartOfAppointment(tables, appointment)) !== offer)
      for (const order of openCartsOf(tables, appointment))
        if (!hasPayments(tables, order.id))
          saveCart(author, withTipsSharedAnew(author, takeAnew(author, order, earlier, appointment)));
    for (const booking of bookings) followTeamMember(author, booking);
  };
}
