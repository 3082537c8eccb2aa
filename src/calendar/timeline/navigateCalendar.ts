import { create } from 'zustand';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { addDays, addMonths, DAYS_IN_VIEW } from '#src/calendar/rules/calendarDays.ts';
import type { CalendarPageParams, CalendarState } from '#src/calendar/state/CalendarState.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { calendarClock } from './calendarClock.ts';

interface Step {
  /** On to later days. */
  right?: boolean;
  /** For the view of three days, which can also go on day by day. */
  days?: number;
}

/** Turns to the next or the previous days. */
export function navigateCalendar(state: CalendarState, { right = false, days }: Step) {
  const { calendarDate, calendarView } = state.params.getState();
  if (!calendarDate || !calendarView) return;
  if (calendarView === CALENDAR_VIEW.MONTH)
    return state.redirect({ calendarDate: addMonths(calendarDate, right ? 1 : -1) });
  const step = (calendarView === CALENDAR_VIEW.DAY_3 && days) || DAYS_IN_VIEW[calendarView];
  state.redirect({ calendarDate: addDays(calendarDate, right ? step : -step) });
}

/** Shows one day of a week or a month, and remembers the way back. */
export function openDay(state: CalendarState, calendarDate: string) {
  calendarTimelinesStore.setState({ backToCollapsedViewLink: CALENDAR_PATHS.ROOT + window.location.search });
  state.redirect({ calendarDate, calendarView: CALENDAR_VIEW.DAY });
}

/** Counts how often a certain day was asked for: a view of several days then scrolls to it. */
export const dayRequests = create(() => ({ count: 0 }));

export function navigateToDay(state: CalendarState, changes: Partial<CalendarPageParams>) {
  state.redirect(changes);
  dayRequests.setState(({ count }) => ({ count: count + 1 }));
}

/** Turns to today, and there to the time it is. */
export function navigateToToday(state: CalendarState, changes?: Partial<CalendarPageParams>) {
  navigateToDay(state, { ...changes, calendarDate: calendarClock.getState().today });
  state.sizes.getState().scrollToToday(true);
}
