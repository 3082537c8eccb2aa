import { create } from 'zustand';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { addDays, addMonths, DAYS_IN_VIEW } from '#src/calendar/rules/calendarDays.ts';
import type { CalendarPageParams, CalendarState } from '#src/calendar/state/CalendarState.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { calendarClock } from './calendarClock.ts';

interface Step {
  /** Whether to go to later days. */
  right?: boolean;
  /** How many days to move, for the view of three days, which can also move by single days. */
  days?: number;
}

/** Goes to the next or the previous days. */
export function navigateCalendar(state: CalendarState, { right = false, days }: Step) {
  const { calendarDate, calendarView } = state.params.getState();
  if (!calendarDate || !calendarView) return;
  if (calendarView === CALENDAR_VIEW.MONTH)
    return state.redirect({ calendarDate: addMonths(calendarDate, right ? 1 : -1) });
  const step = (calendarView === CALENDAR_VIEW.DAY_3 && days) || DAYS_IN_VIEW[calendarView];
  state.redirect({ calendarDate: addDays(calendarDate, right ? step : -step) });
}

/** Opens one day of a week or a month, and remembers the way back. */
export function openDay(state: CalendarState, calendarDate: string) {
  calendarTimelinesStore.setState({ backToCollapsedViewLink: CALENDAR_PATHS.ROOT + window.location.search });
  state.redirect({ calendarDate, calendarView: CALENDAR_VIEW.DAY });
}

/** Rises each time a certain day is asked for, so that a view of several days scrolls to it. */
export const dayRequests = create(() => ({ count: 0 }));

export function navigateToDay(state: CalendarState, changes: Partial<CalendarPageParams>) {
  state.redirect(changes);
  dayRequests.setState(({ count }) => ({ count: count + 1 }));
}

/** Goes to today, and scrolls to the current time. */
export function navigateToToday(state: CalendarState, changes?: Partial<CalendarPageParams>) {
  navigateToDay(state, { ...changes, calendarDate: calendarClock.getState().today });
  state.sizes.getState().scrollToToday(true);
}
