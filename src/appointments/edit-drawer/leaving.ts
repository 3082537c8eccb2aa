import { use } from 'react';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { bookedHereStore } from '#src/appointments/shared/bookedHereStore.ts';
import { CALENDAR_PATHS, pageQuery } from '#src/calendar/paths.ts';
import { mergeBookingEmployeesIntoColumns } from './mergeBookingEmployeesIntoColumns.ts';
import { DrawerContext } from '#src/core/routing/DrawerContext.ts';
import { redirectTo, returnTo } from '#src/core/routing/navigation.ts';
import { UnsavedChangesModal } from '#src/shared-ui/unsaved-changes/UnsavedChangesModal.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useAppointmentDrawer } from './AppointmentDrawerContext.ts';

const COLUMNS = 'calendar_selected_resources';

export function useCloseAppointmentDrawer() {
  const { isDirty } = useAppointmentDrawer();
  const { navigateBackToFirstDrawerInJourney } = use(DrawerContext);
  return () => (isDirty ? UnsavedChangesModal.navigateTo() : navigateBackToFirstDrawerInJourney());
}

/**
 * Returns the function that leaves the drawer after a save. A calendar then shows the appointment's day, and the drawer
 * of a changed appointment or of a new one's group opens.
 */
export function useLeaveSavedAppointment() {
  const { appointmentDetails, appointmentId, locationId } = useAppointmentDrawer();
  const isMobile = useIsMobile();
  const {
    drawerPrefixPath: pathname,
    navigateBackToFirstDrawerInJourney,
    previousDrawerIndex,
  } = use(DrawerContext);

  return (primaryBookingId: string, groupId?: string) => {
    const query = pageQuery(window.location.search);
    const isCalendar = pathname === CALENDAR_PATHS.ROOT;
    const isAnotherDay = query.get('date') !== appointmentDetails.startDate;
    if (isCalendar) {
      query.set('date', appointmentDetails.startDate);
      query.set('location_id', locationId);
      const columns = query.get(COLUMNS);
      // With "working" chosen, the columns already include everybody who has a booking.
      if (columns && !columns.includes('e-working'))
        query.set(COLUMNS, mergeBookingEmployeesIntoColumns(columns, appointmentDetails.bookingItems));
    }
    const search = query.size ? `?${query}` : '';
    if (appointmentId) returnTo(APPOINTMENT_DRAWER_PATHS.viewUrl({ pathname, search }, primaryBookingId));
    else if (groupId) redirectTo(APPOINTMENT_DRAWER_PATHS.groupUrl({ pathname, search }, groupId));
    else if (previousDrawerIndex || !isCalendar) navigateBackToFirstDrawerInJourney();
    else {
      // If the drawer is beside the calendar and the day is already shown, the calendar doesn't scroll.
      if (isMobile || isAnotherDay) bookedHereStore.setState({ bookingId: primaryBookingId });
      redirectTo(pathname + search);
    }
  };
}
