// What the settings read and change of the locations; `locationsApi` has what every area needs.
import { Location } from '#src/core/entities/Location.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { readLocationImagesList, readLocationList } from '#src/core/entities/locationsApi.ts';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { getLanguageHeaders } from '#src/core/rest/plainRequests.ts';
import { serviceAt, settings } from '#src/core/startup/settings.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';
import type { LocationAddress, LocationBillingDetails, OpeningHoursRange } from '#src/settings/wire.ts';
import type { PlaceSuggestion } from '#src/shared-ui/address/placeSearch.ts';

/**
 * A function, so the language headers can be read for a request and not once, when the module
 * loads.
 */
const inOwnLanguage = () => ({ httpMethod: 'get', headers: getLanguageHeaders() });

/**
 * The methods take their names from the operation and the key: 'read' on `location` becomes
 * `readLocation`, and 'list' on `partnerServiceTypes` becomes `readPartnerServiceTypesList`.
 * Renaming a key here therefore renames the method that the functions below call.
 */
const locationsApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          location: {
            url: 'locations',
            operations: ['read', 'create', ['patch', { queryParams: ['isConfirmed'] }]],
          },
          locationAddressTaxonomy: { url: 'location-address-taxonomies', operations: ['create'] },
          partnerServiceTypes: {
            url: 'new-business-types',
            operations: [['list', { queryParams: ['new-types'], cache: 300, makeApiParams: inOwnLanguage }]],
          },
          predefinedOtherBusinessType: {
            url: 'predefined-other-business-types',
            operations: [['list', { cache: 300, makeApiParams: inOwnLanguage }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'locations-api',
  ),
);
export const { readLocation } = locationsApi;

/** What a business can be, and what others have named besides. */
export const readBusinessTypes = () =>
  Promise.all([
    locationsApi.readPartnerServiceTypesList({ 'new-types': true }),
    locationsApi.readPredefinedOtherBusinessTypeList(),
  ]);

/**
 * Deleting and sorting go to another service, whose adapter is 'raw', so their bodies aren't
 * wrapped in `data` as those of `toRequest` are. `actionName` gives the second patch its own name,
 * `sortLocation`.
 */
const legacyApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          location: {
            url: 'locations',
            operations: [
              ['delete', { queryParams: ['isConfirmed', 'successorId'] }],
              [
                'patch',
                {
                  actionName: 'sortLocation',
                  // The id becomes one segment of the path, so it is encoded: "a/b" gives
                  // "locations/a%2Fb/sort" and not a path with one more level.
                  makeUrl: ([id]: [id: string, body: { index: number }], _options, { url }, { rootUrl }) =>
                    `${rootUrl}/${url}/${encodeURIComponent(id)}/sort`,
                  // The id is already in the URL, so only the second argument, such as `{ index: 2
                  // }`, is sent as the body.
                  makeApiParams: ([, body]: [id: string, body: { index: number }]) => ({
                    httpMethod: 'patch',
                    body,
                  }),
                },
              ],
            ],
          },
        },
        { rootUrl: serviceAt('LEGACY_API_URL'), adapter: 'raw' },
      ],
    ],
    'legacy-locations-api',
  ),
);

/**
 * Works on the tables in the store alone and sends no request; `deleteLocation` below joins the
 * two.
 */
const { deleteLocationModel } = bindDispatchers(
  store,
  createOrmActions({ deleteLocationModel: (session, id: string) => session.delete(Location, id) }),
);

/**
 * Both names have to be among the `queryParams` of the 'delete' operation above, as they travel in
 * the URL and not in a body.
 */
interface LocationDeletion {
  isConfirmed?: boolean;
  /** The location that takes over the appointments to come. */
  successorId?: string;
}

export const legacyLocationsApi = {
  /** Removes a location from the tables only after the server has deleted it. */
  async deleteLocation(id: string, confirmation: LocationDeletion = {}) {
    await legacyApi.deleteLocation(id, { ...confirmation });
    deleteLocationModel(id);
  },
  sortLocation: (id: string, index: number) => legacyApi.sortLocation(id, { index }),
};

/**
 * The list has to come first, because the ids for the pictures are taken from the store that it
 * fills. If the list fails, the caller gets the error; if only the pictures fail, nobody does.
 * Without any locations, no pictures are asked for.
 */
export async function loadLocations({ withImages = false } = {}) {
  await readLocationList();
  const locationIds = locationSelectors.getExistingLocationList(store.getState()).map(({ id }) => id);
  // A list without pictures is a list all the same.
  if (withImages && locationIds.length) await readLocationImagesList({ locationIds }).catch(() => {});
}

export interface SentLocation {
  name: string;
  internalName: string;
  contactNumber: string;
  email: string;
  addressDetails: LocationAddress;
  providesServicesAtLocation: boolean;
  /** The primary type first. */
  partnerServiceTypes: readonly string[];
  customPredefinedOtherBusinessTypeId: string;
  customPredefinedOtherBusinessTypeName: string;
  billingDetails: LocationBillingDetails;
  workingHours: readonly OpeningHoursRange[];
}

/**
 * The envelope that JSON:API wants round a resource. `saveLocation` passes the id separately, so
 * it isn't repeated in here.
 */
const toRequest = (attributes: object) => ({ data: { type: 'locations', attributes } });

/**
 * Only the attributes that are passed are sent. `isConfirmed` goes along as a query parameter,
 * apart from the location's own data.
 */
export const saveLocation = (id: string, changes: Partial<SentLocation>, isConfirmed = false) =>
  locationsApi.patchLocation(id, toRequest(changes), { isConfirmed });

/** Somebody who adds a location works there as well, so the team is read again. */
export async function createLocation(values: Partial<SentLocation> & { idempotencyKey: string }) {
  // `idempotencyKey` comes from the caller and is sent among the attributes, like the rest.
  const { body } = await locationsApi.createLocation<JsonApiDocument<JsonApiResource>>(toRequest(values));
  // The two lists don't depend on each other, so they are read side by side. The id is returned
  // only after both have arrived, so the caller can look the new location up in the store at once.
  await Promise.all([readLocationList(), readEmployeeList()]);
  return body.data.id;
}

/**
 * The search result is sent as JSON text inside the JSON document, while the description stays a
 * plain string. An empty result, for example, becomes the string '{"results":[]}'.
 */
export const locationAddressTaxonomyCreateRequest = (found: {
  autocompleteResult: { results: readonly unknown[] };
  placeDescription: string;
}) => ({
  data: {
    type: 'location-address-taxonomy-create-requests',
    attributes: { ...found, autocompleteResult: JSON.stringify(found.autocompleteResult) },
  },
});

/** Splits the map service's answer into the parts of an address. */
export async function createAddressTaxonomy(results: readonly unknown[], { description }: PlaceSuggestion) {
  // Only the description of the suggestion is used. The results are wrapped in an object, as the
  // request expects them under `results`.
  const request = locationAddressTaxonomyCreateRequest({
    autocompleteResult: { results },
    placeDescription: description,
  });
  const { body } =
    await locationsApi.createLocationAddressTaxonomy<JsonApiDocument<JsonApiResource<LocationAddress>>>(
      request,
    );
  // The type allows a resource without attributes. The `!` only quiets the compiler and checks
  // nothing when it runs, so an answer without them would return undefined.
  return body.data.attributes!;
}
