// Who gets which time and room, and what canceling costs.
import { onlineBookingOf, reassignmentOf } from '#sandbox/engines/calendar/onlineBooking.ts';
import { priceOfVisit } from '#sandbox/engines/prices/visitPrices.ts';
import { isAway, isBlockedOn } from '#sandbox/engines/work/workingDays.ts';
import { lawsOf } from '#sandbox/laws/Field.ts';
import { addDays, momentOf, pounds, timeOf } from '#sandbox/laws/numbers.ts';
import { SALON } from '#sandbox/laws/requests.ts';
import type { Salon } from '#sandbox/laws/Salon.ts';
import type { Booking } from '#sandbox/model/appointments.ts';
import { lawsOfDrops } from './droppingVisits.ts';
import { overlap, type Span, workOf } from './spans.ts';

/**
 * In milliseconds, like the moments that startOf gives.
 */
const HOUR = 3_600_000;
const DAYS_AHEAD = 16;

/**
 * Seconds since midnight, the unit of the bookings: "09:30" becomes 34200.
 */
const secondsOf = (time: string) => Temporal.PlainTime.from(time).since('00:00').total('seconds');
const spanOf = ({ start, end }: { start: string; end: string }): Span => [secondsOf(start), secondsOf(end)];

/**
 * From the first to the last second, processing included, because the client stays in the room
 * meanwhile. Starting at 36000 with segments of 1800 and 2700 seconds, it is [36000, 40500]. For
 * the person at work, workOf is used instead.
 */
const wholeOf = ({ startInSeconds, segments }: Booking): Span => [
  startInSeconds,
  segments.reduce((end, { durationInSeconds }) => end + durationInSeconds, startInSeconds),
];

export function laws(salon: Salon) {
  const { tables, world, today, bookings, nameOf } = salon;
  const startOf = ({ date, startInSeconds }: Booking) => momentOf(`${date}T${timeOf(startInSeconds)}`);
  const whenOf = ({ date, startInSeconds, employeeId }: Booking) =>
    `${date} at ${timeOf(startInSeconds)}, ${nameOf(employeeId)}`;
  // A completed visit still takes up its time. Only canceled ones and no-shows free it.
  const isTaken = ({ appointmentId }: Booking) =>
    !['CANCELLED', 'NO_SHOW'].includes(tables.appointments.need(appointmentId).status);
  /** What else is done at the same time, by the same person or anywhere at the location. */
  const besides = (booking: Booking, others: readonly Booking[]) =>
    others.filter((other) => other.id !== booking.id && other.date === booking.date && isTaken(other));
  // Compares the time at work, so serving somebody else while colour takes effect is no clash.
  const isTwiceAtWork = (booking: Booking) =>
    besides(booking, tables.bookingsOfEmployee(booking.employeeId ?? '')).some((other) =>
      overlap(workOf(booking), workOf(other)),
    );

  function readDiary() {
    // The last day is excluded: with 16 days ahead, today and the 15 days after it are read.
    const [first, last] = [today(), addDays(today(), DAYS_AHEAD)];
    const toCome = tables
      .bookingsIn(SALON)
      .filter((one) => first <= one.date && one.date < last && isTaken(one));
    // Each booking is copied together with the price of its visit, under its id, so that the last
    // law can pair the same booking before and after a step.
    return new Map(
      toCome.map((one) => [
        one.id,
        { ...one, price: priceOfVisit(tables, tables.appointments.need(one.appointmentId)) },
      ]),
    );
  }

  return lawsOf({
    look: readDiary,
    always: {
      ...lawsOfDrops,
      *'canceling costs what the client was told'({ step }) {
        if (!step.canceled) return;
        const { terms, hoursLeft, paid, kept, returned } = step.canceled;
        // Exactly at the limit, it is still free. If the page names no limit, termsOnPage gives
        // Infinity hours, so it never counts as free and the fee applies, which is 0 if no amount
        // was found.
        const isFree = hoursLeft >= terms.hours;
        const fee = isFree ? 0 : terms.fee;
        const about = `${hoursLeft.toFixed(2)} hours before, told ${JSON.stringify(terms)}, paid ${pounds(paid)}, kept ${pounds(kept ?? 0)}`;
        // If nothing is known about money back, what is kept has to be the whole fee. Otherwise it
        // can't be more than was paid: with a fee of 3000 and 2000 paid, 2000 are kept and 0
        // returned. If `kept` is missing, the cancellation didn't go through.
        if (returned === undefined) {
          if (kept !== fee) yield [`${step.did}: ${terms.strategy}`, about];
        } else if (kept === undefined) {
          // Near the start, only the team decides.
          const { advanceTimeInMinutes } = onlineBookingOf(tables, SALON);
          // The setting is in minutes, `hoursLeft` in hours: with 120 minutes, a free cancellation
          // has to work if more than 2 hours are left.
          if (isFree && hoursLeft > advanceTimeInMinutes / 60)
            yield [`${step.did}: it isn’t possible`, about];
        } else if (kept !== Math.min(fee, paid)) yield [`${step.did}: ${terms.strategy}`, about];
        else if (returned !== paid - kept)
          yield [`${step.did}: money back`, `${about}, returned ${pounds(returned)}`];
      },
      *'who books online gets a time that is theirs alone, neither too soon nor too far ahead'({ step }) {
        // Only the first booking of the visit is checked.
        const [booking] = step.bookedVisit ? bookings(step.bookedVisit) : [];
        if (!booking) return;
        const { advanceNoticeTimeInSeconds: notice, widgetMaxAdvanceTimeInMonths: months } = onlineBookingOf(
          tables,
          SALON,
        );
        const about = whenOf(booking);
        // The clock and startOf count milliseconds, the notice is in seconds. A start exactly at
        // the end of the notice is allowed.
        if (startOf(booking) - world.clock.milliseconds < notice * 1000)
          yield ['too soon', `${about}, on ${today()} at ${salon.time()}`];
        // ISO dates can be compared as text. Adding months stops at the end of a shorter month:
        // one month after 31 January is the last day of February.
        if (booking.date > Temporal.PlainDate.from(today()).add({ months }).toString())
          yield ['too far ahead', about];
        if (isTwiceAtWork(booking)) yield ['somebody else has it, too', about];
        const { employeeId, locationId, date } = booking;
        // Blocked times that allow online booking don't count, as clients may book into them.
        const breaks = tables
          .blockedTimesAt(locationId)
          .filter(
            (time) =>
              time.employeeIds.includes(employeeId!) && !time.allowOnlineBooking && isBlockedOn(time, date),
          );
        const leave = tables.timesOffOf(employeeId!).filter((time) => isAway(time, date));
        // Breaks and leave may fall into processing time, as workOf leaves it out. Spans that only
        // touch don't overlap, so a visit may start when a break ends.
        if (overlap(workOf(booking), [...breaks, ...leave].map(spanOf))) yield ['nobody is at work', about];
      },
      *'each service has the rooms that it needs, and no room more people than fit'({ step }) {
        for (const booking of step.bookedVisit ? bookings(step.bookedVisit) : []) {
          const { locationId, resourceIds, pricingLevelId } = booking;
          const { resourceNeeds, name } = tables.services.need(
            tables.pricingLevels.need(pricingLevelId).serviceId,
          );
          // Only the number of rooms is compared with the needs at this location, not which rooms
          // they are.
          const needed = resourceNeeds.filter((need) => need.locationId === locationId).length;
          if (needed > resourceIds.length) yield ['no room', `${name}, ${whenOf(booking)}`];
          // Rooms are compared by the whole visit, unlike colleagues: somebody whose colour takes
          // effect still takes up a place.
          const others = besides(
            booking,
            tables.bookingsIn(SALON).filter((one) => one.locationId === locationId),
          ).filter((other) => overlap([wholeOf(booking)], [wholeOf(other)]));
          for (const id of resourceIds) {
            const { capacity = 1, linkedResourceIds = [], name: room } = tables.resources.need(id);
            const inside = others.filter((other) => other.resourceIds.includes(id));
            // The one added at the end is the booking itself, which `inside` doesn't contain.
            const countAt = (second: number) =>
              inside.filter((other) => overlap([[second, second + 1]], [wholeOf(other)])).length + 1;
            // A room only gets fuller when somebody arrives, so it is enough to count at each
            // start during the booking. For 10:00 to 11:00, with others from 9:30 to 10:30 and
            // from 10:30 to 11:30, both 10:00 and 10:30 give two people, never three. The
            // booking's own start is in the list, so it isn't empty.
            const starts = [booking, ...inside]
              .map(({ startInSeconds }) => startInSeconds)
              .filter((start) => start >= booking.startInSeconds);
            if (Math.max(...starts.map(countAt)) > capacity)
              yield ['too many people', `${room}, ${whenOf(booking)}`];
            // Linked rooms can't be used side by side, so one person in any of them is too many,
            // whatever the capacity.
            if (others.some((other) => other.resourceIds.some((one) => linkedResourceIds.includes(one))))
              yield ['a room that it shares is taken', `${room}, ${whenOf(booking)}`];
          }
        }
      },
      *'who gets another colleague, so that somebody else can come, keeps time, price and whom they asked for'({
        step,
        before,
        after,
      }) {
        // Only online bookings may move others aside. Colleagues that change in other steps, such
        // as when the team drags a visit, aren't judged here.
        if (!step.bookedVisit) return;
        const rules = reassignmentOf(tables, SALON);
        for (const [id, is] of after) {
          const was = before.get(id);
          // Bookings that are new since the step, or kept their colleague, have nothing to
          // compare.
          if (!was || was.employeeId === is.employeeId) continue;
          const { channel } = tables.appointments.need(is.appointmentId);
          const { serviceId } = tables.pricingLevels.need(is.pricingLevelId);
          // Each key is the message of a broken law, and true means broken, so one move can break
          // several at once. The lead time is in minutes: 90 of them are 5,400,000 milliseconds.
          const faults = {
            'they asked for somebody': was.employeeRequested,
            'another price': was.price !== is.price,
            'another time': startOf(was) !== startOf(is),
            'a colleague who doesn’t do it': !tables.employees
              .need(is.employeeId!)
              .serviceIds.includes(serviceId),
            'the salon doesn’t want it': !(channel
              ? rules.shouldReassignOnlineBookings
              : rules.shouldReassignTeamBookings),
            'too late': startOf(is) - world.clock.milliseconds < (rules.leadTimeMinutes * HOUR) / 60,
            'two clients at a time': isTwiceAtWork(is),
          };
          for (const [fault, isSo] of Object.entries(faults))
            if (isSo) yield [fault, `${whenOf(was)} -> ${nameOf(is.employeeId)}`];
        }
      },
    },
  });
}
