/*
 * Defines the read requests for locations, their opening hours and their pictures, bound to the
 * shared store. Pictures are asked for by a group of ids, which is how the batch loader for
 * avatars uses them.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Merges this API's single cache name into the shared `ApiCaches` type.
 */
declare module '#src/core/rest/apiEvents.ts' {
  interface ApiCaches {
    'locations-api': 'location';
  }
}

/** Reads the locations for every area; the settings area changes them. */
export const { readLocationList, readLocationImagesList, readLocationWorkingHoursRanges } = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          location: { url: 'locations', operations: ['list'] },
          locationWorkingHoursRanges: { url: 'locations/:id/working-hours-ranges', operations: ['read'] },
          locationImages: {
            url: 'location-images',
            operations: [['list', { queryParams: ['locationIds'] }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'locations-api',
  ),
);
