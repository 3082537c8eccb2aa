/*
 * Loads a location's bookable resources through a cached store and hands them to the calendar's
 * `resourcesStore`. `loadResources` fetches the response, joins each room with its included type
 * and replaces that location's list. A change announced by `resourceRequestCache` clears cached
 * responses but doesn't load anything by itself.
 */
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { createCachedFetchStore } from '#src/core/store/cachedFetchStore.ts';
import { store } from '#src/core/store/store.ts';
import { resourceRequestCache } from './resourceRequestCache.ts';
import { resourcesStore, type CalendarResource } from './resourcesStore.ts';

/** The business API calls bookable resources "rooms". */
const { readRoomList } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { room: { url: 'rooms', operations: [['list', { queryParams: ['locationId'] }]] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'rooms-api',
  ),
);

type Rooms = JsonApiDocument<JsonApiResource<Omit<CalendarResource, 'id' | 'locationId'>>[]>;

/** The resources of one location, as the server sends them. */
export const resourcesDataStore = createCachedFetchStore({
  read: ({ locationId }: { locationId: string }) => readRoomList<Rooms>({ locationId }),
  ignoreListOrder: true,
  // A value that isn't an `Error` is reported inside a new one, with the original as context. The
  // result is the message as text.
  onError(error) {
    const tags = { area: 'calendar' };
    if (error instanceof Error) reportError(error, { errorContext: 'resources data' }, tags);
    else reportError(new Error('Error fetching resources data'), { error }, tags);
    return error instanceof Error ? error.message : String(error);
  },
});

// Subscribed when the module loads. The unsubscribe function isn't kept, so this lasts as long as
// the page.
resourceRequestCache.onInvalidate(() => resourcesDataStore.clearExpiredCachedResponses(0));

/** Brings a location's resources into the calendar. */
export async function loadResources(locationId: string): Promise<void> {
  try {
    const { body } = await resourcesDataStore.fetch({ locationId });
    // Makes the included types findable by id. A response without `included` gives an empty index.
    const types = Object.groupBy(body.included ?? [], ({ id }) => id);
    resourcesStore.setLocationResources(
      locationId,
      body.data.map(({ id, attributes, relationships }) => {
        // Flattening accepts a single reference as well as an array, of which the first counts.
        // Null or a missing relationship leaves `typeId` undefined.
        const typeId = [relationships?.resourceType?.data].flat()[0]?.id;
        const icon = typeId && (types[typeId]?.[0]?.attributes?.icon as string | undefined);
        // `id` and `locationId` come after the attributes, so they win over attributes of the same
        // name. Without a type the `resourceType` key is left out.
        return { ...attributes!, id, locationId, ...(typeId && { resourceType: { id: typeId, icon } }) };
      }),
    );
  } catch {
    // The failure is reported, and stays in the store for a calendar that can't open without them.
  }
}
