/*
 * Gathers the state of several calendar stores into one store. A change in any of the sources runs
 * read again and merges its result, so this store is a derived copy: whatever is set on it
 * directly is overwritten by the next read. Its functions therefore pass their changes to the
 * stores that own the values.
 */
import { create } from 'zustand';
import { calendarTimelinesStore } from '#src/calendar/data/calendarTimelinesStore.ts';
import { calendarActionStore } from '#src/calendar/state/calendarActionStore.ts';
import {
  calendarLocationsStore,
  getAccessibleLocations,
} from '#src/calendar/state/calendarLocationsStore.ts';
import { calendarSettingsStore, getCalendarTimeZone } from '#src/calendar/state/calendarSettingsStore.ts';
import type { BookableAsset, CalendarColumn } from '#src/calendar/state/CalendarState.ts';
import { calendarStore } from '#src/calendar/state/calendarStore.ts';
import { calendarViewSizesStore } from '#src/calendar/state/calendarViewSizesStore.ts';
import { getCalendarResources, resourcesStore } from '#src/catalog/shared/resourcesStore.ts';
import type { DateTimeInput } from '#src/core/dates/readDateTime.ts';
import { momentIn } from '#src/core/entities/momentIn.ts';

/**
 * Shared empty lists give the same reference on each read, so a missing list doesn't look like a
 * change to a subscriber that compares by identity.
 */
const NO_COLUMNS: readonly CalendarColumn[] = [];
const NO_ASSETS: readonly BookableAsset[] = [];

/**
 * The time zone is looked up at each call, so a changed setting applies to the next moment made.
 */
const providerMoment = (value?: DateTimeInput) => momentIn(getCalendarTimeZone(), value);

// These stores hold what the calendar shows, whichever version of the state its views use.
const SOURCES = [
  calendarStore,
  calendarActionStore,
  calendarTimelinesStore,
  calendarLocationsStore,
  calendarSettingsStore,
  resourcesStore,
];

function read() {
  // What remains after the named fields still holds both lists, which is why the chosen assets and
  // the single columns are read from it below.
  const { calendarDate, calendarView, calendarLocationId, ...columns } = calendarStore.getState();
  const { calendarAction, focusedCalendarEventId } = calendarActionStore.getState();
  return {
    calendarLocations: getAccessibleLocations(calendarLocationsStore.getState()),
    calendarLocationId,
    calendarDate: calendarDate === undefined ? undefined : providerMoment(calendarDate),
    calendarView,
    calendarResources: getCalendarResources(resourcesStore.getState()),
    /** The columns as chosen, which may include groups, and then as single columns. */
    bookableAssetsSelectorValues: columns.calendarBookableAssets ?? NO_ASSETS,
    selectedBookableAssets: columns.columns ?? NO_COLUMNS,
    calendarAction,
    focusedCalendarEventId,
    backToCollapsedViewLink: calendarTimelinesStore.getState().backToCollapsedViewLink,
  };
}

/** The whole calendar in one store, for views and readers that work with both versions of its state. */
export const legacyCalendarStore = create(() => ({
  ...read(),
  providerMoment,
  // The location isn't set here. It appears in this store only after calendarStore itself has
  // changed.
  setLocation: (calendarLocationId: string) => calendarStore.redirect({ calendarLocationId }),
  setBackToCollapsedViewLink: (backToCollapsedViewLink: string | undefined) =>
    calendarTimelinesStore.setState({ backToCollapsedViewLink }),
  // The function is fetched at the moment of the call, so one that was put into the sizes store
  // later is still found.
  scrollToToday: (isToday?: boolean) => calendarViewSizesStore.getState().scrollToToday(isToday),
}));

// setState merges, so the functions defined above survive each refresh. The subscriptions last as
// long as the module, and nothing ends them.
for (const source of SOURCES) source.subscribe(() => legacyCalendarStore.setState(read()));
