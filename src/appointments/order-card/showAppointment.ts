/*
 * Asks the server afresh which booking an appointment belongs to, then moves to that booking's
 * drawer over the current page. Without a booking id, whether the query failed or found nothing,
 * it reports and shows an error and stays where it is.
 */
import { appointmentReopening } from '#src/appointments/ending/ending.graphql.ts';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';

/** In place of the drawer that is open. */
export async function showAppointment(id: string) {
  const { data, error } = await queryAnew(appointmentReopening, { id });
  const bookingId = data?.appointment?.primaryBookingId;
  if (bookingId) redirectTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, bookingId));
  else reportAndToastError(error, __('The appointment couldn’t be loaded.'), { area: 'appointments' });
}
