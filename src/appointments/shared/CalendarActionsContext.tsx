import { createContext, use, type ReactNode, type RefObject } from 'react';

type Refresh = () => Promise<unknown> | void;

interface CalendarActions {
  refreshBookingsAction: RefObject<Refresh | null>;
  registerRefreshBookingsAction: (refresh: Refresh | null) => void;
}

const refreshBookingsAction: RefObject<Refresh | null> = { current: null };
const ACTIONS: CalendarActions = {
  refreshBookingsAction,
  registerRefreshBookingsAction: (refresh) => void (refreshBookingsAction.current = refresh),
};

const CalendarActionsContext = createContext<CalendarActions | null>(null);

/** Lets drawers over the calendar refresh its bookings; the page tells how. */
export const CalendarActionsContextProvider = ({ children }: { children: ReactNode }) => (
  <CalendarActionsContext value={ACTIONS}>{children}</CalendarActionsContext>
);

export function useCalendarActions(): CalendarActions {
  const actions = use(CalendarActionsContext);
  if (!actions) throw new Error('useCalendarActions must be used within a CalendarActionsContextProvider');
  return actions;
}

/** For code outside the views. Does nothing if no calendar is open. */
export const refreshCalendarBookings = async () => refreshBookingsAction.current?.();
