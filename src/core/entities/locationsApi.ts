import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** The locations as every area needs them; changing them is the settings area's. */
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
