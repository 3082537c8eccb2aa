/*
 * Turns visits that are over into sales. Visits are filtered by status and by the site's clock,
 * get a moment of payment, and are sold in the order of those moments. A price book supplies cart,
 * prices and tip, and wallets supply the card; both remember what they made, but only for one call
 * of payVisits. Tips and cash depend on the site's random numbers, so changing the order of the
 * draws changes the sales.
 */
import { describeCard } from '#sandbox/engines/payments/cards.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { agreedCartOf, renumber } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { workspaceTipSettings } from '#sandbox/engines/tips/tipSettings.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import type { Cart, Tip } from '#sandbox/model/orders.ts';
import type { Sale } from '#sandbox/model/sales.ts';
import type { Site } from './Site.ts';
import type { Tables } from '#sandbox/world/tables.ts';
import { momentText } from '#sandbox/world/wallClock.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';
import { BY_CARD, type openPast, type Paid } from './pastSales.ts';

/**
 * How long clients take to pay after their visit, at most. Those who would still be on their way have paid already,
 * so that a morning begins with some takings.
 */
const MINUTES_TO_PAY = 15;

/** Each of these visits that is over is paid, at its own time and at the prices that were agreed. Returns the sales. */
export function payVisits(
  { tables, business, random, clock }: Site,
  past: ReturnType<typeof openPast>,
  visits: readonly Appointment[],
): Sale[] {
  const cash = past.paidBy('Cash');
  const agreed = openPriceBook(tables);
  const cardOf = openWallets();
  const takesTips = workspaceTipSettings(tables, business.id).enabledDuringCheckout;
  // The zone in brackets is cut off, as it is no part of the format that Date.parse has to read.
  const endOf = ({ date, startInSeconds, segments }: Booking) =>
    Date.parse(momentText(date, startInSeconds, business.timeZone, lengthOf(segments)).split('[')[0]!);

  // A visit ends with its latest booking, so each needs at least one. If it ended at 10:00, it is
  // 10:05 now and the draw says 12 minutes, 10:12 is capped to 10:05: no sale lies in the future.
  const paid = visits
    .filter(({ status }) => status === 'COMPLETED')
    .map((visit) => ({ visit, end: Math.max(...tables.bookingsOf(visit.id).map(endOf)) }))
    .filter(({ end }) => end <= clock.milliseconds)
    .map(({ visit, end }) => ({
      visit,
      at: Math.min(end + random.below(MINUTES_TO_PAY) * 60_000, clock.milliseconds),
    }))
    .toSorted((one, other) => one.at - other.at);

  return paid.map(({ visit, at }) => {
    const { cart, prices, tip } = agreed(visit);
    // The draw comes last, so no random number is used up where tips are off or the tip is
    // nothing. The whole tip goes to the employee of the first item.
    const tips: Tip[] =
      takesTips && isPositive(tip) && random.chance(0.25)
        ? [{ id: `${visit.id}-tip`, amount: tip, employeeId: cart.items[0]!.employeeId, channel: 'SALE' }]
        : [];
    const way = cash && random.chance(0.2) ? cash : cardOf(visit);
    return past.sell({ ...cart, tips }, way, new Date(at).toISOString(), prices);
  });
}

/** Hundreds of visits are alike. Each kind is priced once. */
function openPriceBook(tables: Tables) {
  const priced = (cart: Cart) => {
    const prices = priceCart(cart);
    return { cart, prices, tip: roundAmount(multiplyAmount(prices.total, '0.1'), cart.places) };
  };
  const known = new Map<string, ReturnType<typeof priced> & { places: number[] }>();

  // Remembers by position which booking each item came from, because the ids differ between visits
  // that are alike.
  function learn(visit: Appointment, bookings: readonly Booking[]) {
    const cart = agreedCartOf(tables, visit);
    const places = cart.items.map(({ booked }) => bookings.findIndex(({ id }) => id === booked!.bookingId));
    return { ...priced(cart), places };
  }

  return (visit: Appointment) => {
    const bookings = tables.bookingsOf(visit.id);
    // The key below says nothing of purchase orders, add-ons or bundles, so such visits are priced
    // one by one.
    if (visit.purchaseOrderId || bookings.some(({ addOns, bundle }) => addOns ?? bundle)) {
      const cart = agreedCartOf(tables, visit);
      return priced({ ...cart, ...renumber(tables, cart) });
    }
    const kind = bookings.map(({ employeeId, pricingLevelId, price, segments }) =>
      [employeeId, pricingLevelId, price, lengthOf(segments)].join(),
    );
    const key = [visit.locationId, ...kind].join(' ');
    const alike = known.get(key) ?? learn(visit, bookings);
    known.set(key, alike);
    // Prices are shared, identities are not: with places [1, 0], the first item gets the id of
    // this visit's second booking.
    const items = alike.prices.items.map((item, index) => {
      const { id: bookingId, appointmentId } = bookings[alike.places[index]!]!;
      return { ...item, id: `visit-${bookingId}`, booked: { appointmentId, bookingId } };
    });
    const cart: Cart = { ...alike.cart, clientId: visit.clientId, visitDate: bookings[0]!.date, items };
    return { ...alike, cart, prices: { ...alike.prices, items } };
  };
}

/** Everybody has one card, and always pays with it. */
function openWallets() {
  const known = new Map<number, Paid>();
  return ({ id, clientId }: Appointment): Paid => {
    // The remainder is at most 8999, so there are always four digits. Client 5000123 gets 1551,
    // which 3 divides: a mastercard. Clients with the same digits share one entry.
    const digits = 1000 + ((Number(clientId ?? id) * 37) % 9000);
    const card = { brand: digits % 3 ? 'visa' : 'mastercard', last4: String(digits) };
    const paid = known.get(digits) ?? { ...BY_CARD, card, description: describeCard(card) };
    known.set(digits, paid);
    return paid;
  };
}
