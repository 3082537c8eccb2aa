import { useEffect } from 'react';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue, useRouteParams } from '#src/core/routing/useRouterLocation.ts';

/** Appointments have no page of their own: a link to one ends in its drawer over the calendar. */
export default function AppointmentsPageRoutes() {
  const { bookingId } = useRouteParams();
  const search = useLocationValue((location) => location.search);
  const target =
    bookingId && bookingId !== 'new'
      ? APPOINTMENT_DRAWER_PATHS.viewUrl({ pathname: CALENDAR_PATHS.ROOT, search }, bookingId)
      : CALENDAR_PATHS.ROOT;
  useEffect(() => redirectTo(target), [target]);
  return null;
}
