import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';

/** The height of a line with the gap below it. The last line needs no gap. */
const LINE = 28;
const GAP = 4;
const KEPT_FREE = 12;
const DAY_LABEL = 26;

export const COLLAPSED_CELL_HEIGHT = 160;

const linesIn = (height: number) => Math.max(Math.floor((height - KEPT_FREE + GAP) / LINE), 0);

/** How many events a cell of the collapsed view lists. If they don't all fit, one line is kept for "more". */
export function maxDisplayedEvents({
  fetchedEventsCount,
  topReservedSpace = 0,
  height = COLLAPSED_CELL_HEIGHT,
}: {
  fetchedEventsCount: number;
  topReservedSpace?: number;
  height?: number;
}): number {
  const capacity = linesIn(height - topReservedSpace);
  return fetchedEventsCount > capacity ? Math.max(capacity - 1, 0) : fetchedEventsCount;
}

export const maxMonthCellEvents = (cellHeight: number) => linesIn(cellHeight - DAY_LABEL);

interface Counts {
  areAnyFiltersApplied: boolean;
  /** 0 when the server hasn't said. */
  countOfAllEvents: number;
  countOfFetchedEvents: number;
  countOfEventsMatchingFilters: number;
  maxNumberOfDisplayedEvents: number;
}

/** How many events a cell leaves out: for lack of room, and because of the filters. */
export function getHiddenEventCounts({
  areAnyFiltersApplied,
  countOfAllEvents: all,
  countOfFetchedEvents: fetched,
  countOfEventsMatchingFilters: matching,
  maxNumberOfDisplayedEvents: limit,
}: Counts) {
  return areAnyFiltersApplied
    ? { hiddenEventsCount: Math.max(matching - limit, 0), filteredEventsCount: (all || fetched) - matching }
    : { hiddenEventsCount: Math.max((all || matching) - limit, 0), filteredEventsCount: 0 };
}

type Ordered = Pick<CalendarEvent, 'id' | 'startEpoch' | 'endEpoch'>;

/** Earlier events first, then shorter ones, then newer ones. */
export const compareCalendarEvents = (a: Ordered, b: Ordered) =>
  a.startEpoch - b.startEpoch || a.endEpoch - b.endEpoch || Number(b.id) - Number(a.id) || 1;
