import { useCallback } from 'react';
import { appointmentOrmActions } from '#src/appointments/data/appointmentOrmActions.ts';
import { appointmentPricingStore } from '#src/appointments/data/appointmentPricingStore.ts';
import { appointmentQueryStore } from '#src/appointments/data/appointmentQueryStore.ts';
import { appointmentGQLBasedSummaryStore } from '#src/appointments/data/appointmentSummaryStore.ts';
import { bookingAppointmentStore } from '#src/appointments/data/bookingAppointmentStore.ts';
import { bookingSelectors } from '#src/appointments/data/bookingSelectors.ts';
import { useCalendarActions } from '#src/calendar/shared/CalendarActionsContext.tsx';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { store } from '#src/core/store/store.ts';
import { availableTimeSlotsStore } from './availableTimeSlotsStore.ts';

/** Reads an appointment anew into its summary, its prices and the tables. Of two at once, the later one wins. */
export const reloadAppointmentSummary = (appointmentId: string) =>
  appointmentQueryStore.fetchAppointment(appointmentId, { skipCache: true });

/** Forgets an appointment that the server has deleted; it was opened through `bookingId`. */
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
 * The one function to call after any change of an appointment: drawer and calendar catch up. It never fails, since
 * the change itself has been made.
 */
export function useAfterAppointmentChange(): (appointmentId: string) => Promise<void> {
  const { refreshBookingsAction } = useCalendarActions();
  return useCallback(
    async (appointmentId) => {
      // A change may reach further: to the rest of a series, or of a group.
      appointmentQueryStore.invalidateCache();
      availableTimeSlotsStore.clearCache();
      const reads = [
        reloadAppointmentSummary(appointmentId),
        Promise.resolve(refreshBookingsAction.current?.()),
      ];
      for (const outcome of await Promise.allSettled(reads)) {
        if (outcome.status === 'rejected') reportError(outcome.reason, {}, { area: 'appointments' });
      }
    },
    [refreshBookingsAction],
  );
}
