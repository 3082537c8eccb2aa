/*
 * Maps booking ids to appointment ids, so that a booking can be traced to its appointment.
 */
import { createResettableStore } from '#src/core/store/createResettableStore.ts';

/** The appointment of each booking, as far as known. */
export const bookingAppointmentStore = createResettableStore(
  (): { appointmentIds: Readonly<Record<string, string>> } => ({ appointmentIds: {} }),
  ({ get, set }) => ({
    setAppointment(bookingIds: readonly string[], appointmentId: string) {
      const added = Object.fromEntries(bookingIds.map((id) => [id, appointmentId]));
      set({ appointmentIds: { ...get().appointmentIds, ...added } });
    },
    clearAppointment(bookingId: string, appointmentId: string) {
      const { [bookingId]: cleared, ...appointmentIds } = get().appointmentIds;
      // Clears the entry only if it still names this appointment. Once b has been assigned to B,
      // clearing it for A changes nothing.
      if (cleared === appointmentId) set({ appointmentIds });
    },
  }),
);
