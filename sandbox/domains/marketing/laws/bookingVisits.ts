// Clients book online, sometimes with the code of a promotion. Then they move the visit, or the desk does.
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays, cents, timeOf } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES } from '#sandbox/laws/Salon.ts';
import type { Marketing } from './meetClients.ts';

declare module '#sandbox/laws/Step.ts' {
  interface Step {
    /** A visit that was booked online, and the price that the page has named. */
    bookedOnline?: { visit: string; code: string; named: number };
    /** A visit at another time. Only its client is told a price. */
    movedVisit?: { visit: string; named?: number };
  }
}

export function bookingVisits({ salon, random, desk, clients }: Marketing): Record<string, Action> {
  const { tables, today, bookings } = salon;
  const { pick, chance, below } = random;
  const booked: { key: string; visit: string }[] = [];
  /** Where each booking has been since the desk first moved it. */
  const been: Record<string, string[]> = {};
  const someDay = () => addDays(today(), below(10));
  const somePlan = () => pick(booked.filter(({ visit }) => desk.isOpen(tables.appointments.need(visit))));

  return {
    async 'booked online'() {
      const codes = tables.dealsOf(SALON).flatMap(({ code }) => code || []);
      const code = codes.length && chance(0.5) ? pick(codes) : '';
      const done = await desk.bookOnline({
        place: pick(PLACES),
        level: pick(desk.menu),
        from: someDay(),
        client: pick(clients),
        more: code && `&code=${code}`,
      });
      if (!done) return;
      const visit = done.visit.id;
      booked.push({ key: done.key, visit });
      return { did: 'booked online', bookedOnline: { visit, code, named: done.price } };
    },
    async 'moved online'() {
      const plan = somePlan();
      if (!plan) return;
      const { visit } = plan;
      const was = cents(priceOfVisit(tables, tables.appointments.need(visit)));
      const moved = await desk.moveOnline(plan.key, someDay());
      if (!moved) return;
      return { did: 'moved online', movedVisit: { visit, named: moved.price ?? was } };
    },
    async 'moved at the desk'() {
      const plan = somePlan();
      const booking = plan && bookings(plan.visit)[0];
      if (!booking || booking.date <= today()) return;
      const start = `${addDays(today(), 1 + below(9))}T${timeOf(3600 * (9 + below(10)))}`;
      // Dragged back, a visit has the price that it had there.
      const places = (been[booking.id] ??= [`${booking.date}T${timeOf(booking.startInSeconds)}`]);
      if (places.includes(start)) return;
      places.push(start);
      await desk.drop(booking, { start });
      return { did: 'moved at the desk', movedVisit: { visit: plan.visit } };
    },
    async canceled() {
      const plan = somePlan();
      if (!plan) return;
      await desk.cancel(plan.visit);
      return { did: 'canceled' };
    },
  };
}
