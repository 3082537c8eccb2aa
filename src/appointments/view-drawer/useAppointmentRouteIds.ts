/*
 * Takes the ids from the route, and passes on the appointment's id only while a flag is on.
 */
import { useFlag } from '#src/core/flags/useFlag.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';

/** The ids in the open drawer's address. */
export function useAppointmentRouteIds() {
  const { bookingId, appointmentId } = useRouteParams();
  const goesByAppointment = useFlag('MURVEX_APPOINTMENT_QUERY_FE_ENABLED');
  return { bookingId, appointmentId: goesByAppointment ? appointmentId : undefined };
}
