import { appointmentStatusLabelsStore } from '#src/appointments/shared/statusLabels.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { enteringEventsStore } from '#src/calendar/event-box/enteringEventsStore.ts';
import { calendarColumnToken } from '#src/calendar/rules/columnTokens.ts';
import type { BookingEvent, IndicatorEvent } from '#src/calendar/state/CalendarEvent.ts';
import { visibilityFiltersStore } from '#src/calendar/state/visibilityFiltersStore.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { createBookingColors } from './bookingColors.ts';
import { buildCalendarQueryVariables, type CalendarDayRecord } from './bookingsQuery.ts';
import { calendarBookings } from './calendarBookings.graphql.ts';
import { keepUnchangedEvents, toCalendarEvent } from './calendarEvents.ts';
import { askServer } from './calendarGraphqlClient.ts';
import { calendarProviderSettingsStore } from './calendarProviderSettingsStore.ts';
import { createColumnDayStore, type ColumnDays } from './columnDayStore.ts';
import { columnCacheKey } from './visibilityFiltersCacheKeys.ts';

type Events = readonly (BookingEvent | IndicatorEvent)[];

/** Bookings take their colours from the business's settings, and those may name the colours of the statuses. */
async function loadColors() {
  const { fetch, getState } = calendarProviderSettingsStore;
  // A calendar in other colours is better than none.
  if (!getState().isFetched) await fetch().catch((error) => reportError(error, {}, { area: 'calendar' }));
  if (getState().appointmentColorSource === 'STATUS') {
    await appointmentStatusLabelsStore.fetch({ silent: true }).catch(() => {});
  }
}

async function readBookings({ locationId, dates, columns }: ColumnDays, silent: boolean) {
  const variables = buildCalendarQueryVariables({
    variables: {
      locationId,
      dates: [...dates],
      resources: columns.map(({ type, id }) => ({
        id,
        type: type === BOOKABLE_ASSET_TYPE.EMPLOYEE ? 'EMPLOYEES' : 'ROOMS',
      })),
      groupByResource: true,
      withCancelled: false,
      allowStaleData: false,
    },
    silent,
    visibilityFilters: visibilityFiltersStore.getState().visibilityFilters,
  });
  const [answer] = await Promise.all([askServer(calendarBookings, variables), loadColors()]);
  return new Map(answer.calendarBookings.map((day) => [day.date, readDay(day, columns)]));
}

/** Makes the events of a day, column by column: the one time that anybody looks at their dates. */
export function readDay({ date, columns }: CalendarDayRecord, asked: ColumnDays['columns']): Events[] {
  const colorOf = createBookingColors();
  return asked.map((column, index) => {
    const place = { columnKey: calendarColumnToken(column), dayKey: date, colorOf };
    return (columns[index]?.events ?? []).flatMap((event) => toCalendarEvent(event, place) ?? []);
  });
}

/** The bookings of each column and day, and where people work elsewhere meanwhile. */
export const calendarBookingsStore = createColumnDayStore<Events>({
  keyOf: columnCacheKey,
  read: readBookings,
  keep(before, after) {
    const known = new Set(before.map(({ key }) => key));
    enteringEventsStore.animateEnter(after.map(({ key }) => key).filter((key) => !known.has(key)));
    return keepUnchangedEvents(before, after);
  },
});
