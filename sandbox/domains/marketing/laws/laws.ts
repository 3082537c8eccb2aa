// Deals, offers, and prices that follow the hour.
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { lawsOf } from '#sandbox/laws/Field.ts';
import { cents, pounds } from '#sandbox/laws/numbers.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import { less, menuPricesOf } from './menuPrices.ts';

/**
 * Each law looks at one step, passes over steps without the field it is about, and yields a short
 * name of the breach with its details. Yielding nothing means that the law holds.
 */
export function laws(salon: Salon) {
  const { tables, today, bookings } = salon;
  const { usualPriceOf, priceOnline } = menuPricesOf(salon);
  const priceOf = (visit: string) => cents(priceOfVisit(tables, tables.appointments.need(visit)));

  return lawsOf({
    always: {
      *'who books online pays the price of that hour, less the best deal that is for them'({ step }) {
        if (!step.bookedOnline) return;
        const { visit, code, named } = step.bookedOnline;
        const price = priceOf(visit);
        const expected = priceOnline(bookings(visit)[0]!, code);
        // One cent of difference is allowed for rounding: against an expected 4500, a price of
        // 4501 passes and 4502 is too dear.
        if (Math.abs(expected.price - price) > 1)
          yield [
            `too ${expected.price < price ? 'dear' : 'cheap'}`,
            `${pounds(price)}, not ${pounds(expected.price)}: ${expected.why}, code ${code}`,
          ];
        // No cent of leeway here: the client was told this very figure.
        if (named !== price) yield ['another price was named', `${pounds(named)}, costs ${pounds(price)}`];
      },
      *'an offer is given once to each who got it, until its last day, and to nobody else'({ step }) {
        if (!step.offered) return;
        const { visit, offer, isFirst, isUsed, named } = step.offered;
        const [booking] = bookings(visit);
        const price = priceOf(visit);
        // Only its reasons are used, to explain a breach.
        const full = priceOnline(booking!);
        const { allServices, includedServicePricingLevelIds: included, until } = offer;
        const isForIt = allServices || included.includes(booking!.pricingLevelId);
        // The last day counts, both for today and for the day of the visit.
        const isOn = isFirst && !offer.isEnded && isForIt && today() <= until && booking!.date <= until;
        const about = `${pounds(price)}: ${full.why}; ${JSON.stringify(offer)}`;
        // An unused offer is a breach only if the client pays more than it would have cost. At
        // 5000 with 20 percent off, that is 4000, so 4001 passes and 4002 doesn’t.
        if (!isOn && isUsed) yield ['given, and isn’t for it', about];
        // A deal may be better.
        if (isOn && !isUsed && price > less(usualPriceOf(booking!).atHour, offer) + 1)
          yield ['not given', about];
        if (named !== price) yield ['another price was named', `${pounds(named)}, costs ${pounds(price)}`];
      },
      /** It may cost less, as it was agreed. For the desk, hours may have no prices of their own. */
      *'a visit that is moved costs no more than the menu says for its new hour'({ step }) {
        if (!step.movedVisit) return;
        const { visit, named } = step.movedVisit;
        const price = priceOf(visit);
        const { onMenu, atHour } = usualPriceOf(bookings(visit)[0]!);
        // A named price means that the client moved it online. If the menu says 5000 and a quiet
        // hour 4000, the client may pay 4000 at most, but 5000 passes after a move at the desk.
        const most = named === undefined ? Math.max(onMenu, atHour) : atHour;
        if (price > most + 1) yield [step.did, `${pounds(price)}, not ${pounds(most)}`];
        if (named !== undefined && named !== price)
          yield [`${step.did}: another price was named`, `${pounds(named)}, costs ${pounds(price)}`];
      },
    },
  });
}
