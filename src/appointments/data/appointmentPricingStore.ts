/*
 * Keeps the pricing of appointments apart from their summaries. Views read it through a hook that
 * gives null for an id without an entry.
 */
import type { AppointmentPricing } from '#src/appointments/shared/AppointmentSummary.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';

/** The prices of the appointments that have been opened, by their ids. */
export const appointmentPricingStore = createResettableStore(
  (): { pricings: Readonly<Record<string, AppointmentPricing>> } => ({ pricings: {} }),
  ({ get, set }) => ({
    setPricing: (id: string, pricing: AppointmentPricing) =>
      set({ pricings: { ...get().pricings, [id]: pricing } }),
    clearPricing(id: string) {
      const { [id]: cleared, ...pricings } = get().pricings;
      // An unknown id leaves `pricings` the same object, so nothing that depends on it has to
      // update.
      if (cleared) set({ pricings });
    },
    clearAll: () => set({ pricings: {} }),
  }),
);
export const useAppointmentPricingStore = appointmentPricingStore;

export const useAppointmentPricing = (id: string): AppointmentPricing | null =>
  useAppointmentPricingStore(({ pricings }) => pricings[id] ?? null);
