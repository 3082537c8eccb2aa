/*
 * Turns an appointment's status label into the background and the variant of its title. It finds
 * the label's id in the summary, then looks the label up in the shared list.
 */
import { useShallow } from 'zustand/shallow';
import type { AppointmentIds } from '#src/appointments/data/appointmentQueryStore.ts';
import {
  useAppointmentStatusLabelListStore,
  useFetchAppointmentStatusLabelsOnce,
} from '#src/appointments/shared/statusLabels.ts';
import { useAppointmentSummary } from '#src/appointments/shared/useAppointmentSummary.ts';

/** An appointment's title has the colour of its status label, and stays neutral without one. */
export function useAppointmentTitleColors({ bookingId = '', appointmentId }: AppointmentIds) {
  useFetchAppointmentStatusLabelsOnce();
  const { appointmentSummary } = useAppointmentSummary(appointmentId ? { appointmentId } : { bookingId });
  const labelId = appointmentSummary?.primaryBooking.statusLabelId;
  // The selector builds a new object each time, so `useShallow` compares the two values and avoids
  // needless renders.
  return useAppointmentStatusLabelListStore(
    useShallow(({ appointmentStatusLabels }) => {
      // Until labels and summary are there, this is undefined and gives "elevated" with "default".
      const punch = appointmentStatusLabels.find(({ id }) => id === labelId)?.colors.punch;
      return {
        titleBackgroundColor: punch?.background ?? ('elevated' as const),
        titleVariant: !punch || punch.text === 'dark' ? ('default' as const) : ('loud' as const),
      };
    }),
  );
}
