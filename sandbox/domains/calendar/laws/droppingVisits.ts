// The team drags visits to another time or colleague, and some of them straight back. What the question about it has
// said is what happens.
import { openDay } from '#sandbox/engines/calendar/conflicts.ts';
import type { Desk } from '#sandbox/laws/desk.ts';
import type { Action, Broken } from '#sandbox/laws/Field.ts';
import { addDays, cents, pounds, timeOf, total } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Step } from '#sandbox/laws/Step.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { Random } from '#sandbox/world/Random.ts';
import type { DropConflict, DropEffects } from '#src/appointments/wire.ts';
import { overlap, workOf } from './spans.ts';

type Announced = DropEffects | undefined;

declare module '#sandbox/laws/Step.ts' {
  interface Step {
    drop?: {
      about: string;
      /** Nothing if the drop raised no question. */
      announced: Announced;
      /** Whether the team wished that the client is told. */
      isTold: boolean;
      /** The messages that the client got. Some ask to confirm the visit. */
      heard: { news: string[]; requests: string[] };
      /** What the client pays, in cents. */
      from: number;
      to: number;
      conflicts: DropConflict['type'][];
    };
    /** A visit before it was dropped elsewhere, and since it was dragged straight back. */
    back?: { before: string; after: string };
  }
}

/** Those that the law works out for itself. */
const KNOWN: readonly string[] = ['SERVICE_NOT_PROVIDED', 'EMPLOYEE_BOOKED', 'CLIENT_BOOKED'];
/**
 * A completed visit can't be picked for dragging, but isOn doesn't leave it out, so it still
 * counts as a clash.
 */
const OVER = ['CANCELLED', 'NO_SHOW', 'COMPLETED'];
const REQUEST = /to confirm your appointment on/;
/** The salon asks for a form after whichever change. */
const FORM_LINK = /\/forms\//;

/**
 * Calling this already changes the price list, once and before any action runs. The action it
 * returns drags one booking, gathers what was announced and what came of it in `step.drop`, and
 * may drag it back for `step.back`. The laws in lawsOfDrops then judge both.
 */
export function droppingVisits(salon: Salon, random: Random, desk: Desk): Record<string, Action> {
  const { tables, world, today, bookings, nameOf } = salon;
  const { pick, chance, below } = random;
  // Each third service costs more with one of those who do it.
  for (const [index, level] of desk.menu.entries()) {
    const dearer = pick(
      desk.team('5000001').filter(({ serviceIds }) => serviceIds.includes(level.serviceId)),
    );
    // Indexes 0, 3, 6 and so on get a dearer colleague, unless nobody on the team does the
    // service. The pick comes before this test, so moving the test up would change how often
    // `random` is asked.
    if (index % 3 || !dearer) continue;
    // Prices are kept as text with two decimals: "45.00" becomes "55.00" for this colleague only,
    // while overrides for others stay.
    const price = (Number(level.price) + 10).toFixed(2);
    tables.pricingLevels.change(level.id, {
      employeeOverrides: { ...level.employeeOverrides, [dearer.id]: { price } },
    });
  }

  // Adds up the totals of these visits in cents. The set matters when a dropped booking stayed in
  // its visit: both ids are then the same, and the visit must count once.
  async function costOf(ids: Iterable<string>) {
    const query = 'query ($id: ID) { visit: Appointments_appointment(id: $id) { pricing { total } } }';
    const visits = [];
    for (const id of new Set(ids)) visits.push(await salon.graphql(query, { id }));
    return total(visits, ({ visit }) => cents(visit.pricing.total));
  }
  const describe = ({ id, date, startInSeconds, employeeId, employeeRequested, resourceIds }: Booking) =>
    `${id}: ${date} ${timeOf(startInSeconds)}, ${employeeRequested ? 'wants ' : ''}${nameOf(employeeId)}, rooms ${resourceIds.join()}`;
  // Puts all bookings of a visit and its price into one text, which the law about dragging back
  // compares as it is. A change in the order of bookings or rooms would therefore count as a
  // difference.
  const stateOf = async (visitId: string) =>
    [...bookings(visitId).map(describe), pounds(await costOf([visitId]))].join('; ');

  // Only the time at work counts, as workOf leaves out processing. A booking from 10:00 whose
  // colour works from 10:30 to 11:00 doesn't clash with another from 10:30 to 11:00.
  const isWith = (one: Booking, other: Booking) =>
    one.id !== other.id && one.date === other.date && overlap(workOf(one), workOf(other));
  const isOn = ({ appointmentId }: Booking) =>
    !['CANCELLED', 'NO_SHOW'].includes(tables.appointments.need(appointmentId).status);
  // Works out the warnings from the tables alone, so that they can be compared with the announced
  // ones. It has to run after the drop, with `booking` at the new place and `former` still showing
  // the old one.
  function conflictsOf(booking: Booking, former: Booking): DropConflict['type'][] {
    const { serviceId } = tables.pricingLevels.need(booking.pricingLevelId);
    const member = tables.employees.get(booking.employeeId);
    const { clientId } = tables.appointments.need(booking.appointmentId);
    const ofClient = tables
      .bookingsIn(SALON)
      .filter((one) => tables.appointments.need(one.appointmentId).clientId === clientId);
    // A missing skill counts only if the colleague changed, and a clash of the client's only if it
    // is new. Moved from 10:30 to 10:15 beside the client's other visit from 10:00 to 11:00, a
    // booking raises no CLIENT_BOOKED. A clash of the colleague's counts even if it was there
    // before.
    const faults = {
      SERVICE_NOT_PROVIDED:
        booking.employeeId !== former.employeeId && member && !member.serviceIds.includes(serviceId),
      EMPLOYEE_BOOKED:
        member && tables.bookingsOfEmployee(member.id).some((one) => isOn(one) && isWith(booking, one)),
      CLIENT_BOOKED: ofClient.some((one) => isOn(one) && isWith(booking, one) && !isWith(former, one)),
    };
    return Object.entries(faults).flatMap(([type, isSo]) => (isSo ? (type as DropConflict['type']) : []));
  }
  /** What the client of a visit has read since then. */
  function heardSince(count: number, { appointmentId }: Booking) {
    // Messages are matched by the client's email or mobile number. `count` is the length of the
    // outbox just before the drop, so earlier messages stay out.
    const client = tables.clients.get(tables.appointments.need(appointmentId).clientId);
    const texts = world.outbox
      .slice(count)
      .filter(({ to }) => [client?.email, client?.mobileNumber].includes(to))
      .map(({ text }) => text)
      .filter((text) => !FORM_LINK.test(text));
    return {
      news: texts.filter((text) => !REQUEST.test(text)),
      requests: texts.filter((text) => REQUEST.test(text)),
    };
  }

  /** A service that has left such a visit stays on its own. */
  function isBound(visitId: string) {
    // Gives the first tie that is found, or undefined if there is none. The caller only asks
    // whether there is something.
    const { seriesId, salesOrderId } = tables.appointments.need(visitId);
    return (
      seriesId ?? salesOrderId ?? tables.appliedProtections.get(visitId) ?? tables.depositsOf(visitId)[0]
    );
  }
  /** Dragged back, a booking takes another room if its own was closed or taken there. */
  function isInFreeRooms(booking: Booking) {
    const { locationId, date, appointmentId, resourceIds } = booking;
    // This is asked after the drop, for the former place. The visit itself is left out, or its
    // other bookings could make its own rooms look taken. A booking without rooms passes.
    const day = openDay(tables, { locationId, date, excludeAppointmentId: appointmentId });
    return resourceIds.every((room) => day.isResourceFree(room, booking, []));
  }
  function someBooking() {
    // Today is left out, and so is the sixteenth day from now: on 1 June, this takes bookings from
    // 2 to 16 June.
    const toCome = tables
      .bookingsIn(SALON)
      .filter(({ date }) => date > today() && date < addDays(today(), 16))
      .filter(({ appointmentId }) => {
        // Without a client, there is nobody to tell, and conflictsOf would take all visits that
        // lack one for visits of the same client.
        const { clientId, status } = tables.appointments.need(appointmentId);
        return clientId && !OVER.includes(status);
      });
    return pick(toCome);
  }
  function somePlace({ date, startInSeconds, locationId }: Booking) {
    const heir = pick(desk.team(locationId));
    // More than half of the drops stay on their day, where clashes with the same people are
    // likelier.
    const day = chance(0.6) ? date : addDays(date, below(3));
    const hour = 9 + below(9);
    const start = `${day}T${String(hour).padStart(2, '0')}:${pick(['00', '30'])}`;
    // If the time stays the same, the colleague is always handed over, as the drop would otherwise
    // change nothing. Else that happens in three of ten cases, and undefined names no new
    // colleague.
    const isSameTime = chance(0.4);
    return {
      start: isSameTime ? `${date}T${timeOf(startInSeconds)}` : start,
      employeeId: heir && (isSameTime || chance(0.3)) ? heir.id : undefined,
    };
  }

  return {
    async 'a booking is dropped'() {
      const booking = someBooking();
      if (!booking) return;
      const { appointmentId } = booking;
      const [place, isTold] = [somePlace(booking), chance(0.6)];
      // All of this has to be read before the drop. The outbox is counted last, after both waits,
      // so that only what comes from then on is put down to the drop.
      const [before, from, count] = [
        await stateOf(appointmentId),
        await costOf([appointmentId]),
        world.outbox.length,
      ];
      const { effects: announced } = await desk.drop(booking, place, { isTold });
      // Read anew by its id, because the drop may have moved the booking into another visit.
      const dropped = tables.bookings.need(booking.id);
      const drop = {
        about: `${describe(booking)} -> ${describe(dropped)}`,
        announced,
        isTold,
        heard: heardSince(count, booking),
        from,
        to: await costOf([appointmentId, dropped.appointmentId]),
        conflicts: conflictsOf(dropped, booking),
      };
      // If the booking now belongs to another visit, and either visit is bound to something,
      // dragging it back wouldn't restore the first one.
      const isParted = dropped.appointmentId !== appointmentId;
      const staysParted = isParted && [appointmentId, dropped.appointmentId].some(isBound);
      // Without `back` in the step, the law about dragging back has nothing to check. That is so
      // when the old state can't be reached, and in four of ten other cases.
      if (staysParted || !isInFreeRooms(booking) || chance(0.4)) return { did: 'a booking is dropped', drop };

      const start = `${booking.date}T${timeOf(booking.startInSeconds)}`;
      // `drop` is complete by now, so messages and prices from this second drop don't get into it.
      await desk.drop(dropped, { start, employeeId: booking.employeeId ?? undefined });
      // The first visit is read again, so a booking that came back to the right time but not into
      // its visit shows up as a difference.
      const back = { before, after: await stateOf(appointmentId) };
      return { did: 'a booking is dropped and dragged back', drop, back };
    },
  };
}

/**
 * Sorted, so that two lists with the same warnings are equal in whatever order they were found. A
 * warning that is named twice still makes a difference.
 */
const listed = (names: readonly string[]) => names.toSorted().join(', ');

export const lawsOfDrops = {
  *'what the question about a drop said is what happened'({
    step: { drop },
  }: {
    step: Step;
  }): Iterable<Broken> {
    if (!drop) return;
    const { about, announced, isTold, heard, from, to, conflicts } = drop;
    // Without an announcement, nobody was said to be told, so any news to the client breaks the
    // law, just as missing news does after a promise.
    const isToldOf = isTold && Boolean(announced?.told);
    if (isToldOf !== heard.news.length > 0)
      yield [isToldOf ? 'the client wasn’t told' : 'the client was told', `${heard.news[0]}; ${about}`];
    // Whoever reads of a new time may read of a new deadline, too.
    if (announced?.asked ? !heard.requests.length : heard.requests.length && !isToldOf)
      yield [
        `the client was ${announced?.asked ? 'not ' : ''}asked to confirm`,
        `${heard.requests[0]}; ${about}`,
      ];

    const { price } = announced ?? {};
    // No announced price means no change. From "45.00" to "55.00" gives 1000, and the visits must
    // then cost exactly 1000 cents more than before. A change that wasn't announced breaks the
    // law, too.
    const change = price ? cents(price.to) - cents(price.from) : 0;
    if (to - from !== change)
      yield ['another price', `${pounds(from)} to ${pounds(to)}, said ${pounds(change)} more; ${about}`];

    // Other types of warnings are ignored, since conflictsOf can't work them out. A type that is
    // added there has to be added to KNOWN as well.
    const named = announced?.conflicts.map(({ type }) => type).filter((type) => KNOWN.includes(type));
    if (listed(named ?? []) !== listed(conflicts))
      yield ['other warnings', `said ${listed(named ?? [])}, are ${listed(conflicts)}; ${about}`];
  },
  *'a booking that is dragged straight back has everything as it was'({
    step: { back },
  }: {
    step: Step;
  }): Iterable<Broken> {
    if (back && back.before !== back.after)
      yield ['something is different', `${back.before} -> ${back.after}`];
  },
};
