/*
 * Lists a client's latest visits that weren't cancelled or missed, each with its booked services,
 * as JSON:API resources.
 */
import { serviceOf } from '#sandbox/engines/calendar/calendarDay.ts';
import { seesBooking } from '#sandbox/engines/access/sight.ts';
import { jsonApi, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import { isCancelledOrNoShow } from '#src/appointments/wire.ts';

export default restDomain({
  /** What a client has come for, or is about to: the latest day first. */
  'GET /customers/:id/recently-booked-appointments': (visit) => {
    const { tables, params, query, demand, own } = visit;
    demand('CUSTOMERS', 'CAN_BOOK_APPOINTMENTS');
    const locationId = query.get('locationId');
    // One booking that the caller may see keeps the whole visit with all its bookings. A visit
    // without bookings drops out here, so bookings[0] exists below. The cut comes after sorting,
    // to keep the latest. A limit that is missing, 0 or not a number becomes 10.
    const visits = tables
      .appointmentsOfClient(own(tables.clients, params.id).id)
      .filter((appointment) => !locationId || appointment.locationId === locationId)
      .filter(({ status }) => !isCancelledOrNoShow(status))
      .map(({ id }) => ({ id, bookings: tables.bookingsOf(id) }))
      .filter(({ bookings }) => bookings.some((booking) => seesBooking(visit, booking)))
      .toSorted((a, b) => b.bookings[0]!.date.localeCompare(a.bookings[0]!.date))
      .slice(0, Number(query.get('limit')) || 10);
    // Items run by start time, so 36000 seconds (10:00) precedes 39600 (11:00). toSorted copies,
    // which leaves the order of bookings itself untouched.
    return jsonApi(
      visits.map(({ id, bookings }) =>
        resource('recently-booked-appointments', {
          id,
          date: bookings[0]!.date,
          items: bookings
            .toSorted((a, b) => a.startInSeconds - b.startInSeconds)
            .map(({ pricingLevelId, employeeId, bundle }) => ({
              servicePricingLevelId: pricingLevelId,
              serviceName: serviceOf(tables, pricingLevelId).service.name,
              packageId: bundle?.bundleId ?? null,
              employeeId,
            })),
        }),
      ),
    );
  },
});
