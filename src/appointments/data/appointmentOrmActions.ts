/*
 * Writes appointments and their bookings into the session's tables. A summary from the server is
 * split into one appointment row and one row for each of its bookings, linked by the appointment's
 * id and by the ids of the bookings among themselves. Later changes of the status or group touch
 * only the rows, while `lastRead` keeps what was read.
 */
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { Booking } from '#src/clients/shared/Booking.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { Appointment } from './Appointment.ts';

export const appointmentOrmActions = bindDispatchers(
  store,
  createOrmActions({
    receiveAppointment(session: Session, summary: AppointmentSummary) {
      const { appointmentId, appointmentGroupId, bookings, primaryBooking } = summary;
      const ids = bookings.map(({ id }) => id);
      const former = session.get(Appointment, appointmentId)?.lastRead?.bookings ?? [];
      // Deletes the bookings that the previous summary had and the new one lacks: with former ids
      // a and b and new ids b and c, only a goes.
      session.delete(Booking, ...former.map(({ id }) => id).filter((id) => !ids.includes(id)));
      session.put(Appointment, {
        id: appointmentId,
        groupAppointment: appointmentGroupId,
        lastRead: summary,
      });
      // Each row starts from the existing one, so fields that aren't set here survive. With a as
      // the primary booking and b as another, a gets the parent null and b the parent a.
      for (const { id, status, statusLabelId, bookingTimeSegments, serviceAddOns } of bookings) {
        session.put(Booking, {
          ...session.get(Booking, id),
          id,
          appointment: appointmentId,
          status,
          statusLabelId,
          parent: id === primaryBooking.id ? null : primaryBooking.id,
          relatedBookings: ids.filter((other) => other !== id),
          bookingTimeSegments,
          bookingServiceAddOns: serviceAddOns,
        });
      }
    },

    removeAppointmentFromGroup(session: Session, appointmentId: string) {
      if (session.get(Appointment, appointmentId)?.groupAppointment)
        session.update(Appointment, appointmentId, { groupAppointment: null });
    },

    deleteAppointmentWithRelatedBookings(
      session: Session,
      appointmentId: string,
      bookingIds: readonly string[],
    ) {
      session.delete(Booking, ...bookingIds);
      session.delete(Appointment, appointmentId);
    },

    /** Sets the status of all bookings of an appointment, given any one of them. */
    updateAppointmentSummaryStatus(
      session: Session,
      bookingId: string,
      { status, statusLabelId = null }: Pick<Booking, 'status'> & Partial<Pick<Booking, 'statusLabelId'>>,
    ): Promise<void> {
      const booking = session.get(Booking, bookingId);
      if (!booking) return Promise.reject();
      // The ids can repeat: for b with the parent a the list is a, b, a. The second update just
      // sets the same values again.
      for (const id of [booking.parent ?? bookingId, bookingId, ...booking.relatedBookings])
        session.update(Booking, id, { status, statusLabelId });
      return Promise.resolve();
    },
  }),
);
