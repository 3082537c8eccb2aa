/*
 * Keeps one summary for each appointment id and replaces the record on every change instead of
 * mutating it.
 */
import type { AppointmentSummary } from '#src/appointments/shared/AppointmentSummary.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';

/** The appointments that have been opened, by their ids. */
export const appointmentGQLBasedSummaryStore = createResettableStore(
  (): { summaries: Readonly<Record<string, AppointmentSummary>> } => ({ summaries: {} }),
  ({ get, set }) => ({
    // Nothing of an earlier summary under this id is merged in, so callers have to pass a complete
    // one.
    setSummary: (id: string, summary: AppointmentSummary) =>
      set({ summaries: { ...get().summaries, [id]: summary } }),
    clearSummary(id: string) {
      const { [id]: cleared, ...summaries } = get().summaries;
      if (cleared) set({ summaries });
    },
    clearAll: () => set({ summaries: {} }),
  }),
);
export const useAppointmentGQLBasedSummaryStore = appointmentGQLBasedSummaryStore;
