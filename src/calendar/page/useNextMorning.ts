import { useEffect } from 'react';
import { hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { calendarClock } from '#src/calendar/timeline/calendarClock.ts';

/** A calendar left open on today shows the new day in the morning. Whoever is at work in a drawer keeps the old one. */
export function useNextMorning() {
  const { params, redirect } = useCalendarState();
  useEffect(
    () =>
      calendarClock.subscribe(({ today }, before) => {
        const wasToday = today !== before.today && params.getState().calendarDate === before.today;
        if (wasToday && !hasDrawerPath(window.location.pathname)) redirect({ calendarDate: today });
      }),
    [params, redirect],
  );
}
