// Clients wait for a time that somebody else has, until it is free.
import { hiddenIn } from '#sandbox/laws/desk.ts';
import type { Action } from '#sandbox/laws/Field.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import { PLACES, type Salon } from '#sandbox/laws/Salon.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import type { WaitlistEntry } from '#sandbox/model/waitlist.ts';
import { toSeconds } from '#sandbox/world/wallClock.ts';
import type { Crowd } from './crowd.ts';

const TWO_HOURS = 7_200_000;

/**
 * The three actions share two collections that live as long as this one call. The first action
 * files appointment ids in waitedFor, the second takes them out again to cancel those visits, and
 * the third notes in taken which waitlist entries it has already booked.
 */
export function waitForTimes(salon: Salon, crowd: Crowd): Record<string, Action> {
  const { world, tables, today, page, bookings } = salon;
  const { below, pick, desk, day, somebody } = crowd;
  const waitedFor: string[] = [];
  const taken = new Set<string>();

  return {
    async 'a client joins the waitlist'() {
      const { id, firstName, lastName, email } = somebody((one) => Boolean(one.email));
      // The date has to lie strictly between today and day(8). The chain ends in employeeId, so
      // bookings without an employee drop out: the address below has to name one.
      const isTaken = ({ date, locationId, employeeId }: Booking) =>
        date > today() && date < day(8) && PLACES.some((place) => place === locationId) && employeeId;
      const booking = pick(tables.bookingsIn(SALON).filter(isTaken));
      if (!booking) return;
      const { date, locationId, pricingLevelId, employeeId, appointmentId } = booking;
      const wanted = `location=${locationId}&services=${pricingLevelId}&staff=${employeeId}`;
      const address = `/book-now/fern-and-fold/services?${wanted}&wait=yes`;
      const { html } = await page(address);
      // Without a field for that day on the page there is nothing to wish for, so the action ends
      // and waitedFor stays as it was.
      if (!html.includes(`day-${date}`)) return;
      const wish = { [`day-${date}`]: '1', hours: 'any', note: '' };
      const name = { firstName, lastName, email: email!, mobileNumber: '' };
      await page(address, { ...hiddenIn(html), ...wish, ...name });
      waitedFor.push(appointmentId);
      return { did: 'a client joins the waitlist', concerns: [id] };
    },
    async 'somebody cancels for whose time others wait'() {
      // The id leaves the list before the checks below, so a visit that turns out to be closed, or
      // is today or earlier, isn't tried again. From an empty list splice takes nothing, and id is
      // undefined.
      const [id] = waitedFor.splice(below(waitedFor.length), 1);
      const visit = tables.appointments.get(id);
      if (!visit || !desk.isOpen(visit) || bookings(visit.id)[0]!.date <= today()) return;
      await desk.cancel(visit.id);
      return { did: 'somebody cancels for whose time others wait', concerns: [visit.clientId] };
    },
    async 'who is told of a free time calls the desk'() {
      const isTold = ({ id, businessId, notifiedAt, appointmentId, deletedAt }: WaitlistEntry) =>
        businessId === SALON &&
        !taken.has(id) &&
        notifiedAt &&
        !appointmentId &&
        !deletedAt &&
        world.clock.milliseconds - Date.parse(notifiedAt) < TWO_HOURS;
      // Of several entries that match, the last in the table's order is served.
      const entry = tables.waitlistEntries.where((one) => Boolean(isTold(one))).at(-1);
      if (!entry) return;
      const { date, time, employeeIds } = entry.offeredSlot!;
      const level = tables.pricingLevels.need(entry.items[0]!.services[0]!.pricingLevelId);
      await desk.book({
        place: entry.locationId,
        client: entry.clientId,
        date,
        lines: [desk.line(level, employeeIds[0]!, toSeconds(time))],
      });
      // Marked only once the desk has booked, so if booking throws, the entry stays open for a
      // later try.
      taken.add(entry.id);
      return { did: 'who is told of a free time calls the desk', concerns: [entry.clientId] };
    },
  };
}
