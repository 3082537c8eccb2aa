/*
 * Derives the record types from the calendar query, so they follow its schema, and holds the
 * helpers that read its answers and complete its variables.
 */
import type { calendarBookingsQuery, calendarBookingsQueryVariables } from '#src/core/graphql/types.ts';
import type { VisibilityFilters } from '#src/calendar/state/visibilityFiltersStore.ts';

export type CalendarDayRecord = calendarBookingsQuery['calendarBookings'][number];
export type EventRecord = CalendarDayRecord['columns'][number]['events'][number];
type BookingDetails = Extract<EventRecord['details'], { __typename: 'CalendarBookingEvent' }>;

/** A booking as the server sends it. */
export type BookingRecord = EventRecord & { details: BookingDetails };

/**
 * A check on the nested details wouldn't narrow the event around them, so this guard does it for
 * both.
 */
export const isCalendarBookingEvent = (event: EventRecord): event is BookingRecord =>
  event.details.__typename === 'CalendarBookingEvent';

/**
 * Lets bookingServiceOf accept sources in which members are missing or null.
 */
type Optional<Given> = { [Name in keyof Given]?: Given[Name] | null };

interface ServiceSource {
  service?: Optional<BookingDetails['service']> | null;
  legacyCompatibility: Optional<BookingDetails['legacyCompatibility']>;
}

/** What was booked. Older answers have it in other fields. */
export const bookingServiceOf = ({ service, legacyCompatibility: legacy }: ServiceSource) => ({
  id: service?.id ?? '',
  name: service?.name ?? '',
  pricingLevelId: service?.pricingLevelId ?? legacy.servicePricingLevelId ?? undefined,
  pricingLevelName: service?.pricingLevelName ?? legacy.servicePricingLevelName ?? undefined,
  serviceGroup:
    service?.serviceGroup ??
    (legacy.serviceGroupColor ? { appointmentColor: legacy.serviceGroupColor } : undefined),
});

interface Question {
  variables: calendarBookingsQueryVariables;
  /** True for a request in the background, which shows no spinner. */
  silent?: boolean;
  visibilityFilters?: VisibilityFilters;
}

/**
 * The computed members come after the spread, so they override what the caller passed. Resources
 * may be a list, a single object or absent; wrapping and flattening counts all three, so one
 * object counts as 1 and none as 0, which turns grouping off.
 */
export const buildCalendarQueryVariables = ({
  variables,
  silent = false,
  visibilityFilters,
}: Question): calendarBookingsQueryVariables => ({
  ...variables,
  groupByResource: Boolean(variables.groupByResource && [variables.resources ?? []].flat().length),
  visibilityFilters: visibilityFilters ?? {},
  queryContext: { fetchType: silent ? 'BACKGROUND' : 'FOREGROUND' },
});
