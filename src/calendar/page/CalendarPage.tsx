/*
 * Puts the calendar page together and starts what it needs: the clock, the dragging, the listener
 * and the loading of data. Calendar runs the hooks for the whole page and holds back listening and
 * loading until the visibility filters are ready. Days then follows calendarPayloadStore from
 * skeleton to finished view. A failure of the filters is shown by Calendar and a failure of the
 * payload by Days, each with its own retry.
 */
import { useEffect, useLayoutEffect } from 'react';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { useRouteAccess } from '#src/accounts/access/PermissionsContext.tsx';
import { calendarPayloadStore } from '#src/calendar/data/calendarPayloadStore.ts';
import { retryCalendar } from '#src/calendar/data/loadCalendar.ts';
import { startCalendar } from '#src/calendar/data/startCalendar.ts';
import { DirtyDrawerGuard } from '#src/calendar/drag/DirtyDrawerGuard.tsx';
import { useCloseDrawerWhileDragging, useDragEngine } from '#src/calendar/drag/useDragEngine.ts';
import { withCalendarState } from '#src/calendar/legacy/withCalendarState.tsx';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import { leaveRescheduling } from '#src/calendar/picking/calendarTask.ts';
import { TaskBar } from '#src/calendar/picking/TaskBar.tsx';
import { QuickActions } from '#src/calendar/quick-actions/QuickActions.tsx';
import { isCalendarOpen } from '#src/calendar/rules/openCalendar.ts';
import { useAccessibleLocations } from '#src/calendar/state/calendarLocationsStore.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { startClock } from '#src/calendar/timeline/calendarClock.ts';
import { PhoneTips } from '#src/calendar/tips/PhoneTips.tsx';
import { CalendarToolbar } from '#src/calendar/toolbar/CalendarToolbar.tsx';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useAppointmentStatusLabels } from '#src/settings/shared/statusLabels.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { BlockedTimesRefresh } from './BlockedTimesRefresh.tsx';
import { CalendarErrorPlaceholder } from './CalendarErrorPlaceholder.tsx';
import { CalendarRouteElement } from './CalendarRouteElement.tsx';
import { CalendarSkeleton } from './CalendarSkeleton.tsx';
import { CalendarViewSwitch } from './CalendarViewSwitch.tsx';
import { ClockedInKeepers } from './ClockedInKeepers.tsx';
import { DelayedSpinnerOverlay } from './DelayedSpinnerOverlay.tsx';
import { LinkedBooking } from './LinkedBooking.tsx';
import { NoLocationPlaceholder } from './NoLocationPlaceholder.tsx';
import { OutOfDateNotice } from './OutOfDateNotice.tsx';
import { PhoneCalendarExtra } from './PhoneCalendarExtra.tsx';
import { useBookingPrefetchWindow } from './useBookingPrefetchWindow.ts';
import { useNextMorning } from './useNextMorning.ts';
import { useRefreshForDrawers } from './useRefreshForDrawers.ts';
import { useToolbarScrollsAlong } from './useToolbarScrollsAlong.ts';
import { useVisibilityFiltersReady } from './useVisibilityFiltersReady.ts';

/**
 * In a window at most 20rem high the page itself scrolls, and the days take a fixed height instead
 * of shrinking to what the toolbar leaves over.
 */
const LOW = '@media (max-height: 20rem)';
const page = css({
  flex: '1',
  display: 'flex',
  flexDirection: 'column',
  minHeight: '0',
  [LOW]: { overflowY: 'auto' },
});
/**
 * A minHeight of 0 lets this flex item become smaller than its content, so that views can scroll
 * inside it. The relative position makes it the frame in which the notice and the spinner overlay
 * are placed.
 */
const days = css({
  position: 'relative',
  flex: '1',
  display: 'flex',
  minHeight: '0',
  [LOW]: { flex: 'none', height: 'fullHeight' },
});

/**
 * The check sits in a parent, so the hooks in Calendar, which start the loading, run only if the
 * gate renders its children.
 */
export default function CalendarPage() {
  return (
    <PermissionGate {...useRouteAccess('CALENDAR')} withPlaceholder>
      <Calendar />
    </PermissionGate>
  );
}

const Calendar = withCalendarState(function Calendar() {
  const state = useCalendarState();
  const filters = useVisibilityFiltersReady();
  const hasLocation = useAccessibleLocations().length > 0;
  const isPhone = useIsMobile();
  const scrollAlong = useToolbarScrollsAlong();
  useBookingPrefetchWindow();
  // The function is itself the effect: it runs at mount, and a function it returns runs at
  // unmount.
  useEffect(startClock, []);
  useNextMorning();
  useRefreshForDrawers();
  useDragEngine({ onSaved: leaveRescheduling });
  useCloseDrawerWhileDragging();
  // A layout effect, so that days loaded in advance are there when the page first appears.
  useLayoutEffect(() => (filters.isReady ? state.initListener() : undefined), [filters.isReady, state]);
  // React runs the layout effects of a component in the order they are written, so the listener is
  // set up before startCalendar is called. Both depend on isReady; if it turns false again, their
  // cleanups run.
  useLayoutEffect(() => (filters.isReady ? startCalendar() : undefined), [filters.isReady]);

  // This return must stay below the hooks, whose order may not change between renders. The effects
  // above therefore run without a location too.
  if (!hasLocation) return <NoLocationPlaceholder />;
  return (
    <div className={page} onScrollCapture={scrollAlong}>
      <DirtyDrawerGuard />
      <BlockedTimesRefresh />
      <TaskBar />
      <CalendarToolbar />
      {isPhone && <PhoneCalendarExtra />}
      {/* When somebody picks a time, they choose the day themselves. */}
      <CalendarRouteElement
        drawerPath="/drawer/appointments/"
        exceptPath={CALENDAR_PATHS.PICK_FROM_CALENDAR}
        element={<LinkedBooking />}
      />
      <QuickActions />
      {filters.isError ? <CalendarErrorPlaceholder onRetry={filters.retry} /> : <Days />}
    </div>
  );
});

/** Boxes show the business's own statuses. They are loaded once the first bookings have been drawn. */
function StatusLabels() {
  // Days renders this component only past the skeleton, and that is what delays the loading. Since
  // it draws nothing, an update from the hook doesn't redraw the page.
  useAppointmentStatusLabels({ silent: true });
  return null;
}

/**
 * The order of the checks decides what is seen. An error replaces the days even if a payload was
 * fetched earlier. The skeleton stands until the first payload is there and the params count as
 * open. Later fetches keep the days in place and only lay the spinner over them.
 */
function Days() {
  const { initialPayloadFetched, fetchingData, error } = calendarPayloadStore();
  const isOpen = useCalendar('params', isCalendarOpen);
  if (error) return <CalendarErrorPlaceholder error={error} onRetry={retryCalendar} />;
  if (!initialPayloadFetched || !isOpen) return <CalendarSkeleton />;
  return (
    <div className={days}>
      <CalendarViewSwitch />
      <ClockedInKeepers />
      <StatusLabels />
      <OutOfDateNotice />
      {fetchingData && <DelayedSpinnerOverlay />}
      <PhoneTips />
      <CutUnknownWords except={[CALENDAR_PATHS.PICK_FROM_CALENDAR]} />
    </div>
  );
}
