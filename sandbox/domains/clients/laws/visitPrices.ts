import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { cents } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { discountsIn, keyOf } from './holdings.ts';

const OVER = ['CANCELLED', 'NO_SHOW', 'COMPLETED'];

export const openVisitsOf = ({ tables }: Salon, client: string) =>
  tables
    .appointmentsOfClient(client)
    .filter(({ status, saleId, salesOrderId }) => !OVER.includes(status) && !saleId && !salesOrderId);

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
