/*
 * Loads what a month cell shows: the first events of a day and two counts. The whole set of
 * columns travels as a single asset whose id is the serialised list. That id becomes part of the
 * key, and `read` parses it again to ask for the real columns. When a day is loaded again, `keep`
 * hands back the earlier object if nothing in it differs.
 */
import { parseCalendarColumnIds, serialiseCalendarColumns } from '#src/calendar/rules/columnTokens.ts';
import type { CalendarEvent } from '#src/calendar/state/CalendarEvent.ts';
import type { BookableAsset } from '#src/calendar/state/CalendarState.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { askForBookings, readDay } from './calendarBookingsStore.ts';
import { keepUnchangedEvents } from './calendarEvents.ts';
import { createColumnDayStore } from './columnDayStore.ts';
import { dayTotalCacheKey } from './visibilityFiltersCacheKeys.ts';

interface MonthDay {
  /** The first few events of the day. */
  calendarEvents: readonly CalendarEvent[];
  /** How many events the day has in all. */
  count: number;
  matchingCount: number;
}

const BOOKINGS_PER_DAY = 10;

/** The month view mixes all columns, so the store treats them as one. */
export const asOneColumn = (columns: readonly BookableAsset[]): BookableAsset => ({
  type: BOOKABLE_ASSET_TYPE.EMPLOYEE,
  id: serialiseCalendarColumns(columns),
});

/** The days of the month view. */
export const monthBookingsStore = createColumnDayStore<MonthDay>({
  keyOf: (day) => `${dayTotalCacheKey(day)},${day.bookableAsset.id}`,
  async read(days, silent) {
    // Only the first column is looked at, because `asOneColumn` has packed the full list into its
    // id. Callers must pass that packed column, not the plain ones.
    const columns = parseCalendarColumnIds(days.columns[0]!.id);
    const answer = await askForBookings({ ...days, columns }, silent, BOOKINGS_PER_DAY);
    return new Map(
      answer.map((day) => {
        // The packed column goes in here, not the parsed ones, so the day's events are taken from
        // one list. A day without a list gets an empty array.
        const [calendarEvents = []] = readDay(day, days.columns);
        return [day.date, [{ calendarEvents, count: day.count, matchingCount: day.matchingCount }]];
      }),
    );
  },
  keep(before, after) {
    const calendarEvents = keepUnchangedEvents(before.calendarEvents, after.calendarEvents);
    // The counts need their own check: an eleventh booking can raise `count` from 10 to 11 while
    // the ten listed events stay the same.
    const isSame =
      calendarEvents === before.calendarEvents &&
      before.count === after.count &&
      before.matchingCount === after.matchingCount;
    return isSame ? before : { ...after, calendarEvents };
  },
});
