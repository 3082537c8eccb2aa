/*
 * Tracks how far an element is scrolled and how high it is, and answers clicks, context menus and
 * pointer moves for all boxes inside it. The handlers ask findEvent which event a target belongs
 * to, so the boxes need none of their own. The hovered box is kept in gridPointerStore, outside
 * this hook, and is therefore cleared on leaving, on unmounting and when the box is gone. The
 * caller must attach scrollingRef on its first render, since the layout effect reads it only at
 * mount.
 */
import { type MouseEvent, type PointerEvent, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { APPOINTMENT_DRAWER_PATHS } from '#src/appointments/paths.ts';
import { findEvent } from '#src/calendar/event-box/findEvent.ts';
import { gridPointerStore } from '#src/calendar/event-box/gridPointerStore.ts';
import { gridTaskStore } from '#src/calendar/picking/gridTaskStore.ts';
import { offerForEvent } from '#src/calendar/quick-actions/offerForEvent.ts';
import { useShowQuickActions } from '#src/calendar/quick-actions/quickActionsStore.ts';
import { openBlockedTime } from '#src/calendar/shared/workingTimeDrawers.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { openDay } from '#src/calendar/timeline/navigateCalendar.ts';
import { useSwipe } from '#src/calendar/timeline/useSwipe.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { highlightedCellStore } from './highlightedCellStore.ts';

/**
 * Scroll positions are rounded down to a multiple of this: 500 becomes 480 and stays 480 until 640
 * is reached. Scrolling thus redraws once per step, not at every scroll event.
 */
const SCROLL_STEP = 160;
const nothing = () => {};

/** What the collapsed view and the month share: their size, the swipe, and one set of handlers for all their lines. */
export function useOverview(cells: readonly Pick<Timeline, 'events'>[], dayCount: number) {
  const state = useCalendarState();
  const scrollingRef = useRef<HTMLElement>(null);
  const trackRef = useRef<HTMLDivElement>(null);
  const showsQuickActions = useShowQuickActions();
  const [view, setView] = useState({ top: 0, height: 0 });
  useSwipe(scrollingRef, trackRef, dayCount, nothing);

  useLayoutEffect(() => {
    const scroller = scrollingRef.current!;
    function look() {
      const [top, height] = [
        Math.floor(scroller.scrollTop / SCROLL_STEP) * SCROLL_STEP,
        scroller.clientHeight,
      ];
      // Giving back the known object lets React skip the redraw when both values are the same.
      setView((known) => (known.top === top && known.height === height ? known : { top, height }));
    }
    // Measured in the layout effect, so the starting height of 0 is replaced before the browser
    // paints.
    look();
    const observer = new ResizeObserver(look);
    observer.observe(scroller);
    scroller.addEventListener('scroll', look, { passive: true });
    return () => {
      observer.disconnect();
      scroller.removeEventListener('scroll', look);
    };
  }, []);

  useEffect(() => {
    return () => gridPointerStore.setState({ hovered: undefined });
  }, []);
  // The page may change while the pointer rests on a box.
  useEffect(() => {
    // Without a dependency list this runs after each render. The strict comparison with false also
    // leaves the store alone when nothing is hovered.
    if (gridPointerStore.getState().hovered?.box.isConnected === false)
      gridPointerStore.setState({ hovered: undefined });
  });

  const handlers = {
    onClick(click: MouseEvent) {
      const found = findEvent(cells, click.target);
      // A click with a modifier key returns before preventDefault, so the browser can still open a
      // link in a new tab.
      if (!found || click.ctrlKey || click.metaKey || click.shiftKey || click.altKey) return;
      click.preventDefault();
      const { event } = found;
      // Read at the moment of the click, so no redraw is needed when a task starts. With a
      // slotTask, any event opens its day, even a booking. With only pickBooking, a booking is
      // handed over and a blocked time opens its day. With neither, bookings and blocked times
      // open themselves, and other types open the day.
      const { slotTask, pickBooking } = gridTaskStore.getState();
      // These views have no hours, so to pick a time the day is opened first.
      if (event.type === 'blocked-time' && !slotTask && !pickBooking) openBlockedTime(event);
      else if (event.type !== 'booking' || slotTask) openDay(state, event.dayKey);
      else if (pickBooking) pickBooking(event);
      else navigateTo(APPOINTMENT_DRAWER_PATHS.viewUrl(window.location, event.id));
    },
    onContextMenu(press: MouseEvent) {
      const found = showsQuickActions && findEvent(cells, press.target);
      if (found) offerForEvent(press, found.event, found.box);
    },
    onPointerOver({ pointerType, target }: PointerEvent) {
      const { hovered } = gridPointerStore.getState();
      // Touch also fires this event, but only a mouse hovers. Moves inside the hovered box skip
      // the search; elsewhere, finding no event clears the mark.
      if (pointerType === 'mouse' && !hovered?.box.contains(target as Node))
        gridPointerStore.setState({ hovered: findEvent(cells, target) });
    },
    onPointerLeave() {
      gridPointerStore.setState({ hovered: undefined });
      // An empty cell is applied after a short wait, and entering another cell in that time
      // cancels it.
      highlightedCellStore.setHighlightedCell({});
    },
  };
  return { scrollingRef, trackRef, view, handlers };
}
