import { BY_CARD, openPast, type Paid } from '#sandbox/domains/checkout/salons/pastSales.ts';
import { describeCard } from '#sandbox/engines/payments/cards.ts';
import { isPositive } from '#sandbox/engines/prices/amounts.ts';
import { cartOfAppointment, renumber } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart, type PricedCart } from '#sandbox/engines/prices/priceCart.ts';
import { lengthOf } from '#sandbox/engines/segments.ts';
import { workspaceTipSettings } from '#sandbox/engines/tips/tipSettings.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import type { Cart, Tip } from '#sandbox/model/orders.ts';
import type { Filling } from '#sandbox/salons/Filling.ts';
import type { Site } from '#sandbox/salons/Site.ts';
import { momentText } from '#sandbox/world/wallClock.ts';
import { multiplyAmount, roundAmount } from '#src/localisation/money/money.ts';

/** From the chair to the desk, at most. Whoever is on the way just now has paid, too: a morning begins with some money. */
const MINUTES_TO_PAY = 15;

/**
 * With `counts.paidVisits` so many of the visits that are over have been paid, each at its own time and at the prices
 * that were agreed. It comes after the clients' fillings, which still book some.
 */
export default {
  tables: [],
  fill(site) {
    const { tables, business, random, clock, counts } = site;
    if (!counts.paidVisits) return;
    const past = openPast(site, 600_000, 'V');
    const cash = past.paidBy('Cash');
    const priceOf = createPricer();
    const takesTips = workspaceTipSettings(tables, business.id).enabledDuringCheckout;

    const paid = tables.appointments
      .where(({ businessId, status }) => businessId === business.id && status === 'COMPLETED')
      .map((visit) => ({ visit, end: endOf(site, visit) }))
      .filter(({ end }) => end <= clock.milliseconds)
      .map(({ visit, end }) => ({
        visit,
        at: Math.min(end + random.below(MINUTES_TO_PAY) * 60_000, clock.milliseconds),
      }))
      .toSorted((one, other) => one.at - other.at)
      .slice(-counts.paidVisits);

    for (const { visit, at } of paid) {
      const booked = cartOfAppointment(tables, visit);
      const cart = { ...booked, ...renumber(tables, booked) };
      const prices = priceOf(cart);
      const tip: Tip = {
        id: tables.orderParts.newId(business.id),
        amount: roundAmount(multiplyAmount(prices.total, '0.1'), cart.places),
        employeeId: cart.items[0]!.employeeId,
        channel: 'SALE',
      };
      const tips = takesTips && isPositive(tip.amount) && random.chance(0.25) ? [tip] : [];
      const way = cash && random.chance(0.2) ? cash : cardOf(visit);
      past.sell({ ...cart, tips }, way, new Date(at).toISOString(), prices);
    }
  },
} satisfies Filling;

/** Hundreds of visits are alike. Each kind is priced once. */
function createPricer() {
  const known = new Map<string, PricedCart>();
  return (cart: Cart): PricedCart => {
    const kind = JSON.stringify([
      cart.discounts,
      cart.items.map((item) => ({ ...item, id: '', booked: undefined })),
    ]);
    const prices = known.get(kind) ?? priceCart(cart);
    known.set(kind, prices);
    return { ...prices, items: prices.items.map((item, index) => ({ ...item, ...cart.items[index]! })) };
  };
}

const endOf = ({ tables, business }: Site, { id }: Appointment) =>
  Math.max(
    ...tables.bookingsOf(id).map(({ date, startInSeconds, segments }) => {
      const end = momentText(date, startInSeconds, business.timeZone, lengthOf(segments));
      return Date.parse(end.split('[')[0]!);
    }),
  );

/** Everybody has one card, and always pays with it. */
function cardOf({ id, clientId }: Appointment): Paid {
  const digits = 1000 + ((Number(clientId ?? id) * 37) % 9000);
  const card = { brand: digits % 3 ? 'visa' : 'mastercard', last4: String(digits) };
  return { ...BY_CARD, card, description: describeCard(card) };
}
