import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** The business API calls bookable resources "rooms". */
export const { readRoomList } = bindApiActions(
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
