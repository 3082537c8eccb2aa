/*
 * Lets a person pick a time for a drawer that is minimised meanwhile. The drawer's wish in
 * calendarPicksStore gives the selection's length and a callback. A press reports the slot to that
 * callback and leaves the task, or opens a new appointment if the address holds no drawer.
 */
import { useEffect } from 'react';
import { calendarPicksStore } from '#src/appointments/shared/calendarPicks.ts';
import { getDrawerMinimiseHandle } from '#src/appointments/shared/drawerControl.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { leaveTask } from './calendarTask.ts';
import { CalendarTopBarSlideIn } from './CalendarTopBar.tsx';
import { useSlotTask } from './gridTaskStore.ts';
import { openNewAppointment, toSlotQuery } from './newAppointment.ts';

/**
 * Passes the picked time to the drawer that stepped aside for it. Without such a drawer, a new appointment begins
 * there.
 */
export function PickTimeTask() {
  const { durationInSeconds, onPick } = calendarPicksStore(({ slotWish }) => slotWish);
  const locationId = useCalendar('params', ({ calendarLocationId = '' }) => calendarLocationId);
  // Lasts as long as the task, however it ends. The cleanup brings the drawer back and clears the
  // wish, so that the next pick doesn't inherit its length or callback.
  useEffect(() => {
    getDrawerMinimiseHandle().setMinimized(true);
    return () => {
      getDrawerMinimiseHandle().setMinimized(false);
      calendarPicksStore.setState({ slotWish: {} });
    };
  }, []);

  useSlotTask({
    length: durationInSeconds,
    isCentred: true,
    pick(timeline, startTime) {
      // The address is read at the press, because the drawer may have been closed since the last
      // render.
      if (!hasDrawerPath(window.location.pathname)) return openNewAppointment(timeline, startTime);
      const query = toSlotQuery(timeline, startTime);
      const { appt_employeeId: employeeId, appt_resourceId: resourceId } = query;
      // The slot goes out twice: to the callback, if the drawer gave one, and into the query as
      // the task is left.
      onPick?.({ date: timeline.date, startTime, locationId, employeeId, resourceId });
      leaveTask(query);
    },
  });
  return <CalendarTopBarSlideIn title={__('Select a time on the calendar')} />;
}
