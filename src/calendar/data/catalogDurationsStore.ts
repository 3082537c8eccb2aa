/*
 * Keeps the lengths of services by pricing level, with the exceptions for single team members, and
 * works out from them how long a dragged booking lasts in another column. While followed, changes
 * to the timelines start a delayed read of the levels not yet asked for, and the answers are
 * merged into the store. The calculation uses only what has been read by then, so a booking whose
 * level is unknown keeps its length.
 */
import type { calendar_offerCatalogItemsQuery as Answer } from '#src/core/graphql/types.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { getFixedLength } from '#src/calendar/rules/bookingSegments.ts';
import type { DraggedEvent, TimelinePlace } from '#src/calendar/state/DraggedEvent.ts';
import type { Timeline } from '#src/calendar/state/Timeline.ts';
import { BOOKABLE_ASSET_TYPE } from '#src/calendar/wire.ts';
import { bookingServiceOf } from './bookingsQuery.ts';
import { askServer } from './calendarGraphqlClient.ts';
import { calendarTimelinesStore, getShownTimelines } from './calendarTimelinesStore.ts';
import { calendar_offerCatalogItems } from './catalogDurations.graphql.ts';

type Level = NonNullable<Answer['Partners_catalogItemsWithAssignments'][number]['servicePricingLevel']>;

/** How many seconds the services on the calendar take, and which team members need more or less. */
export const catalogDurationsStore = createResettableStore(
  () => ({ offerCatalogByServicePricingLevelId: {} as Readonly<Record<string, Level>> }),
  ({ get, set }) => ({
    async fetch(ids: readonly string[]) {
      const input = ids.map((servicePricingLevelId) => ({ servicePricingLevelId }));
      const { Partners_catalogItemsWithAssignments: items } = await askServer(calendar_offerCatalogItems, {
        input,
      });
      const levels = items.flatMap(({ servicePricingLevel: level }) =>
        level ? [[level.id, level] as const] : [],
      );
      // Read after the answer has come, so that levels added by another request in the meantime
      // are kept.
      const known = get().offerCatalogByServicePricingLevelId;
      set({ offerCatalogByServicePricingLevelId: { ...known, ...Object.fromEntries(levels) } });
    },
  }),
);

/**
 * The set names a service once, however many bookings share it. Other events, and bookings without
 * a pricing level, give an empty list, which `flatMap` drops.
 */
export const pricingLevelIdsOf = (timelines: readonly Pick<Timeline, 'events'>[]) =>
  new Set(
    timelines
      .flatMap(({ events }) => events)
      .flatMap(
        (event) => (event.type === 'booking' && bookingServiceOf(event.record.details).pricingLevelId) || [],
      ),
  );

/** Lets the bookings on the screen load first. */
const PATIENCE = 300;

/** Reads the length of each service on the screen once. Returns the function that stops this. */
export function followCatalogDurations(): () => void {
  // Ids go in before the answer comes, so a level that is still being read, or that the server
  // doesn't return, isn't asked for a second time.
  const asked = new Set<string>();
  let timer: ReturnType<typeof setTimeout> | undefined;
  function read() {
    const shown = pricingLevelIdsOf(getShownTimelines());
    const ids = [...shown].filter((id) => !asked.has(id));
    if (!ids.length) return;
    for (const id of ids) asked.add(id);
    catalogDurationsStore.fetch(ids).catch((error) => {
      // These ids may be asked for again, but only after the next change to the timelines, since
      // no timer is set here.
      for (const id of ids) asked.delete(id);
      reportError(error, { key: ids.join() }, { area: 'calendar' });
    });
  }
  const stop = calendarTimelinesStore.subscribe(() => {
    // Each change restarts the wait, so a burst of changes leads to a single read.
    clearTimeout(timer);
    timer = setTimeout(read, PATIENCE);
  });
  return () => {
    clearTimeout(timer);
    stop();
  };
}

const durationFor = (
  { duration, employeeOverrides }: Level,
  employeeId: string | null,
  locationId?: string,
) =>
  employeeOverrides.find(({ employee, location }) => employee.id === employeeId && location.id === locationId)
    ?.duration ?? duration;

/** How long a booking takes in another column: that person's usual length, unless somebody set the length by hand. */
export function getLengthWith(
  { event, start, end }: DraggedEvent,
  column: TimelinePlace,
  locationId?: string,
): number {
  const length = end - start;
  if (event.type !== 'booking' || column.type !== BOOKABLE_ASSET_TYPE.EMPLOYEE) return length;
  const { details, bookingTimeSegments } = event.record;
  const levels = catalogDurationsStore.getState().offerCatalogByServicePricingLevelId;
  const level = levels[bookingServiceOf(details).pricingLevelId ?? ''];
  // A length that differs from the usual one of the booking's present team member was set by hand
  // and is kept. If 3600 is usual here and 4500 in the other column, a booking of 3600 becomes
  // 4500, but one of 4000 stays at 4000.
  if (!level || durationFor(level, details.employeeId, locationId) !== length) return length;
  const own = durationFor(level, column.id, locationId);
  // A usual length that is no longer than the fixed part of the segments isn't used; the booking
  // then keeps its present length.
  return own > getFixedLength(bookingTimeSegments) ? own : length;
}
