import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { bookedHereStore } from '#src/appointments/shared/bookedHereStore.ts';
import { calendarPayloadStore } from '#src/calendar/data/calendarPayloadStore.ts';
import { findBooking } from '#src/calendar/rules/findNextBooking.ts';
import { getFirstScrollTop, getNowScrollTop } from '#src/calendar/rules/getFirstScrollTop.ts';
import { intervalsWidth } from '#src/calendar/rules/gridGeometry.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { TimelinePage, TimeRange } from '#src/calendar/state/Timeline.ts';
import { useCalendar, useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { calendarClock } from './calendarClock.ts';
import { getColumnWidth, getCoveredWidth, HEADS_HEIGHT } from './columnSizes.ts';
import { useDayInView } from './useDayInView.ts';
import { useScrollToBlockedTime } from './useScrollToBlockedTime.ts';
import { useScrollToBookingGroup } from './useScrollToBookingGroup.ts';
import { useVisiblePart } from './useVisiblePart.ts';

const MARGIN = 8;
/** The height at the bottom that the message about a save covers. */
const MESSAGE_HEIGHT = 80;

/** A stretch of time in a column, from 0. */
export interface GridRange {
  column: number;
  event: TimeRange;
}

/** How far to scroll from the current position to show the whole range. */
function scrollFor(position: number, size: number, start: number, end: number): number {
  if (start - MARGIN < position) return Math.max(start - MARGIN, 0);
  return Math.max(position, end + MARGIN - size);
}

/** The scroll position of the grid, and the functions that change it. */
export function useTimelineScroll(
  scrollingRef: RefObject<HTMLElement | null>,
  timelines: TimelinePage,
  scale: number,
) {
  const state = useCalendarState();
  const [firstScrollTop] = useState(() => getFirstScrollTop(timelines, calendarClock.getState(), scale));
  const { part, look } = useVisiblePart(scrollingRef, firstScrollTop);
  useDayInView(
    scrollingRef,
    timelines.map(({ date }) => date),
  );

  useEffect(() => {
    const scrollToToday = () =>
      scrollingRef.current?.scrollTo({
        top: getNowScrollTop(calendarClock.getState().nowSeconds, scale),
        behavior: 'smooth',
      });
    state.setSizes({ scrollToToday });
    return () => state.setSizes({ scrollToToday: () => {} });
  }, [state, scrollingRef, scale]);

  // When the height of the rows changes, the same time of day stays at the top.
  const lastScale = useRef(scale);
  // The last position is remembered here, because the browser changes it as soon as the day gets shorter.
  const lastTop = useRef(firstScrollTop);
  useLayoutEffect(() => {
    const scroller = scrollingRef.current!;
    // A day that nearly fits can't be scrolled that far, so the remembered time counts until somebody scrolls.
    let nearest: number | undefined;
    if (lastScale.current !== scale) {
      lastTop.current *= scale / lastScale.current;
      scroller.scrollTop = lastTop.current;
      nearest = scroller.scrollTop;
    }
    lastScale.current = scale;
    function remember() {
      if (scroller.scrollTop === nearest) return;
      nearest = undefined;
      lastTop.current = scroller.scrollTop;
    }
    scroller.addEventListener('scroll', remember, { passive: true });
    return () => scroller.removeEventListener('scroll', remember);
  }, [scrollingRef, scale]);

  /** The first visible column and time. */
  function findCorner() {
    const { scrollTop, scrollLeft, clientWidth } = scrollingRef.current!;
    const column = Math.floor(Math.abs(scrollLeft) / getColumnWidth(clientWidth, timelines.length));
    return { column, seconds: scrollTop / scale };
  }

  /** Scrolls to the event's times, since its box may not be rendered yet. */
  function scrollTo({ column, event }: GridRange, behavior: ScrollBehavior, coveredHeight = 0) {
    const scroller = scrollingRef.current!;
    const { scrollTop, scrollLeft, clientHeight, clientWidth } = scroller;
    const columnWidth = getColumnWidth(clientWidth, timelines.length);
    const left = scrollFor(
      Math.abs(scrollLeft),
      clientWidth - intervalsWidth - getCoveredWidth(),
      column * columnWidth,
      (column + 1) * columnWidth,
    );
    scroller.scrollTo({
      top: scrollFor(
        scrollTop,
        clientHeight - HEADS_HEIGHT - coveredHeight,
        event.startSeconds * scale,
        event.endSeconds * scale,
      ),
      left: getComputedStyle(scroller).direction === 'rtl' ? -left : left,
      behavior,
    });
  }

  /** Scrolls a booking into view. Its box is rendered when this returns. */
  function reveal(range: GridRange) {
    scrollTo(range, 'instant');
    flushSync(look);
  }

  // Scrolls the booking in a drawer out from under it, and one that a drawer has just made into view.
  const bookedId = bookedHereStore(({ bookingId }) => bookingId);
  const selectedId = useCalendar('selection', ({ selectedBookingId }) => selectedBookingId) ?? bookedId;
  const selected = selectedId ? findBooking(timelines, selectedId) : undefined;
  const showSelected = useEffectEvent(() => {
    if (!selected) return;
    const isNew = selected.event.id === bookedId;
    scrollTo(selected, 'smooth', isNew ? MESSAGE_HEIGHT : 0);
    if (isNew) bookedHereStore.setState({ bookingId: null });
  });
  useEffect(() => {
    showSelected();
  }, [selected?.event.id]);

  const groupId = useCalendar('selection', ({ selectedAppointmentGroupId }) => selectedAppointmentGroupId);
  const isInGroup = (event: CalendarEvent) =>
    event.type === 'booking' && event.record.details.appointmentGroupId === groupId;
  const leftBefore = useRef(0);
  const columns = {
    scrollableContainer: () => scrollingRef.current,
    offsetCalendar(xValue: number) {
      const scroller = scrollingRef.current!;
      leftBefore.current = scroller.scrollLeft;
      scroller.scrollLeft += getComputedStyle(scroller).direction === 'rtl' ? -xValue : xValue;
    },
    undoOffsetCalendar() {
      // A drag closes the drawer, but the columns must not move under the dragged box.
      if (!state.drag.getState().draggingEvent) scrollingRef.current?.scrollTo({ left: leftBefore.current });
    },
  };
  useScrollToBookingGroup({
    ...columns,
    bookingIdsInGroup: groupId
      ? timelines.flatMap(({ events }) => events.filter(isInGroup).map(({ id }) => id))
      : [],
    isCalendarFetchingData: calendarPayloadStore(({ fetchingData }) => groupId !== null && fetchingData),
  });
  const blockedTimeId = useCalendar('selection', ({ selectedBlockedTimeId }) => selectedBlockedTimeId);
  useScrollToBlockedTime({
    ...columns,
    blockedTimeId,
    isCalendarFetchingData: calendarPayloadStore(
      ({ fetchingData }) => blockedTimeId !== null && fetchingData,
    ),
  });

  return { part, look, findCorner, reveal };
}
