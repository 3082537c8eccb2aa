/*
 * Draws one cell of the collapsed view and decides what a press on it does. The events are
 * narrowed to those that can be listed, then filtered and sorted, and finally cut to the number
 * that fits; the remainder is reported as counts. A press opens the day directly or, when there
 * are quick actions for the slot, a menu that also offers the day.
 */
import { memo, type MouseEvent } from 'react';
import { formatDate } from '#src/core/dates/formatDate.ts';
import { CalendarViewDayIcon } from '#src/design-icons/CalendarViewDayIcon.tsx';
import { cx } from '#src/design-system/foundations/css.ts';
import { nextSlotOn } from '#src/calendar/add/slotToAdd.ts';
import { openQuickActions, toQuickActions } from '#src/calendar/quick-actions/quickActionsStore.ts';
import { getHiddenEventCounts, maxDisplayedEvents } from '#src/calendar/rules/cellEvents.ts';
import { slotQuickActions } from '#src/calendar/shared/calendarOffers.ts';
import { gridDragStateStore } from '#src/calendar/state/gridStores.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { useCalendarState } from '#src/calendar/state/useCalendar.ts';
import { __ } from '#src/calendar/texts.ts';
import { hoursLabel } from '#src/calendar/timeline/hoursLabel.ts';
import { drawLine, isListed, LeftOut, matchingEvents } from './cellParts.tsx';
import { highlightedCellStore } from './highlightedCellStore.ts';
import { openDay } from '#src/calendar/timeline/navigateCalendar.ts';

interface CollapsedCellProps {
  timeline: Timeline;
  /**
   * The position among all rows, including those not drawn, so that it matches the index of the
   * row's head.
   */
  rowIndex: number;
  columnIndex: number;
  height: number;
  isClosed: boolean;
  shouldShowQuickActionsOnCalendar: boolean;
}

/** One person or resource on one day, with as many events as fit. */
export const CollapsedCell = memo(function CollapsedCell({
  timeline,
  rowIndex,
  columnIndex,
  height,
  isClosed,
  shouldShowQuickActionsOnCalendar,
}: CollapsedCellProps) {
  const state = useCalendarState();
  // Other types are dropped before anything is counted, so they add neither to the limit nor to
  // the number left out.
  const events = timeline.events.filter(isListed);
  const matching = matchingEvents(events);
  const limit = maxDisplayedEvents({ fetchedEventsCount: events.length, height });
  // All events of the cell are at hand, so the total and the fetched count are the same. With 5
  // events of which 3 match, filters count as applied; filters that hide nothing in this cell
  // count as not applied.
  const leftOut = getHiddenEventCounts({
    areAnyFiltersApplied: matching.length < events.length,
    countOfAllEvents: events.length,
    countOfFetchedEvents: events.length,
    countOfEventsMatchingFilters: matching.length,
    maxNumberOfDisplayedEvents: limit,
  });
  // Being off changes the look only. The cell can still be pressed, and the reason is written out
  // only when there are no events.
  const isOff = isClosed || timeline.highlights.length === 0;
  const title = __('%{person}, %{day}', {
    person: timeline.name,
    day: formatDate(timeline.date, { format: 'weekday-short-day' }),
  });
  const showDay = () => openDay(state, timeline.date);

  function press({ currentTarget }: MouseEvent) {
    // A click that arrives while something is being dragged must not open a menu or leave the
    // view.
    if (gridDragStateStore.getState().isDragging) return;
    // The slot is worked out at the press, not while drawing, so the offers are for the slot that
    // is next at that moment.
    const slot = nextSlotOn(timeline.date, timeline);
    const offered = shouldShowQuickActionsOnCalendar ? toQuickActions(slotQuickActions.for(slot), slot) : [];
    // With quick actions switched off, or none on offer, a menu would hold nothing but the day, so
    // the day opens at once.
    if (!offered.length) return showDay();
    const day = { id: 'quick-open-day', label: __('View day'), icon: CalendarViewDayIcon, run: showDay };
    openQuickActions({ title, actions: [day, ...offered] }, currentTarget.getBoundingClientRect());
  }

  return (
    <div
      className={cx('overview-cell', isOff && '--off')}
      onPointerEnter={() => highlightedCellStore.setHighlightedCell({ row: rowIndex, column: columnIndex })}
    >
      <button type="button" className="overview-cell__area" aria-label={title} onClick={press} />
      {matching.slice(0, limit).map(drawLine)}
      <LeftOut {...leftOut} onOpenDay={showDay} />
      {isOff && events.length === 0 && (
        <span className="overview-cell__reason">{hoursLabel(timeline, isClosed)}</span>
      )}
    </div>
  );
});
