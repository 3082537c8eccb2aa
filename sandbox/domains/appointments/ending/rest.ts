/*
 * Handles the request that gives a booking's appointment another status. The body names a booking,
 * but the checks and the change apply to its whole appointment. A no-show is checked, stored and
 * then passed on to be told. An open status first tries to reopen the visit, and only if there was
 * nothing to reopen does it move the appointment forward.
 */
import {
  changeAppointment,
  endAppointment,
  refuseUnlessEndable,
  tellOfEnding,
  withStatus,
} from '#sandbox/engines/protection/endAppointment.ts';
import { changeableAppointment } from '#sandbox/engines/access/sight.ts';
import { attributesOf, jsonApi, refusedForm, relatedIds, resource } from '#sandbox/http/jsonApi.ts';
import { restDomain } from '#sandbox/http/routes.ts';
import type { BookingStatus } from '#src/core/wire.ts';
import { reopen } from './reopening.ts';
import { authorOf } from '#sandbox/world/author.ts';

const OPEN_STATUSES = ['UNCONFIRMED', 'CONFIRMED', 'ARRIVED', 'STARTED'];

export default restDomain({
  /** Any status that needs neither a checkout nor a reason. It also reopens a visit after a no-show or a full refund. */
  'POST /booking-status-create-requests': (visit) => {
    const { world, tables, body, own, demand } = visit;
    demand('CAN_BOOK_APPOINTMENTS');
    const booking = own(tables.bookings, relatedIds(body, 'booking')?.[0]);
    const appointment = changeableAppointment(visit, booking.appointmentId);
    const { status, skipNoShowNotification } = attributesOf<{
      status: BookingStatus;
      skipNoShowNotification: boolean;
    }>(body);

    if (status === 'NO_SHOW') {
      refuseUnlessEndable(world, appointment, status);
      const ending = { status, sendNotification: !skipNoShowNotification };
      endAppointment(authorOf(visit), appointment, ending);
      tellOfEnding(world, appointment, ending);
    } else if (status && OPEN_STATUSES.includes(status)) {
      // Only an explicit false notifies here, whereas a no-show above also notifies when the flag
      // is left out.
      if (!reopen(visit, appointment, skipNoShowNotification === false)) {
        refuseUnlessEndable(world, appointment);
        // Another desk may have reopened it first, and the client may have arrived since.
        const isAhead = OPEN_STATUSES.indexOf(appointment.status) >= OPEN_STATUSES.indexOf(status);
        // Statuses only move forward: an appointment at ARRIVED (2) that is asked for CONFIRMED
        // (1) stays as it is, without an error.
        if (!isAhead)
          changeAppointment(authorOf(visit), appointment.id, withStatus(tables, appointment, status));
      }
    } else throw refusedForm([{ code: 'invalid', field: 'status' }]);
    return jsonApi(resource('booking-status-create-requests', { id: booking.id, status }));
  },
});
