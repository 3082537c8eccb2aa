// The team moves visits, changes them and calls them off.
import { type Line, weekly } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { addDays, cents } from '#sandbox/laws/numbers.ts';
import { PLACES } from '#sandbox/laws/Salon.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import { MAIN, type Till } from './till.ts';

interface Change {
  items?: Line[];
  recurrence?: object;
  locationId?: string;
}

/** What can be changed in a visit's drawer. Not all of it is possible for each visit. */
function changesOf({ random, desk, heirOf, levelOf }: Till, visit: Appointment) {
  const lines = desk.linesOf(visit.id);
  const changes: Record<string, () => Change | undefined> = {
    // All lines move by the same 1800 seconds, so the gaps between them stay as they are: 10:00
    // and 11:00 become 10:30 and 11:30.
    later: () => ({ items: lines.map((one) => ({ ...one, startInSeconds: one.startInSeconds + 1800 })) }),
    'a service more'() {
      const who = random.pick(desk.team(visit.locationId));
      const level = levelOf(who, visit.locationId);
      // Takes the latest end of all lines, not the end of the last one listed, so the added
      // service begins after the whole visit.
      const end = Math.max(...lines.map(desk.endOf));
      return level && { items: [...lines, desk.line(level, who.id, end)] };
    },
    'set as repeating': () => (visit.seriesId ? undefined : { recurrence: weekly(4) }),
    'another person'() {
      const heir = heirOf(visit);
      return heir && { items: lines.map((one) => ({ ...one, employeeId: heir.id })) };
    },
    'another location'() {
      const locationId = PLACES.find((place) => place !== visit.locationId)!;
      // A visit in a series gets no heir, and without an heir the change comes out undefined and
      // is dropped by the caller.
      const heir = visit.seriesId ? undefined : heirOf(visit, locationId);
      // The former person and resources are tied to the old location, so the lines get the heir,
      // an empty resource list and a request to assign what is missing.
      const there = {
        employeeId: heir?.id,
        employeeRequested: false,
        resourceIds: [],
        assignMissingResources: true,
      };
      return heir && { locationId, items: lines.map((one) => ({ ...one, ...there })) };
    },
  };
  return changes;
}

/**
 * Builds the team's random actions on visits. Each gives up with nothing when no visit or
 * colleague suits, and otherwise carries out the change and reports it. The till's price map has
 * to keep up with what they do, so both a drop and a change in the drawer update it.
 */
export function changesAt(till: Till): Record<string, Action> {
  const { salon, random, desk, prices, notePrice, priced, toCome, depositsOf } = till;
  const { tables, today, bookings, mutate } = salon;
  const { below, pick, chance } = random;

  async function drop(booking: Booking, to: { start?: string; employeeId?: string }) {
    const { appointmentId: id } = booking;
    // Counted before the drop, since a different count afterwards is the sign that the service has
    // left this visit.
    const count = bookings(id).length;
    const { asked, effects } = await desk.drop(booking, to);
    const named = prices.get(id);
    // A visit without a known price isn't followed any further, so a drop doesn't add it to the
    // map.
    if (named === undefined) return asked;
    const { price } = effects ?? {};
    // Applied as a difference to the known price: 8000 cents with a change from 50.00 to 60.00
    // becomes 8000 + 6000 - 5000 = 9000.
    if (price) prices.set(id, named + cents(price.to) - cents(price.from));
    // A service that goes to another day becomes a visit of its own.
    if (bookings(id).length !== count)
      for (const one of [id, tables.bookings.need(booking.id).appointmentId]) await notePrice(one);
    return asked;
  }

  return {
    async 'dropped at another time'() {
      const visit = pick(chance(0.5) ? priced() : toCome());
      if (!visit) return;
      const booking = pick(bookings(visit.id));
      // Shifts by up to two days either way: a draw of 0 goes two days back, a draw of 4 two days
      // on.
      const date = chance(0.5) ? booking.date : addDays(booking.date, below(5) - 2);
      // A visit is dropped only on a day after today, so a shift that lands earlier is given up.
      if (date <= today()) return;
      // Padding keeps the hour at two digits: a draw of 0 gives 09, a draw of 8 gives 17.
      const start = `${date}T${String(9 + below(9)).padStart(2, '0')}:${pick(['00', '30'])}`;
      return { did: 'dropped at another time', asked: await drop(booking, { start }) };
    },
    async 'dropped on a colleague'() {
      const visit = pick(chance(0.5) ? priced() : toCome());
      if (!visit) return;
      const booking = pick(bookings(visit.id));
      const { serviceId } = tables.pricingLevels.need(booking.pricingLevelId);
      // The colleague must be someone else on the same location's team who performs this very
      // service. If there is none, nothing is dropped.
      const heir = pick(
        desk
          .team(booking.locationId)
          .filter(({ id, serviceIds }) => id !== booking.employeeId && serviceIds.includes(serviceId)),
      );
      return heir && { did: 'dropped on a colleague', asked: await drop(booking, { employeeId: heir.id }) };
    },
    async 'changed in the drawer'() {
      const visit = pick(priced());
      if (!visit) return;
      const changes = changesOf(till, visit);
      const what = pick(Object.keys(changes));
      const change = changes[what]!();
      // The change is drawn without knowing whether it fits the visit, so one that doesn't fit,
      // such as repeating a visit already in a series, ends the action here.
      if (!change) return;
      if (change.locationId)
        for (const one of tables.depositsOf(visit.id)) till.paidAt.set(one.createdAt, till.placeOf(one));
      const { asked } = await desk.change(visit, change);
      await notePrice(visit.id);
      return { did: `drawer: ${what}`, asked };
    },
    async 'canceled by phone'() {
      // Visits with a deposit are always candidates, others in about three of ten draws, so
      // cancellations that return money come up more often.
      const visit = pick(priced().filter((one) => depositsOf(one).length || chance(0.3)));
      if (!visit) return;
      // Held deposits are read before the cancellation. All of them are expected back, whereas a
      // cancellation by the client counts only those that carry a refund date.
      const held = depositsOf(visit);
      await desk.cancel(visit.id);
      return { did: 'canceled by phone', moved: till.returned(held) };
    },
    async 'stayed away'() {
      // Only visits that have begun and whose price is known can be missed, and six of ten such
      // draws are let go.
      const visit = pick(till.begun().filter(({ id }) => prices.has(id)));
      if (!visit || chance(0.6)) return;
      const held = depositsOf(visit);
      await desk.missed(visit.id);
      return { did: 'stayed away', moved: till.returned(held), isEnding: true };
    },
    async 'somebody is ill'() {
      if (chance(0.6)) return;
      // The time off covers all of tomorrow for one person at MAIN. Their visits aren't touched by
      // this action.
      const date = addDays(today(), 1);
      await mutate('saveTimeOff', {
        employeeId: pick(desk.team(MAIN)).id,
        typeName: 'Sick leave',
        startDate: date,
        endDate: date,
        startTime: '00:00:00',
        endTime: '23:59:59',
        note: '',
      });
      return { did: 'somebody is ill' };
    },
  };
}
