import { createContext, use, useMemo, useRef, type ReactNode, type RefObject } from 'react';

type Refresh = () => Promise<unknown> | void;

interface CalendarActions {
  refreshBookingsAction: RefObject<Refresh | null>;
  registerRefreshBookingsAction: (refresh: Refresh | null) => void;
}

const CalendarActionsContext = createContext<CalendarActions | null>(null);

/** Lets drawers over the calendar refresh its bookings; the page tells how. */
export function CalendarActionsContextProvider({ children }: { children: ReactNode }) {
  const refreshBookingsAction = useRef<Refresh | null>(null);
  const value = useMemo(
    () => ({
      refreshBookingsAction,
      registerRefreshBookingsAction(refresh: Refresh | null) {
        refreshBookingsAction.current = refresh;
      },
    }),
    [],
  );
  return <CalendarActionsContext value={value}>{children}</CalendarActionsContext>;
}

export function useCalendarActions(): CalendarActions {
  const actions = use(CalendarActionsContext);
  if (!actions) throw new Error('useCalendarActions must be used within a CalendarActionsContextProvider');
  return actions;
}
