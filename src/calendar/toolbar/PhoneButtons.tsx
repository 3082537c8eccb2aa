/*
 * Offers a floating button on phones that brings the calendar back to today's day view with the
 * working team. It hides when the calendar already shows that, or when the address belongs to
 * something lying over the calendar. The check for the default view and the reset describe the
 * same state, so they have to change together.
 */
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { CalendarTodayIcon } from '#src/design-icons/CalendarTodayIcon.tsx';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { serialiseCalendarColumns } from '#src/calendar/rules/columnTokens.ts';
import type { CalendarPageParams } from '#src/calendar/state/CalendarState.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';
import { navigateToToday } from '#src/calendar/timeline/navigateCalendar.ts';
import { BOOKABLE_ASSET_TYPE, CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { FloatingActionButton, FloatingActionPanel } from './FloatingActionPanel.tsx';

/**
 * Compared with the whole pathname, so a longer path that merely starts with one of these counts
 * as covered.
 */
const PAGES: readonly string[] = [CALENDAR_PATHS.ROOT, CALENDAR_PATHS.PICK_FROM_CALENDAR];
const WORKING_TEAM = [{ type: BOOKABLE_ASSET_TYPE.EMPLOYEE, id: 'working' }];

/**
 * Without a date the calendar counts as being at its default, which keeps the button hidden until
 * there are params. Columns are compared in serialised form, because two arrays with equal
 * contents are never identical. If today is 2031-05-06, a day view of 2031-05-07 is not the
 * default, even with the working team.
 */
const isDefaultCalendarView = (shown: Partial<CalendarPageParams>, today: string) =>
  !shown.calendarDate ||
  (shown.calendarDate === today &&
    shown.calendarView === CALENDAR_VIEW.DAY &&
    serialiseCalendarColumns(shown.calendarBookableAssets ?? []) === serialiseCalendarColumns(WORKING_TEAM));

/** Returns to the calendar's starting point: today, the current time, everybody who works. */
function useQuickJumpToToday() {
  const state = useCalendarState();
  const today = calendarClock((clock) => clock.today);
  return {
    isDefaultView: useCalendar('params', (shown) => isDefaultCalendarView(shown, today)),
    // Sets the view and the columns along with the date. With the date alone, somebody in a week
    // view would reach today and still see the button.
    handleReset: () =>
      navigateToToday(state, { calendarView: CALENDAR_VIEW.DAY, calendarBookableAssets: WORKING_TEAM }),
  };
}

export function PhoneButtons() {
  const { isDefaultView, handleReset } = useQuickJumpToToday();
  // The phone's menu, every drawer and every modal have words of their own in the address.
  const isCovered = useLocationValue(({ pathname }) => !PAGES.includes(pathname));
  return (
    <FloatingActionPanel>
      <FloatingActionButton
        qaType="jump-to-today"
        icon={CalendarTodayIcon}
        isHidden={isDefaultView || isCovered}
        onAction={handleReset}
      >
        {__('Back to today')}
      </FloatingActionButton>
    </FloatingActionPanel>
  );
}
