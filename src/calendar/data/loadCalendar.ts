import { addDays } from '#src/calendar/rules/calendarDays.ts';
import {
  haveCalendarParamsChanged,
  isCalendarOpen,
  type OpenCalendar,
} from '#src/calendar/rules/openCalendar.ts';
import { calendarSettingsStore } from '#src/calendar/state/calendarSettingsStore.ts';
import type { CalendarState } from '#src/calendar/state/CalendarState.ts';
import { visibilityFiltersStore } from '#src/calendar/state/visibilityFiltersStore.ts';
import { CALENDAR_VIEW } from '#src/calendar/wire.ts';
import { menuChanges } from '#src/catalog/shared/menuChanges.ts';
import { resourceRequestCache } from '#src/catalog/shared/resourceRequestCache.ts';
import { loadResources, resourcesDataStore } from '#src/catalog/shared/resourcesDataStore.ts';
import { whenIdle } from '#src/core/browser/timers.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { appointmentStatusLabelListStore } from '#src/settings/shared/statusLabels.ts';
import { bookingPrefetchWindowStore } from './bookingPrefetchWindowStore.ts';
import { calendarBookingsStore } from './calendarBookingsStore.ts';
import { calendarPayloadStore } from './calendarPayloadStore.ts';
import { calendarProviderSettingsStore } from './calendarProviderSettingsStore.ts';
import { closedDatesStore } from './closedDatesStore.ts';
import type { ColumnDays } from './columnDayStore.ts';
import { asOneColumn, monthBookingsStore } from './monthBookingsStore.ts';
import { getPageDates } from './timelines.ts';
import { workingDaysStore } from './workingDaysStore.ts';

// The limit counts events, not days: a day of forty people weighs as much as a month of two.
const KEPT_EVENTS = 10_000;
const READ_AHEAD_EVENTS = 5000;

const ignore = () => {};
const countEvents = () =>
  [...calendarBookingsStore.getState().entries.values()].reduce((sum, { value }) => sum + value.length, 0);

export const readDays = (days: ColumnDays, options: { silent: boolean }) =>
  Promise.all([workingDaysStore.fetch(days, options), calendarBookingsStore.fetch(days, options)]);

/** The closed days round a date, fetched by whole months so that going from day to day needs no new request. */
async function loadClosedDates(locationId: string, date: string) {
  await whenIdle();
  const firstOfMonth = `${date.slice(0, 8)}01`;
  const range = { dateFrom: addDays(firstOfMonth, -7), dateTo: addDays(firstOfMonth, 42) };
  await closedDatesStore.fetch({ locationId, ...range }).catch(ignore);
}

/** Reads the days beside those on the screen while the browser has nothing else to do, the nearest first. */
async function readAhead(
  columns: Omit<ColumnDays, 'dates'>,
  [before, shown, after]: readonly [string[], string[], string[]],
  isWanted: () => boolean,
) {
  for (const dates of [after, before]) {
    await whenIdle();
    if (!isWanted()) return;
    await readDays({ ...columns, dates }, { silent: true });
  }
  calendarBookingsStore.keepNear([...before, ...shown, ...after], KEPT_EVENTS, (events) => events.length);

  const reach = Math.floor((bookingPrefetchWindowStore.getState().bookingRangeWeeks * 7) / 2);
  const further = Array.from({ length: reach }, (_, index) => [
    addDays(after.at(-1)!, index + 1),
    addDays(before[0]!, -index - 1),
  ]).flat();
  for (const date of further) {
    await whenIdle();
    if (!isWanted() || countEvents() > READ_AHEAD_EVENTS) return;
    // Days this far from the screen may be a little out of date.
    const days = { ...columns, dates: [date] };
    if (!calendarBookingsStore.has(days)) await calendarBookingsStore.fetch(days, { silent: true });
  }
}

const stores = [workingDaysStore, calendarBookingsStore, monthBookingsStore];

type FetchOptions = { silent?: boolean; force?: boolean };
type ShownDays = ColumnDays & { isMonth: boolean };

/** The columns on the screen, and the days before it, on it and after it. */
function describeDays(shown: OpenCalendar) {
  const columns = { locationId: shown.calendarLocationId, columns: shown.columns };
  const pages = getPageDates(shown, calendarSettingsStore.getState().weekStart);
  const isMonth = shown.calendarView === CALENDAR_VIEW.MONTH;
  return { columns, pages, days: { ...columns, dates: pages[1], isMonth } };
}

async function fetchBookings({ isMonth, ...days }: ShownDays, options: FetchOptions) {
  if (!isMonth) return calendarBookingsStore.fetch(days, options);
  if (days.columns.length)
    await monthBookingsStore.fetch({ ...days, columns: [asOneColumn(days.columns)] }, options);
}

/** A month of several columns doesn't show working hours. */
async function fetchHours({ isMonth, ...days }: ShownDays, options: FetchOptions) {
  if (!isMonth || days.columns.length === 1) await workingDaysStore.fetch(days, options);
}

/**
 * Loads the days in advance, before the calendar is drawn. The calendar then sends the same requests and shares their
 * answers.
 */
export async function readShownDays(shown: OpenCalendar) {
  const { days } = describeDays(shown);
  await Promise.all([fetchHours(days, { silent: true }), fetchBookings(days, { silent: true })]);
}

/** Records whether the days on the screen could be loaded. */
async function watch(days: ShownDays, read: Promise<unknown>) {
  const note = (isOutOfDate: boolean) => days === shownDays && calendarPayloadStore.setState({ isOutOfDate });
  try {
    await read;
    note(false);
  } catch (error) {
    note(true);
    throw error;
  }
}

/** All settings that decide the colours and segments of a box. */
function readLook() {
  const { appointmentColorSource: source, ...settings } = calendarProviderSettingsStore.getState();
  const labels =
    source === 'STATUS' ? appointmentStatusLabelListStore.getState().appointmentStatusLabels : [];
  return [
    source,
    settings.displayProcessingTimeSegments,
    settings.highlightBlockedTimeSegments,
    ...labels.map(({ color }) => color),
  ].join();
}

let shownDays: ShownDays | undefined;
let loadAgain: (() => Promise<void>) | undefined;

/**
 * Refreshes the working hours on the screen. It never rejects: after a failure the old hours stay and `error` is
 * returned.
 */
export async function refetchScheduleAvailability(): Promise<{ error?: unknown }> {
  try {
    if (shownDays) await fetchHours(shownDays, { silent: true, force: true });
    return {};
  } catch (error) {
    return { error };
  }
}

/** Refreshes the bookings on the screen, with a spinner. */
export async function refetchCalendarEvents(): Promise<void> {
  if (shownDays) await fetchBookings(shownDays, { force: true });
}

/**
 * Refreshes the bookings without a spinner after a change made here. All days count as out of date, since the change
 * may affect any of them.
 */
export async function refreshBookings(): Promise<void> {
  calendarBookingsStore.invalidateCache();
  monthBookingsStore.invalidateCache();
  if (shownDays) await watch(shownDays, fetchBookings(shownDays, { silent: true, force: true }));
}

menuChanges.listen(() => void refreshBookings().catch(reportError));

/** For "Retry": loads whatever is missing on the screen. */
export const retryCalendar = async (): Promise<void> => loadAgain?.();

/** Loads what the calendar shows and keeps it up to date until `stop` is called; `refresh` loads it again. */
export function loadCalendar({ params }: Pick<CalendarState, 'params'>) {
  let turn = 0;

  function tellProgress() {
    const isMonth = params.getState().calendarView === CALENDAR_VIEW.MONTH;
    const hasHours = !isMonth || params.getState().columns?.length === 1;
    const states = [
      ...(hasHours ? [workingDaysStore] : []),
      isMonth ? monthBookingsStore : calendarBookingsStore,
    ].map((store) => store.getState());
    const isOpen = isCalendarOpen(params.getState());
    const failed = isOpen ? states.find(({ error }) => error) : resourcesDataStore.getState();
    calendarPayloadStore.setState({
      fetchingData: !isOpen || states.some(({ waiting }) => waiting > 0),
      error: failed?.error ?? null,
    });
  }

  async function load() {
    const current = ++turn;
    const shown = params.getState();
    if (!isCalendarOpen(shown)) return tellProgress();
    const { columns, pages, days } = describeDays(shown);
    const { isMonth } = days;
    shownDays = days;
    void loadClosedDates(columns.locationId, isMonth ? shown.calendarDate : pages[1][0]!);
    try {
      const reading = Promise.all([fetchHours(days, {}), fetchBookings(days, {})]);
      tellProgress();
      await watch(days, reading);
      if (current !== turn) return;
      calendarPayloadStore.setState({ initialPayloadFetched: true });
      // Lets the browser draw the bookings first.
      await whenIdle();
      await loadResources(columns.locationId);
      if (isMonth) monthBookingsStore.keepNear(days.dates, KEPT_EVENTS, (day) => day.calendarEvents.length);
      else await readAhead(columns, pages, () => current === turn);
    } catch (error) {
      reportError(error, {}, { area: 'calendar' });
    }
  }

  const invalidate = () => stores.forEach((store) => store.invalidateCache());
  function refresh() {
    invalidate();
    void load();
  }

  // Bookings don't wait long for the settings. Those drawn without them are loaded again.
  let look = readLook();
  function followLook() {
    const before = look;
    look = readLook();
    if (look !== before && countEvents() + monthBookingsStore.getState().entries.size > 0) refresh();
  }

  void load();
  loadAgain = () => {
    const { columns, calendarLocationId } = params.getState();
    return columns || !calendarLocationId ? load() : loadResources(calendarLocationId);
  };
  const stops = [
    params.subscribe((shown, before) => {
      if (haveCalendarParamsChanged(shown, before) || shown.columns !== before.columns) void load();
    }),
    visibilityFiltersStore.subscribe((state, before) => {
      if (state.visibilityFilters !== before.visibilityFilters) void load();
    }),
    calendarProviderSettingsStore.subscribe(followLook),
    resourceRequestCache.onInvalidate(refresh),
    appointmentStatusLabelListStore.subscribe(followLook),
    ...[...stores, resourcesDataStore].map((store) => store.subscribe(tellProgress)),
  ];

  return {
    refresh,
    stop() {
      turn += 1;
      shownDays = undefined;
      loadAgain = undefined;
      stops.forEach((stop) => stop());
      // Changes are no longer followed, so everything loaded counts as out of date.
      invalidate();
    },
  };
}
