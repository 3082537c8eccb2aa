/*
 * Connects dragging to the life of the calendar page. useDragEngine registers an engine for the
 * current calendar state and gives it a save function that sends blocked times and bookings to
 * their own services; leaving the page removes the engine and stops a running drag.
 * useCloseDrawerWhileDragging watches the same drag state and leaves the drawer's path once a drag
 * is in progress.
 */
import { useEffect, useEffectEvent } from 'react';
import { afterAppointmentChange } from '#src/appointments/shared/appointmentChanges.ts';
import { followCatalogDurations } from '#src/calendar/data/catalogDurationsStore.ts';
import { useAfterWorkingTimeChange } from '#src/calendar/data/workingTimeChanges.ts';
import { isDragInProgress } from '#src/calendar/state/dragStateActions.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { DRAWER_SEGMENT, hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { registerCalendarDragEngine } from './calendarDragEngine.ts';
import { createDragEngine, type SaveDrop } from './createDragEngine.ts';
import { saveBookingDrop } from './saveBookingDrop.ts';

/** Lets boxes be moved for as long as the page is open. */
export function useDragEngine({ onSaved }: { onSaved: () => void }) {
  const state = useCalendarState();
  // As effect events, these two use the latest callbacks without being dependencies. A new onSaved
  // therefore doesn't replace the engine in the middle of a drag.
  const tellBlocked = useEffectEvent(useAfterWorkingTimeChange());
  const tellSaved = useEffectEvent((appointmentId: string) => {
    onSaved();
    // The change may have moved other days of the series too.
    void afterAppointmentChange(appointmentId);
  });
  useEffect(() => {
    // Bookings and blocked times are saved by different services.
    const saveDrop: SaveDrop = async (drop, answers) => {
      const { event } = drop.to;
      // Read at the time of the drop, so a location chosen after the engine was registered is
      // respected.
      const { calendarLocationId: locationId = '' } = state.params.getState();
      if (event.type === 'blocked-time') {
        try {
          // Loaded on the first such drop. The import and the awaited save are both inside the
          // try, so a module that fails to load gives the same message as a failed request.
          const { saveBlockedTimeDrop } = await import('#src/calendar/blocked-time/saveBlockedTimeDrop.ts');
          return await saveBlockedTimeDrop(event, drop, () => tellBlocked());
        } catch (error) {
          return reportAndToastError(error, __('The blocked time couldn’t be changed. Please try again.'));
        }
      }
      return saveBookingDrop(event.record, drop, answers, {
        locationId,
        onSaved: (appointmentId) => tellSaved(appointmentId),
      });
    };
    registerCalendarDragEngine(createDragEngine(state, saveDrop));
    return () => {
      // The engine is unregistered first, so the drag is stopped through the state itself.
      registerCalendarDragEngine();
      state.dragActions.stopDragging();
    };
  }, [state]);
  // Passed directly as the effect, so what it returns is its cleanup when the page closes.
  useEffect(followCatalogDurations, []);
}

/** Closes the drawer when a drag begins, so that the whole calendar is visible. */
export function useCloseDrawerWhileDragging() {
  const isDragging = useCalendar('drag', isDragInProgress);
  useEffect(() => {
    // Read when the drag state changes, not followed: a drawer opened later in the same drag stays
    // open.
    const { pathname } = currentHistory().location;
    if (isDragging && hasDrawerPath(pathname))
      redirectTo(pathname.slice(0, pathname.indexOf(DRAWER_SEGMENT)), { keepQueryParams: true });
  }, [isDragging]);
}
