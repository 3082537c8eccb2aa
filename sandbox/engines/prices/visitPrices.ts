// What the services of a visit cost. The calendar, messages, clients' pages, reports and the till ask here.
import { companionsOf } from '#sandbox/engines/calendar/companions.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Item } from '#sandbox/model/orders.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';
import { cartOfAppointment } from './appointmentCart.ts';
import { priceCart } from './priceCart.ts';

/** What a visit costs until it is sold. */
export const priceOfVisit = (tables: Tables, appointment: Appointment) =>
  priceCart(cartOfAppointment(tables, appointment)).total;

/** The sale of a visit, unless it was voided or has only charged a fee. */
function saleOf(tables: Tables, { id, saleId }: Appointment) {
  const sale = tables.sales.get(saleId);
  const isOfVisit = ({ booked }: Item) => booked?.appointmentId === id;
  return sale && !sale.voidance && sale.items.some(isOfVisit) ? sale : undefined;
}

/** The priced lines of an appointment's purchase order. */
export function agreedItemsOf(tables: Tables, appointmentId: string) {
  const appointment = tables.appointments.need(appointmentId);
  return appointment.purchaseOrderId ? priceCart(cartOfAppointment(tables, appointment)).items : [];
}

/**
 * What the sale charged for a booking and its add-ons: nothing for those that were taken out of the cart. Until then,
 * and if only a fee was charged, what was agreed.
 */
export function pricedItemsOf(tables: Tables, { id, appointmentId }: Booking) {
  const sale = saleOf(tables, tables.appointments.need(appointmentId));
  const items = sale?.items ?? agreedItemsOf(tables, appointmentId);
  const own = items.find(({ booked, parent }) => booked?.bookingId === id && !parent);
  return {
    isSold: sale !== undefined,
    own,
    addOns: items.filter(({ parent }) => own && parent?.id === own.id),
  };
}

/** What a booking costs with its add-ons, and with what its hour adds. */
export function priceOfBooking(tables: Tables, booking: Booking): string {
  const { isSold, own, addOns } = pricedItemsOf(tables, booking);
  if (own || isSold) return addAmounts(...[own, ...addOns].map((item) => item?.gross ?? 0));
  // Nothing was agreed for visits that the salon took over from elsewhere.
  const taken = booking.addOns ?? [];
  return addAmounts(booking.price, ...taken.map(({ price, quantity }) => multiplyAmount(price, quantity)));
}

/** What is paid for the services and add-ons of a visit, and besides. It adds up to its price. */
function chargesOf(tables: Tables, appointment: Appointment) {
  const sale = saleOf(tables, appointment);
  const { items, serviceCharges } = sale ?? priceCart(cartOfAppointment(tables, appointment));
  const own = items.filter(({ booked }) => booked?.appointmentId === appointment.id);
  const isAlone = own.length === items.length;
  return [...own, ...(isAlone ? serviceCharges : [])].map(({ name, gross }) => ({ name, amount: gross }));
}

/** Whether one of the services of a visit, or of the friends booked along, has a price that begins at an amount. */
export const mayCostMore = (tables: Tables, appointment: Appointment) =>
  [appointment, ...companionsOf(tables, appointment)].some(
    (one) => !saleOf(tables, one) && priceCart(cartOfAppointment(tables, one)).priceType === 'STARTS_AT',
  );

/** What a client pays for a visit, line by line: also for the friends whom they have booked along. */
export const chargesForClient = (tables: Tables, appointment: Appointment) =>
  [appointment, ...companionsOf(tables, appointment)].flatMap((one) => chargesOf(tables, one));
