/*
 * Assembles the grid of days by the hour. The store supplies three pages of columns, and the slot
 * length gives the pixel scale; both go to the hooks for scrolling, swiping, keyboard, dragging
 * and pointer, whose handlers all land on one scrolling section. The scroll hook runs first
 * because the swipe and keyboard hooks use its functions. The current page is drawn once the
 * visible part is known, and a neighbour only while a swipe pulls it. Hover, handle and drag
 * layers lie in the same track as the pages and use the current page's columns.
 */
import { type CSSProperties, useId, useMemo, useRef, useState } from 'react';
import { HoveredBooking } from '#src/calendar/booking-popover/HoveredBooking.tsx';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { DragLayer } from '#src/calendar/drag/DragLayer.tsx';
import { DropQuestions } from '#src/calendar/drag/DropQuestions.tsx';
import { HoveredHandle } from '#src/calendar/drag/HoveredHandle.tsx';
import { useDragGestures } from '#src/calendar/drag/useDragGestures.ts';
import { useKeyboardDrag } from '#src/calendar/drag/useKeyboardDrag.ts';
import { EventMarks } from '#src/calendar/event-box/EventMarks.tsx';
import { gridTaskStore } from '#src/calendar/picking/gridTaskStore.ts';
import { DAY_SECONDS } from '#src/calendar/rules/daySeconds.ts';
import { filterCrossLocationIndicators } from '#src/calendar/rules/filterCrossLocationIndicators.ts';
import { gridScale } from '#src/calendar/rules/gridGeometry.ts';
import { useCalendar } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { calendarClock } from './calendarClock.ts';
import { GridIntervals } from './GridIntervals.tsx';
import { TimeColumn } from './TimeColumn.tsx';
import './timeline.css';
import { TimelineArrows } from './TimelineArrows.tsx';
import { TimelineHover } from './TimelineHover.tsx';
import { useMovingNow } from './TimelineNowLabel.tsx';
import { TimelinePage } from './TimelinePage.tsx';
import { useGridKeyboard } from './useGridKeyboard.ts';
import { useGridPointer } from './useGridPointer.ts';
import { useIsCovered } from './useIsCovered.ts';
import { useSwipe } from './useSwipe.ts';
import { useTimelineScroll } from './useTimelineScroll.ts';

/** The side that a day slides in from: later days come from the end. */
function useArrival(date: string): 'from-start' | 'from-end' | undefined {
  // Keeps the date last seen together with the side it came from, so that later renders on the
  // same date give the same answer. The side stays undefined until the date first changes.
  const [last, setLast] = useState({ date, arrival: undefined as 'from-start' | 'from-end' | undefined });
  if (last.date === date) return last.arrival;
  const arrival = date > last.date ? 'from-end' : 'from-start';
  // Setting state during rendering makes React run the component again before its children. The
  // second pass finds equal dates and returns early, which is what ends the loop.
  setLast({ date, arrival });
  return arrival;
}

/** Days as columns of hours: the current page, and beside it the one that a swipe pulls in. */
export function TimelineView() {
  const scrollingRef = useRef<HTMLElement>(null);
  const keysId = useId();
  const trackRef = useRef<HTMLDivElement>(null);
  const allPages = calendarTimelinesStore((store) => store.calendarExtendedTimelines);
  const areOthersShown = useFlag('DOLWEN_SHOW_CROSS_LOCATION_BOOKINGS_SETTINGS');
  // Memoised so that the pages keep their identity while the store and the flag are unchanged.
  // TimelinePage is wrapped in memo, and new arrays on each render would defeat that.
  const [previous, timelines, next] = useMemo(
    () => filterCrossLocationIndicators(allPages, areOthersShown),
    [allPages, areOthersShown],
  );
  const timelineInterval = useCalendar('sizes', (sizes) => sizes.timelineInterval);
  /** Pixels for each second of the day. */
  const scale = gridScale(timelineInterval);

  const { part, look, findCorner, reveal } = useTimelineScroll(scrollingRef, timelines, scale);
  const pulled = useSwipe(scrollingRef, trackRef, timelines.length, look);
  const {
    gridProps: keyboard,
    focusBooking,
    focusGrid,
  } = useGridKeyboard({
    timelines,
    timelineInterval,
    findCorner,
    reveal,
  });
  const keyboardDrag = useKeyboardDrag({
    timelines,
    reveal,
    focusBooking,
    // The element is read when the function is called, since the ref is still null during the
    // first render.
    focusGrid: () => scrollingRef.current && focusGrid(scrollingRef.current),
  });
  const gestures = useDragGestures(timelines, scale);
  const pointer = useGridPointer({ timelines, timelineInterval, scale });
  const isCovered = useIsCovered();
  // Selecting a boolean instead of the task means this selector causes a render only when picking
  // starts or stops, not when one task replaces another.
  const isPickingTime = gridTaskStore(({ slotTask }) => slotTask !== undefined);
  // Gives the starting value of the now variable; later minutes are written straight to the
  // section through the ref. At 0.02 pixels a second, 09:30 is 34200 seconds and so 684px.
  const now = useMovingNow(scrollingRef, scale);
  const date = useCalendar('params', ({ calendarDate = '' }) => calendarDate);
  const arrival = useArrival(date);
  const today = calendarClock((clock) => clock.today);
  const isToday = timelines.some((timeline) => timeline.date === today);

  // An empty page still counts as one column, which matches the single grid track that
  // TimelinePage lays out for it.
  const sizes = {
    ...now,
    '--day-height': `${DAY_SECONDS * scale}px`,
    '--columns': timelines.length || 1,
  };
  const pages = { previous, current: timelines, next };
  const draw = (place: keyof typeof pages) => {
    // TimelinePage computes its times and columns from the visible part at once, so nothing can be
    // drawn before there is one.
    if (!part) return null;
    const page = pages[place];
    // Keyed by the first column's date and not by place, so a neighbour that becomes the current
    // page stays mounted, along with the arrival side it stored. An empty page has no date and
    // falls back to its place.
    const key = page[0]?.date ?? `empty-${place}`;
    return (
      <TimelinePage key={key} timelines={page} part={part} scale={scale} place={place} arrival={arrival} />
    );
  };
  // In the section's spreads, a later set of props replaces an earlier prop of the same name, so
  // their order matters if two hooks return the same handler.
  return (
    <>
      <section
        ref={scrollingRef}
        aria-label={__('Bookings')}
        aria-describedby={keysId}
        className={cx('timeline-view', isCovered && '--covered', isPickingTime && '--picking')}
        style={sizes as CSSProperties}
        {...keyboard}
        {...keyboardDrag}
        {...pointer}
        {...gestures}
      >
        <EventMarks />
        <TimeColumn scale={scale} isToday={isToday} />
        <div className="timeline-body">
          <GridIntervals timelineInterval={timelineInterval} scale={scale} />
          <div ref={trackRef} className="timeline-track">
            {pulled === 'previous' && draw('previous')}
            {draw('current')}
            {pulled === 'next' && draw('next')}
            <TimelineHover timelines={timelines} timelineInterval={timelineInterval} scale={scale} />
            <HoveredHandle timelines={timelines} timelineInterval={timelineInterval} scale={scale} />
            <DragLayer timelines={timelines} timelineInterval={timelineInterval} scale={scale} />
          </div>
        </div>
      </section>
      <p hidden id={keysId}>
        {__(
          'Use the arrow keys to move between appointments, or hold Shift to move between open times. Press Enter to open an appointment, or Space to pick it up.',
        )}
      </p>
      <HoveredBooking />
      <DropQuestions />
      <TimelineArrows scrollingRef={scrollingRef} columnCount={timelines.length} />
    </>
  );
}
