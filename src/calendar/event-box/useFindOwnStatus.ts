import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import {
  type AppointmentStatusLabel,
  useAppointmentStatusLabelListStore,
} from '#src/settings/shared/statusLabels.ts';

/** Finds a booking's status if it is one of the business's own. Boxes show the built-in ones in other ways. */
export function useFindOwnStatus() {
  const labels = useAppointmentStatusLabelListStore((state) => state.appointmentStatusLabels);
  return (event: CalendarEvent): AppointmentStatusLabel | undefined =>
    event.type === 'booking'
      ? labels.find(({ id, systemStatus }) => !systemStatus && id === event.record.details.statusLabelId)
      : undefined;
}
