import { useEffect } from 'react';
import { useCalendarActions } from '#src/appointments/shared/CalendarActionsContext.tsx';
import { refreshBookings } from '#src/calendar/data/loadCalendar.ts';

/** While the page is open, lets drawers refresh the bookings after they have changed an appointment. */
export function useRefreshForDrawers(): void {
  const { registerRefreshBookingsAction } = useCalendarActions();
  useEffect(() => {
    registerRefreshBookingsAction(refreshBookings);
    return () => registerRefreshBookingsAction(null);
  }, [registerRefreshBookingsAction]);
}
