// Visits are booked at the desk and online, and clients move and cancel their own.
import type { Action } from '#sandbox/laws/Field.ts';
import { hiddenIn, weekly } from '#sandbox/laws/desk.ts';
import { addDays } from '#sandbox/laws/numbers.ts';
import { priceInMail } from '#sandbox/laws/prices.ts';
import { PLACES } from '#sandbox/laws/Salon.ts';
import type { Till } from './till.ts';

/**
 * Builds the random booking actions. Each returns nothing when its draw can't be carried out, and
 * otherwise tells what it did, with the prices or returned deposits to compare. The till's maps of
 * prices and pages are shared between them, so a visit booked online by one action can be moved or
 * canceled by a later one.
 */
export function bookingsAt(till: Till): Record<string, Action> {
  const { salon, random, desk, clients, prices, pages, somebody, levelOf, priced } = till;
  const { tables, today, page } = salon;
  const { below, pick, chance } = random;

  return {
    async 'booked at the desk'() {
      const place = pick(PLACES);
      const who = somebody(place);
      const level = levelOf(who, place);
      if (!level) return;
      // Seconds since midnight, on a quarter of an hour: draws of 2 and 3 give 11 * 3600 + 2700 =
      // 42300, which is 11:45.
      const first = desk.line(level, who.id, (9 + below(8)) * 3600 + below(4) * 900);
      const other = somebody(place);
      const more = chance(0.25) && levelOf(other, place);
      // The second line starts where the first ends, so the two services follow each other without
      // overlap.
      const lines = more ? [first, desk.line(more, other.id, desk.endOf(first))] : [first];
      const recurrence = chance(0.15) ? weekly(3 + below(4), 1 + below(3)) : undefined;
      const { id, asked } = await desk.book({
        place,
        client: pick(clients).id,
        date: addDays(today(), 1 + below(14)),
        lines,
        recurrence,
      });
      await till.notePrice(id);
      return { did: recurrence ? 'a series booked at the desk' : 'booked at the desk', asked };
    },
    async 'booked online'() {
      const place = pick(PLACES);
      const who = somebody(place);
      const level = levelOf(who, place);
      const client = pick(clients);
      if (!level) return;
      const booked = await desk.bookOnline({
        place,
        level,
        client,
        staff: chance(0.4) ? who.id : 'anybody',
        from: addDays(today(), 1 + below(14)),
      });
      if (!booked) return;
      const { key, price: named, visit } = booked;
      prices.set(visit.id, named);
      // This key marks the visit as one that its client can manage; the two client actions below
      // pick only visits found in this map.
      pages.set(visit.id, key);
      // Searches from the end, so an older mail to the same client isn't taken for this
      // confirmation. If no price is found in it, no comparison is reported.
      const mail = salon.world.outbox.findLast(({ to, html }) => to === client.email && html);
      const asked = priceInMail(mail?.html ?? '');
      return {
        did: 'booked online',
        prices: asked === undefined ? [] : [{ named, asked, where: 'in the confirmation' }],
      };
    },
    async 'moved by the client'() {
      const visit = pick(priced().filter(({ id }) => pages.has(id)));
      if (!visit) return;
      const moved = await desk.moveOnline(pages.get(visit.id)!, addDays(today(), 1 + below(14)));
      if (!moved) return;
      // A move that names no price leaves the known one in place.
      if (moved.price !== undefined) prices.set(visit.id, moved.price);
      return { did: 'moved by the client' };
    },
    async 'canceled by the client'() {
      const visit = pick(priced().filter(({ id }) => pages.has(id)));
      if (!visit || chance(0.5)) return;
      // Read before the cancellation, because the deposits are looked up again by id afterwards to
      // see which of them were given back.
      const held = till.depositsOf(visit);
      const address = `/booked/${pages.get(visit.id)}?cancel=${visit.id}`;
      // The page has to be opened first: the hidden value it carries is sent back with the
      // cancellation. Without that value the action gives up and the visit stays booked.
      const { kept } = hiddenIn((await page(address)).html);
      if (kept === undefined) return;
      await page(address, { kept });
      // Deposits that got no refund date were not given back, so they don't count as returned.
      const given = held.filter(({ id }) => tables.deposits.need(id).refundedAt);
      return { did: 'canceled by the client', moved: till.returned(given) };
    },
  };
}
