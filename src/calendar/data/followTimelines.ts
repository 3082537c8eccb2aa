import { isSameShallow } from '#src/core/store/isSameShallow.ts';
import { calendarColumnToken } from '#src/calendar/rules/columnTokens.ts';
import { isCalendarOpen, type OpenCalendar } from '#src/calendar/rules/openCalendar.ts';
import { isAtWork, timelineHasContent } from '#src/calendar/rules/timelineContent.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import type { BookableAsset, CalendarPageParams, CalendarState } from '#src/calendar/state/CalendarState.ts';
import type { TimelinePage } from '#src/calendar/state/Timeline.ts';
import { BOOKABLE_ASSET_TYPE, CALENDAR_VIEW, NOBODY } from '#src/calendar/wire.ts';
import { calendarBookingsStore } from './calendarBookingsStore.ts';
import { calendarTimelinesStore, type TimelinePages } from './calendarTimelinesStore.ts';
import { createRepeatFinder, createTimelineMaker, getPageDates } from './timelines.ts';
import { workingDaysStore } from './workingDaysStore.ts';

const NO_HOURS = { shifts: [], events: [] };

/** Team members chosen through "working" have a column only while they work; all others always have one. */
const isAlwaysThere = ({ type, id }: BookableAsset, { calendarBookableAssets }: CalendarPageParams) =>
  type === BOOKABLE_ASSET_TYPE.RESOURCE ||
  calendarBookableAssets.some(
    (asset) => asset.type === type && (asset.id === id || (asset.id === 'all' && id !== NOBODY)),
  );

/** Several days keep everybody who is there on one of them, with their days off. */
function withoutAbsent(page: TimelinePage, shown: OpenCalendar): TimelinePage {
  if (shown.calendarView === CALENDAR_VIEW.DAY) return page;
  const present = page.filter((timeline) => isAlwaysThere(timeline, shown) || isAtWork(timeline));
  const tokens = new Set(present.map(calendarColumnToken));
  return page.filter((timeline) => tokens.has(calendarColumnToken(timeline)));
}

/**
 * Keeps the timelines of the three pages up to date with the state and the loaded data. Returns the function that stops
 * this. Pages, timelines and events that haven't changed stay the same objects.
 */
export function followTimelines({ params }: Pick<CalendarState, 'params'>): () => void {
  const maker = createTimelineMaker();
  // Until a day's hours are loaded, it uses the columns of the previous one, so that the heads don't flicker.
  let lastColumns = { locationId: '', keys: new Set<string>() };

  function makeDay(date: string, shown: OpenCalendar): TimelinePage {
    const locationId = shown.calendarLocationId;
    const days = shown.columns.map((column) => ({ locationId, date, bookableAsset: column }));
    const areHoursKnown = days.every((day) => workingDaysStore.get(day)) || workingDaysStore.getState().error;
    const isThere = areHoursKnown
      ? timelineHasContent
      : (column: BookableAsset) =>
          lastColumns.locationId === locationId && lastColumns.keys.has(calendarColumnToken(column));
    // Only a room can show a booking that another column shows too.
    const hasRooms = shown.columns.some(({ type }) => type === BOOKABLE_ASSET_TYPE.RESOURCE);
    const findRepeated = hasRooms ? createRepeatFinder() : undefined;
    const timelines = days
      .map((day, index) =>
        maker.make({
          column: shown.columns[index]!,
          date,
          bookings: calendarBookingsStore.get(day),
          hours: shown.columns[index]!.isFormer ? NO_HOURS : workingDaysStore.get(day),
          repeated: findRepeated?.(calendarBookingsStore.get(day)),
        }),
      )
      .filter((timeline) => {
        if (shown.calendarView !== CALENDAR_VIEW.DAY) return true;
        if (timeline.isFormer) return timeline.events.some(({ type }) => type === 'booking');
        return isAlwaysThere(timeline, shown) || isThere(timeline);
      });
    if (areHoursKnown && date === shown.calendarDate)
      lastColumns = { locationId, keys: new Set(timelines.map(calendarColumnToken)) };
    return timelines;
  }

  function makePages(): readonly TimelinePage[] {
    const shown = params.getState();
    if (!isCalendarOpen(shown) || shown.calendarView === CALENDAR_VIEW.MONTH) return [[], [], []];
    const dates = getPageDates(shown, calendarSettingsStore.getState().weekStart);
    maker.keepDates(new Set(dates.flat()));
    return dates.map((page) =>
      withoutAbsent(
        page.flatMap((date) => makeDay(date, shown)),
        shown,
      ),
    );
  }

  function follow() {
    const known = calendarTimelinesStore.getState().calendarExtendedTimelines;
    // A page that has moved to the side keeps its object as well.
    const kept = makePages().map((page) => known.find((old) => isSameShallow(old, page)) ?? page);
    if (isSameShallow(known, kept)) return;
    calendarTimelinesStore.setState({ calendarExtendedTimelines: kept as unknown as TimelinePages });
  }

  follow();
  const stops = [
    params.subscribe(follow),
    ...[calendarBookingsStore, workingDaysStore].map((store) =>
      store.subscribe(({ entries }: { entries: unknown }, before: { entries: unknown }) => {
        if (entries !== before.entries) follow();
      }),
    ),
  ];
  return () => stops.forEach((stop) => stop());
}
