/*
 * Reads bookings and appointment summaries from the session's tables. A summary is put together
 * from the appointment's `lastRead` and the current booking rows, so that changes made only in the
 * tables show up as well. The snapshot function runs the same selector on the store's present
 * state.
 */
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { AppointmentReviewSearchResult } from '#src/clients/shared/AppointmentReview.ts';
import { Booking } from '#src/clients/shared/Booking.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import type { Session } from '#src/core/store/Session.ts';
import { store } from '#src/core/store/store.ts';
import { Appointment } from './Appointment.ts';

const bookingOf = (session: Session, id: string) => session.get(Booking, id) ?? null;

const isReviewed = (session: Session, id: string) =>
  session.all(AppointmentReviewSearchResult).some(({ booking }) => booking === id);

export const bookingSelectors = wrapSelectors({
  getBookingListDict: (session) =>
    Object.fromEntries(session.all(Booking).map((booking) => [booking.id, booking])),
  getBooking: bookingOf,
  getBookingModel: bookingOf,
  // Without a booking row the result is null, even if a review names that id.
  getBookingIsReviewed: (session, id: string) => bookingOf(session, id) && isReviewed(session, id),
  getRelatedBookingIds: (session, id: string) => bookingOf(session, id)?.relatedBookings ?? [],
});

const appointmentSummarySelectors = wrapSelectors({
  /** The appointment as last read, including later changes in the tables. */
  getAppointmentSummary(session, appointmentId: string): AppointmentSummary | null {
    const { lastRead, groupAppointment = null } = session.get(Appointment, appointmentId) ?? {};
    if (!lastRead) return null;
    // A booking whose row has been deleted drops out. For the others, only the status and its
    // label come from the row, and a missing label becomes an empty string.
    const bookings = lastRead.bookings.flatMap((booking) => {
      const row = session.get(Booking, booking.id);
      return row ? [{ ...booking, status: row.status, statusLabelId: row.statusLabelId ?? '' }] : [];
    });
    // Taken from the rebuilt list so that it has the current status too. If its row is gone, there
    // is no summary at all.
    const primaryBooking = bookings.find(({ id }) => id === lastRead.primaryBooking.id);
    if (!primaryBooking) return null;
    return {
      ...lastRead,
      bookings,
      primaryBooking,
      appointmentGroupId: groupAppointment,
      appointmentGroupOwnerId: groupAppointment && lastRead.appointmentGroupOwnerId,
    };
  },
});

/** For code outside the views: a copy that later changes leave alone. */
export function getAppointmentSummarySnapshot(appointmentId: string): AppointmentSummary | null {
  const summary = appointmentSummarySelectors.getAppointmentSummary(store.getState(), appointmentId);
  return summary && { ...summary };
}
