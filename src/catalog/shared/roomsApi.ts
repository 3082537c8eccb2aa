import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** Rooms are what the business API calls the resources that can be booked. */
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
