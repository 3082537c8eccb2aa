/*
 * Finds the appointments at a location that can still be taken to checkout. It goes from days to
 * bookings, from bookings to their appointments, and then filters those by state and client name.
 * Pricing is left to the end, so that it is done for the requested page alone and not for
 * everything found.
 */
import { numberIn } from '#sandbox/http/sentFields.ts';
import { cartOfAppointment } from '#sandbox/engines/prices/appointmentCart.ts';
import { priceCart } from '#sandbox/engines/prices/priceCart.ts';
import { lengthOf } from '#sandbox/engines/menu/segments.ts';
import { clientNames, seesBooking, visibleLocation } from '#sandbox/engines/access/sight.ts';
import { jsonApi, link, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { Visit } from '#sandbox/http/Visit.ts';
import type { Appointment, Booking } from '#sandbox/model/appointments.ts';
import { dayKey } from '#sandbox/world/keys.ts';
import { fold } from '#sandbox/world/List.ts';
import { daysBetween } from '#sandbox/world/wallClock.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';
import type { WireMeta } from '#src/core/wire.ts';
import { authorOf } from '#sandbox/world/author.ts';

const MOST_ROWS = 100;

/**
 * By date first; the seconds decide within the same day.
 */
const byStart = (a: Booking, b: Booking) =>
  a.date.localeCompare(b.date) || a.startInSeconds - b.startInSeconds;

/**
 * An appointment in a draft counts as waiting just for that draft: with salesOrderId 7 it is
 * listed when orderId is 7, but not when it is 8 or missing. Once it has a saleId, it is out in
 * either case.
 */
const isWaiting = ({ status, salesOrderId, saleId }: Appointment, orderId: string | null) =>
  !isCancelledOrNoShow(status) && !saleId && (!salesOrderId || salesOrderId === orderId);

function customerNameOf(visit: Visit, { clientId }: Appointment) {
  const client = visit.tables.clients.get(clientId);
  return client ? clientNames(visit)(client) : null;
}

function appointmentResource(visit: Visit, appointment: Appointment) {
  const { tables } = visit;
  const { id, clientId, groupId } = appointment;
  // Read anew from the table, not taken from the search. So the length and the employees cover the
  // whole appointment, even when the list was filtered by one employee.
  const bookings = tables.bookingsOf(id).toSorted(byStart);
  // Relies on at least one booking, which holds here because the list reaches an appointment
  // through its bookings.
  const { date, startInSeconds } = bookings[0]!;
  // The service names, the color and the total come from the same priced cart, so they agree with
  // one another.
  const { items, total } = priceCart(cartOfAppointment(tables, appointment));
  const ownerId = tables.appointmentGroups.get(groupId)?.organiserId;
  return resource(
    'checkout-appointments',
    {
      id,
      date,
      startInSeconds,
      durationInSeconds: lengthOf(bookings.flatMap(({ segments }) => segments)),
      employeeIds: [...new Set(bookings.flatMap(({ employeeId }) => employeeId ?? []))],
      serviceNames: items.filter(({ parent }) => !parent).map(({ name }) => name),
      color: items[0]?.color ?? null,
      total,
      customerName: customerNameOf(visit, appointment),
      groupId,
    },
    {
      customer: clientId ? link('customers', clientId) : null,
      groupOwner: ownerId ? link('customers', ownerId) : null,
    },
  );
}

export default restDomain(
  {
    // Appointments that aren't canceled and not in a sale yet, except the draft that is open, earliest first.
    'GET /checkout-appointments': (visit) => {
      const { tables, demand, query } = visit;
      demand('CAN_CHECKOUT_SALES');
      const location = visibleLocation(visit, query.get('locationId'));
      // An empty date in the query counts as missing, hence || and not ??. Without dates the list
      // covers today; with dateFrom alone, that one day.
      const from = query.get('dateFrom') || authorOf(visit).today;
      const employeeId = query.get('employeeId');
      const search = fold(query.get('query') ?? '').trim();

      const bookings = daysBetween(from, query.get('dateTo') || from)
        .flatMap((day) => tables.bookingsAt(dayKey(location.id, day)))
        .filter(
          (booking) => seesBooking(visit, booking) && (!employeeId || booking.employeeId === employeeId),
        )
        .toSorted(byStart);
      // A Set keeps the order in which ids were first added, so an appointment stands at its
      // earliest matching booking. Bookings of A at 9, B at 10 and A at 11 give A, B. One without
      // a client matches an empty search, but no name.
      const found = [...new Set(bookings.map(({ appointmentId }) => appointmentId))]
        .map((id) => tables.appointments.need(id))
        .filter(
          (one) =>
            isWaiting(one, query.get('orderId')) && fold(customerNameOf(visit, one) ?? '').includes(search),
        );
      const offset = numberIn(query, 'offset') ?? 0;
      // A limit of 500 is cut to 100, and a missing one also means 100. The total in the meta
      // still counts everything found.
      const page = found.slice(offset, offset + Math.min(numberIn(query, 'limit') ?? MOST_ROWS, MOST_ROWS));
      return jsonApi(
        page.map((appointment) => appointmentResource(visit, appointment)),
        { meta: { total: found.length } satisfies WireMeta['page'] },
      );
    },
  },
  '/services/checkout',
);
