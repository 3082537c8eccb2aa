/*
 * Compares the clock's today with the last one handled, at each change of the clock and each
 * navigation, and redirects when a new day has begun.
 */
import { useEffect } from 'react';
import { hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { isCalendarPath, readPageParams } from '#src/calendar/state/calendarAddress.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';

/** A calendar left open on today moves to the new day in the morning, or later if a drawer is open. */
export function useNextMorning() {
  const { redirect } = useCalendarState();
  useEffect(() => {
    let lastToday = calendarClock.getState().today;
    function goOn() {
      const { today } = calendarClock.getState();
      const { pathname, search } = currentHistory().location;
      // With a drawer open lastToday keeps its old value, so the navigation that closes the drawer
      // still finds a new day.
      if (today === lastToday || hasDrawerPath(pathname)) return;
      const isOnLastToday = isCalendarPath(pathname) && readPageParams(search).calendarDate === lastToday;
      // Set before redirect, so that a call of goOn caused by that navigation returns at once.
      lastToday = today;
      if (isOnLastToday) redirect({ calendarDate: today });
    }
    const stops = [calendarClock.subscribe(goOn), currentHistory().listen(goOn)];
    return () => stops.forEach((stop) => stop());
  }, [redirect]);
}
