import { isByEarlierStranger } from '#sandbox/engines/calendar/unprovenEmail.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { cents, sumOf, total } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Appointment } from '#sandbox/model/appointments.ts';
import { discountsIn, keyOf } from './holdings.ts';

const OVER = ['CANCELLED', 'NO_SHOW', 'COMPLETED'];

/** Also those that are paid in part. */
export const unsoldVisitsOf = ({ tables }: Salon, client: string) =>
  tables.appointmentsOfClient(client).filter(({ status, saleId }) => !OVER.includes(status) && !saleId);

export const openVisitsOf = (salon: Salon, client: string) =>
  unsoldVisitsOf(salon, client).filter(({ salesOrderId }) => !salesOrderId);

/** Puts visits into a cart, and compares what the till asks with what they have cost until then. */
export async function cartWith(salon: Salon, visits: readonly Appointment[]) {
  const { tables } = salon;
  const [{ clientId, locationId }] = visits as [Appointment];
  const priceOf = (visit: Appointment) => sumOf(priceCart(cartOfAppointment(tables, visit)).items, 'gross');
  const named = total(visits.map(priceOf));
  const order = await salon.cart({ client: clientId, visits: visits.map(({ id }) => id), place: locationId });
  const sum = sumOf(priceCart(tables.orders.need(order.id)).items, 'gross');
  // A reward of one visit is for all that is bought with it.
  const asked = visits.length > 1 ? Math.max(sum, named) : sum;
  // Whoever pays for a friend uses only what they hold themselves. Whoever has only said online who they are is known there.
  const isKnown = (visit: Appointment) => !visit.isClaimed && !isByEarlierStranger(tables, visit);
  const isExpected = visits.every((visit) => visit.clientId === clientId && isKnown(visit));
  return { order, prices: isExpected ? [{ named, asked, where: 'at the till' }] : [] };
}

/** What each visit to come costs its client, and what it counts on. */
export const readVisitPrices = (salon: Salon) =>
  new Map(
    salon.known.regulars
      .flatMap((client) => openVisitsOf(salon, client))
      .map((visit) => {
        const cart = priceCart(cartOfAppointment(salon.tables, visit));
        return [`visit ${visit.id}`, { total: cents(cart.total), covers: discountsIn(cart).map(keyOf) }];
      }),
  );
export type VisitPrices = ReturnType<typeof readVisitPrices>;

/** How many visits count on something. */
export const countOf = (prices: VisitPrices, cover: string) =>
  [...prices.values()].flatMap(({ covers }) => covers).filter((one) => one === cover).length;
