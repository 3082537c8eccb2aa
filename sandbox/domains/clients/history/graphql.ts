/*
 * Answers GraphQL queries about a client’s appointments and what hangs on them: reviews,
 * consultation forms and the prices of bookings. The list is filtered, sorted by the first booking
 * and only then cut into pages. Prices come from the sale once a booking is sold, and before that
 * the add-ons are priced from the booking itself.
 */
import { timesOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { pricedItemsOf } from '#sandbox/engines/prices/visitPrices.ts';
import { connection, type Paging } from '#sandbox/graphql/connection.ts';
import type { Resolvers } from '#sandbox/graphql/schema.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import { todayAt } from '#sandbox/world/wallClock.ts';
import { isFinalBookingStatus } from '#src/appointments/wire.ts';
import { multiplyAmount } from '#src/localisation/money/money.ts';
import { bookingsInOrder } from './activity.ts';

interface Asked extends Paging {
  customerId: string;
  statusLabel?: { status: string };
  onlyPast?: boolean;
  onlyFuture?: boolean;
  order?: { direction: 'ASC' | 'DESC' };
}

/**
 * One booking that ends after now is enough, so an appointment under way still counts: at 10:30,
 * with bookings until 10:00 and 11:00, it is still to end. A final status rules it out whatever
 * the time.
 */
const isStillToEnd = ({ tables, world, workspace }: Visit, { id, status }: Appointment) =>
  !isFinalBookingStatus(status) &&
  tables
    .bookingsOf(id)
    .some(
      (one) =>
        Temporal.Instant.from(timesOf(one, workspace.timeZone).end).epochMilliseconds >
        world.clock.milliseconds,
    );

export default {
  Query: {
    Appointments_appointments: (_, asked: Asked, visit) => {
      const { customerId, statusLabel, onlyPast, onlyFuture, order, ...paging } = asked;
      const { tables, demand, own } = visit;
      demand('CAN_SEE_CUSTOMER_DETAILS', 'ALL_CALENDARS');
      // Past is judged by the day in the workspace and future by the moment, so an appointment
      // later today passes either filter.
      const today = todayAt(visit);
      // Each appointment is paired with its earliest booking, so that the filter by day and the
      // sorting needn’t look it up again. This relies on every appointment having at least one
      // booking.
      const visits = tables
        .appointmentsOfClient(own(tables.clients, customerId).id)
        .filter(({ status }) => !statusLabel || status === statusLabel.status)
        .filter((appointment) => !onlyFuture || isStillToEnd(visit, appointment))
        .map((appointment) => ({ appointment, first: bookingsInOrder(tables, appointment)[0]! }))
        .filter(({ first }) => !onlyPast || first.date <= today)
        .toSorted(
          ({ first: a }, { first: b }) => a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds,
        )
        .map(({ appointment }) => appointment);
      // The list is in ascending order up to here, which is also the answer when no order is asked
      // for. It is turned round before paging, so that the first page starts with the latest.
      return connection(order?.direction === 'DESC' ? visits.toReversed() : visits, paging);
    },
  },

  Appointments_Appointment: {
    review: ({ id }: Appointment, _args, { tables }) => tables.reviewsOfAppointment(id)[0],
    consultationForms: ({ id }: Appointment, _args, { tables }) => tables.formRequestsOfAppointment(id),
  },

  Appointments_Booking: {
    orderItem: (booking: Booking, _args, { tables }) => {
      // Null means not sold yet. A sold booking without an item of its own counts as one at a
      // price of 0.
      const { isSold, own } = pricedItemsOf(tables, booking);
      return isSold ? { salePrice: own?.gross ?? '0', quantity: own?.quantity ?? 1 } : null;
    },
    bookingServiceAddOns: (booking: Booking, _args, { tables }) => {
      const { isSold, addOns } = pricedItemsOf(tables, booking);
      return (booking.addOns ?? []).map((addOn) => {
        const item = addOns.find(({ catalogId }) => catalogId === addOn.id);
        const { quantity } = item ?? addOn;
        // The price on the sale comes first. An add-on that is missing from an existing sale costs
        // 0, and one that isn’t sold yet costs its price times its quantity, so 2 at 5 come to 10.
        const salePrice = item?.gross ?? (isSold ? '0' : multiplyAmount(addOn.price, quantity));
        return { serviceAddOnId: addOn.id, serviceAddOn: addOn, orderItem: { salePrice, quantity } };
      });
    },
  },
} satisfies Resolvers;
