import { addDays, addMonths, DAYS_IN_VIEW } from '#src/calendar/rules/calendarDays.ts';
import type { CalendarState } from '#src/calendar/state/CalendarState.ts';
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

/** Turns to today, and there to the time it is. */
export function navigateToToday(state: CalendarState) {
  state.redirect({ calendarDate: calendarClock.getState().today });
  state.sizes.getState().scrollToToday(true);
}
