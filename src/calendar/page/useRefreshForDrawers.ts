import { useEffect } from 'react';
import { useCalendarActions } from '#src/appointments/shared/CalendarActionsContext.tsx';
import { refreshBookings } from '#src/calendar/data/loadCalendar.ts';

/** While the page is open, a drawer that has changed an appointment can have the boxes read anew. */
export function useRefreshForDrawers(): void {
  const { registerRefreshBookingsAction } = useCalendarActions();
  useEffect(() => {
    registerRefreshBookingsAction(refreshBookings);
    return () => registerRefreshBookingsAction(null);
  }, [registerRefreshBookingsAction]);
}
