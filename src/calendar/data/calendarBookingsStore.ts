import { enteringEventsStore } from '#src/calendar/event-box/enteringEventsStore.ts';
import { calendarColumnToken } from '#src/calendar/rules/columnTokens.ts';
import type { BookingEvent, IndicatorEvent } from '#src/calendar/state/CalendarEvent.ts';
import { visibilityFiltersStore } from '#src/calendar/state/visibilityFiltersStore.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { appointmentStatusLabelsStore } from '#src/settings/shared/statusLabels.ts';
import { createBookingColors } from './bookingColors.ts';
import { buildCalendarQueryVariables, type CalendarDayRecord } from './bookingsQuery.ts';
import { calendarBookings } from './calendarBookings.graphql.ts';
import { keepUnchangedEvents, toCalendarEvent } from './calendarEvents.ts';
import { askServer } from './calendarGraphqlClient.ts';
import { calendarProviderSettingsStore } from './calendarProviderSettingsStore.ts';
import { createColumnDayStore, type ColumnDays } from './columnDayStore.ts';
import { columnCacheKey } from './visibilityFiltersCacheKeys.ts';

type Events = readonly (BookingEvent | IndicatorEvent)[];

/** Bookings are coloured by the business's settings, which may refer to the colours of the statuses. */
async function loadColors() {
  const { fetch, getState } = calendarProviderSettingsStore;
  // If the settings can't be read, the calendar shows default colours rather than nothing.
  if (!getState().isFetched) await fetch().catch((error) => reportError(error, {}, { area: 'calendar' }));
  if (getState().appointmentColorSource === 'STATUS') {
    await appointmentStatusLabelsStore.fetch({ silent: true }).catch(() => {});
  }
}

/** How many milliseconds loaded bookings wait for their colours. If the colours come later, the day is read again. */
const PATIENCE = 400;

/** Asks for each column's bookings or, with a limit, for the first bookings of all columns together. */
export async function askForBookings(
  { locationId, dates, columns }: ColumnDays,
  silent: boolean,
  limitBookingsPerDay?: number,
) {
  const variables = buildCalendarQueryVariables({
    variables: {
      locationId,
      dates: [...dates],
      resources: columns.map(({ type, id }) => ({
        id,
        type: type === BOOKABLE_ASSET_TYPE.EMPLOYEE ? 'EMPLOYEES' : 'ROOMS',
      })),
      groupByResource: limitBookingsPerDay === undefined,
      limitBookingsPerDay,
      withCancelled: false,
      allowStaleData: false,
    },
    silent,
    visibilityFilters: visibilityFiltersStore.getState().visibilityFilters,
  });
  const colors = loadColors();
  const answer = await askServer(calendarBookings, variables);
  await Promise.race([colors, new Promise((resolve) => setTimeout(resolve, PATIENCE))]);
  return answer.calendarBookings;
}

async function readBookings(days: ColumnDays, silent: boolean) {
  const answer = await askForBookings(days, silent);
  return new Map(answer.map((day) => [day.date, readDay(day, days.columns)]));
}

/** Makes the events of a day, column by column. Dates are parsed only here. */
export function readDay({ date, columns }: CalendarDayRecord, asked: ColumnDays['columns']): Events[] {
  const colorOf = createBookingColors();
  return asked.map((column, index) => {
    const place = { columnKey: calendarColumnToken(column), dayKey: date, colorOf };
    return (columns[index]?.events ?? []).flatMap((event) => toCalendarEvent(event, place) ?? []);
  });
}

/** The bookings of each column and day, and the times in which people work at another location. */
export const calendarBookingsStore = createColumnDayStore<Events>({
  keyOf: columnCacheKey,
  read: readBookings,
  keep(before, after) {
    const known = new Set(before.map(({ key }) => key));
    enteringEventsStore.animateEnter(after.map(({ key }) => key).filter((key) => !known.has(key)));
    return keepUnchangedEvents(before, after);
  },
});
