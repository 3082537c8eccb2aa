import { useEffect, useEffectEvent } from 'react';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { getShownTimelines } from '#src/calendar/data/calendarTimelinesStore.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { findBooking } from '#src/calendar/rules/findNextBooking.ts';
import { intervalsWidth } from '#src/calendar/rules/gridGeometry.ts';
import { getColumnWidth, getCoveredWidth, HEADS_HEIGHT } from './columnSizes.ts';

const MARGIN = 24;

interface PlacedEvent {
  column: number;
  event: { startSeconds: number };
}

/** How far the columns have to scroll to come out from under the drawer, and where the first booking begins. */
function findPlace(bookings: readonly PlacedEvent[], grid: HTMLElement) {
  const timelines = getShownTimelines();
  if (!bookings.length) return undefined;
  const columns = bookings.map(({ column }) => column);
  const width = getColumnWidth(grid.clientWidth, timelines.length);
  const left = Math.abs(grid.scrollLeft);
  const hidden =
    (Math.max(...columns) + 1) * width - (left + grid.clientWidth - intervalsWidth - getCoveredWidth());
  const start = Math.min(...bookings.map(({ event }) => event.startSeconds));
  return {
    // Where not all of them fit, the first one stays in view.
    xValue: Math.min(Math.max(hidden, 0), Math.min(...columns) * width - left),
    yValue: Math.max((start / DAY_SECONDS) * (grid.scrollHeight - HEADS_HEIGHT) - MARGIN, 0),
  };
}

export interface CalendarScroll {
  /** Scrolls the columns by that many pixels. */
  offsetCalendar: (xValue: number) => void;
  undoOffsetCalendar: () => void;
  isCalendarFetchingData: boolean;
  scrollableContainer: () => HTMLElement | null;
}

/** Scrolls to the bookings of the group in the drawer, and back when it closes. */
export function useScrollToBookingGroup({
  bookingIdsInGroup,
  ...calendar
}: CalendarScroll & { bookingIdsInGroup: readonly string[] }) {
  const find = () => bookingIdsInGroup.flatMap((id) => findBooking(getShownTimelines(), id) ?? []);
  useScrollToEvents(bookingIdsInGroup.join(), find, calendar);
}

/** Runs again when `group` names other events; an empty text means none. */
export function useScrollToEvents(
  group: string,
  find: () => readonly PlacedEvent[],
  { isCalendarFetchingData, ...calendar }: CalendarScroll,
  only?: 'sideways',
) {
  const isMobile = useIsMobile();
  const undo = useEffectEvent(() => calendar.undoOffsetCalendar());
  const show = useEffectEvent(() => {
    const grid = calendar.scrollableContainer();
    const place = grid && findPlace(find(), grid);
    if (!place) return false;
    calendar.offsetCalendar(place.xValue);
    if (!only) grid.scrollTo({ top: place.yValue, behavior: 'smooth' });
    return true;
  });

  useEffect(() => {
    if (isCalendarFetchingData || isMobile || !group) return undefined;
    let isApplied = false;
    // Waits until the drawer has made room.
    let frame = requestAnimationFrame(() => (frame = requestAnimationFrame(() => (isApplied = show()))));
    return () => {
      cancelAnimationFrame(frame);
      if (isApplied) undo();
    };
  }, [isCalendarFetchingData, isMobile, group]);
}
