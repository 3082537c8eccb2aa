// Clients book online and confirm the salon's terms. Some then cancel, online or at the desk.
import { clientsWhoPayInFull, type Desk, hiddenIn } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays, cents, momentOf, sumOf, timeOf } from '#sandbox/laws/numbers.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Random } from '#sandbox/world/Random.ts';
import { type Terms, termsOnPage } from './termsOnPage.ts';

/**
 * Widens the shared Step type, so that the actions below can report a booking or a cancellation
 * along with what they did.
 */
declare module '#sandbox/laws/Step.ts' {
  interface Step {
    bookedVisit?: string;
    canceled?: {
      terms: Terms;
      hoursLeft: number;
      paid: number;
      /** What the salon keeps, or nothing if only the team can cancel. */
      kept: number | undefined;
      /** What has gone back by itself. At the desk, the fee is still to be taken. */
      returned?: number;
    };
  }
}

/**
 * The actions build on each other through two maps: booking fills pages, confirming moves a visit
 * on into agreed, and cancelling or dropping picks from agreed. An action that finds nothing
 * suitable returns nothing, so they can run in any order.
 */
export function comingOrNot(salon: Salon, random: Random, desk: Desk): Record<string, Action> {
  const { tables, world, today, bookings, mutate, page } = salon;
  const { pick, chance, below } = random;
  const clients = clientsWhoPayInFull(tables).slice(10, 50);
  /** The keys of the pages on which clients see their visits, and the terms that they have agreed to. */
  const pages = new Map<string, string>();
  const agreed = new Map<string, Terms>();

  // Measured from the visit's first booking to the clock of the world, so 5,400,000 milliseconds
  // give 1.5. Once the visit has begun, the result is negative.
  function hoursLeft(visit: string) {
    const { date, startInSeconds } = bookings(visit)[0]!;
    return (momentOf(`${date}T${timeOf(startInSeconds)}`) - world.clock.milliseconds) / 3_600_000;
  }
  // Cancelled visits aren't taken out of agreed, so each pick checks again that the visit is open
  // and still ahead. The callers fall back to an empty list when nobody is left.
  const somebody = () =>
    pick([...agreed].filter(([id]) => desk.isOpen(tables.appointments.need(id)) && hoursLeft(id) > 0));
  // Deposits that were refunded or used no longer count as held.
  const held = (visit: string) =>
    sumOf(tables.depositsOf(visit).filter(({ refundedAt, used }) => !refundedAt && !used));

  return {
    async 'booked online'() {
      const place = pick(PLACES);
      const staff = chance(0.7) ? pick(desk.team(place)) : undefined;
      // With a chosen employee, only what that person offers at this place is drawn; otherwise the
      // whole menu is open.
      const level = pick(staff ? desk.menuOf(staff, place) : desk.menu);
      if (!level) return;
      const from = addDays(today(), 1 + below(3));
      const booked = await desk.bookOnline({ place, level, staff: staff?.id, from, client: pick(clients) });
      if (!booked) return;
      pages.set(booked.visit.id, booked.key);
      return { did: 'booked online', bookedVisit: booked.visit.id };
    },
    async 'asked and confirmed'() {
      // Only visits booked by the action above qualify, as long as they aren't agreed yet and a
      // link has been made for their token.
      const request = pick(
        tables.appliedProtections.where(
          ({ id, token }) => pages.has(id) && !agreed.has(id) && tables.requestLinksOf(token).length > 0,
        ),
      );
      if (!request) return;
      const address = `/confirm/${request.token}`;
      // The page is opened before it is answered, because the answer has to send back the hidden
      // terms and a card found on it.
      const { html } = await page(address);
      const { terms } = hiddenIn(html);
      if (!terms) return;
      const card = /<option value="(\d+)">/.exec(html)?.[1] ?? '';
      await page(address, { terms, card, answer: 'confirm' });
      // The visit counts as agreed only if a card is now on record. The terms come from the page
      // as the client saw it before confirming.
      if (tables.appliedProtections.get(request.id)?.card)
        agreed.set(request.id, termsOnPage(html, request.strategy));
      return { did: 'asked and confirmed' };
    },
    async 'canceled online'() {
      const [visit, terms] = somebody() ?? [];
      if (!visit || !terms) return;
      // Taken before the page is used, because a cancellation can refund deposits and would change
      // what counts as paid.
      const before = { terms, hoursLeft: hoursLeft(visit), paid: held(visit) };
      const address = `/booked/${pages.get(visit)}?cancel=${visit}`;
      // If the page has no kept amount, the client can't cancel online. Nothing is sent then, and
      // the step reports kept as undefined.
      const { kept } = hiddenIn((await page(address)).html);
      if (kept !== undefined) await page(address, { kept });
      const returned = sumOf(tables.depositsOf(visit).filter(({ refundedAt }) => refundedAt));
      const canceled = { ...before, kept: kept === undefined ? undefined : cents(kept), returned };
      return { did: 'canceled online', canceled };
    },
    async 'canceled at the desk'() {
      const [visit, terms] = somebody() ?? [];
      if (!visit || !terms) return;
      // Read before the fee is set up, as in the online case. No returned amount is reported,
      // since the fee is still to be taken.
      const before = { terms, hoursLeft: hoursLeft(visit), paid: held(visit) };
      const { fee } = await mutate(
        'AppointmentProtection_initializeAppointmentProtectionEnforcement',
        { appointmentId: visit, feeType: 'CANCELLATION' },
        'fee: appointmentProtectionEnforcement { feeAmount }',
      );
      return { did: 'canceled at the desk', canceled: { ...before, kept: cents(fee.feeAmount) } };
    },
    async 'dropped on another day'() {
      const [visit] = somebody() ?? [];
      if (!visit) return;
      // 36,000 seconds is 10:00, and each step adds half an hour: a draw of 3 gives 41,400
      // seconds, or 11:30.
      const start = `${addDays(today(), 1 + below(4))}T${timeOf(36_000 + 1800 * below(12))}`;
      await desk.drop(bookings(visit)[0]!, { start });
      // Who was told that it’s too late for a refund may be in time again.
      if (agreed.get(visit)?.hours === Infinity) agreed.delete(visit);
      return { did: 'dropped on another day' };
    },
  };
}
