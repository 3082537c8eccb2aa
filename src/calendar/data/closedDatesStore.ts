/*
 * Reads closed dates over JSON:API, caches the answers, and turns the latest one into flat records
 * that name their locations by id. A subscription carries the data from the cached store to
 * `closedPeriodsStore`, so a lookup sees the last range that was read and not every range in the
 * cache. A change to the followed table empties the cache but starts no request.
 */
import { create } from 'zustand';
import type { ClosedDate } from '#src/calendar/scheduling-settings/ClosedDate.ts';
import { followTables } from '#src/core/graphql/followTables.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { createCachedFetchStore } from '#src/core/store/cachedFetchStore.ts';
import { store } from '#src/core/store/store.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';

/** Without a location, the closed dates of the whole business. */
interface ClosedDatesRange {
  locationId?: string;
  dateFrom?: string;
  dateTo?: string;
}

export const closedDatesApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          closedDate: {
            url: 'closed-dates',
            operations: [
              [
                'list',
                {
                  queryParams: paramNames<ClosedDatesRange>({
                    locationId: true,
                    dateFrom: true,
                    dateTo: true,
                  }),
                },
              ],
              'create',
              'update',
              'delete',
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'closed-dates-api',
  ),
);

export const { readClosedDateList } = closedDatesApi;

/**
 * The id comes from the resource itself and the locations from its relationships, so neither is
 * expected among the attributes.
 */
type ClosedDates = JsonApiDocument<JsonApiResource<Omit<ClosedDate, 'id' | 'locations'>>[]>;

export const closedDatesStore = createCachedFetchStore({
  read: async (range: ClosedDatesRange) => (await readClosedDateList<ClosedDates>({ ...range })).body.data,
});

/** The next fetch goes to the server. */
export const forgetClosedDates = () => closedDatesStore.setState({ cachedResponses: {} });
followTables(['closedDates'], forgetClosedDates);

function toClosedPeriod({ id, attributes, relationships }: ClosedDates['data'][number]): ClosedDate {
  // The relationship may hold one reference, a list or nothing, and `flat` makes a list of all
  // three. A period without locations gets an empty list, so it closes a location only through
  // `allLocations`.
  const locations = [relationships?.locations?.data ?? []].flat().map((location) => location.id);
  return { ...attributes!, id, locations };
}

/** The closed days of the range that was last asked for. */
export const closedPeriodsStore = create<{ data: readonly ClosedDate[] }>(() => ({ data: [] }));

closedDatesStore.subscribe(({ data }, before) => {
  // The store also changes when only its cache is emptied. Comparing `data` keeps the periods the
  // same object then, so their subscribers aren't called. Missing data becomes an empty list, for
  // which no closed period is found.
  if (data !== before.data) closedPeriodsStore.setState({ data: (data ?? []).map(toClosedPeriod) });
});

/** Why a location is closed on a day; nothing when it is open. */
export const findClosedPeriod = (periods: readonly ClosedDate[], locationId: string, date: string) =>
  periods.find(
    ({ allLocations, locations, start, end }) =>
      (allLocations || locations.includes(locationId)) && start <= date && date <= end,
  );
