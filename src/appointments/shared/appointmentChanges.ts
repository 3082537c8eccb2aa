import { appointmentOrmActions } from '#src/appointments/data/appointmentOrmActions.ts';
import { appointmentPricingStore } from '#src/appointments/data/appointmentPricingStore.ts';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { appointmentGQLBasedSummaryStore } from '#src/appointments/data/appointmentSummaryStore.ts';
import { bookingAppointmentStore } from '#src/appointments/data/bookingAppointmentStore.ts';
import { bookingSelectors } from '#src/appointments/data/bookingSelectors.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { store } from '#src/core/store/store.ts';
import { availableTimeSlotsStore } from './availableTimeSlotsStore.ts';
import { refreshCalendarBookings } from './CalendarActionsContext.tsx';

/** Reloads an appointment into its summary, its prices and the tables. If two reloads overlap, the later one counts. */
export const reloadAppointmentSummary = (appointmentId: string) =>
  appointmentQueryStore.fetchAppointment(appointmentId, { skipCache: true });

/** Removes an appointment that has been deleted on the server. `bookingId` is the booking that it was opened with. */
export function clearDeletedAppointment(appointmentId: string, bookingId: string): void {
  const bookingIds = [bookingId, ...bookingSelectors.getRelatedBookingIds(store.getState(), bookingId)];
  appointmentOrmActions.deleteAppointmentWithRelatedBookings(appointmentId, bookingIds);
  for (const id of bookingIds) {
    appointmentQueryStore.clearCacheForBooking(id);
    bookingAppointmentStore.clearAppointment(id, appointmentId);
  }
  appointmentQueryStore.clearCacheForAppointment(appointmentId);
  appointmentGQLBasedSummaryStore.clearSummary(appointmentId);
  appointmentPricingStore.clearPricing(appointmentId);
}

/**
 * Call this after any change to an appointment: it refreshes the drawer and the calendar. It never rejects, since the
 * change itself has succeeded.
 */
export async function afterAppointmentChange(appointmentId: string): Promise<void> {
  // A change may reach further: to the rest of a series, or of a group.
  appointmentQueryStore.invalidateCache();
  availableTimeSlotsStore.clearCache();
  const reads = [reloadAppointmentSummary(appointmentId), refreshCalendarBookings()];
  for (const outcome of await Promise.allSettled(reads)) {
    if (outcome.status === 'rejected') reportError(outcome.reason, {}, { area: 'appointments' });
  }
}
