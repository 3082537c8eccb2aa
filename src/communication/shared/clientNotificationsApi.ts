import { providerApi } from '#src/core/entities/providerApi.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** On which ways messages can go out. A client's are read by the `authId` of their online account. */
export const clientNotificationsApi = {
  readProviderAvailableChannels: providerApi.readProviderAvailableChannels,
  ...bindApiActions(
    store,
    createApiActions(
      [
        [
          { customerAvailableChannels: { url: 'customer-available-channels', operations: ['read'] } },
          { rootUrl: settings.API_URL, adapter: 'jsonapi' },
        ],
      ],
      'client-notifications-api',
    ),
  ),
};
