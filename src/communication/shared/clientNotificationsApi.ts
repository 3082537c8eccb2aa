import { legacyCustomersApi } from '#src/clients/shared/legacyCustomersApi.ts';
import {
  CLIENT_NOTIFICATION_TYPE,
  NOTIFICATION_TYPES_RESOURCE,
  SENT_MESSAGES_RESOURCE,
} from '#src/communication/wire.ts';
import { providerApi } from '#src/core/entities/providerApi.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** The channels through which messages can go out. A client's are read by the `authId` of their online account. */
export const clientNotificationsApi = {
  readProviderAvailableChannels: providerApi.readProviderAvailableChannels,
  readCustomerAvailableChannels: legacyCustomersApi.readCustomerAvailableChannels,
  ...bindApiActions(
    store,
    createApiActions(
      [
        [
          {
            notificationTypesV3: {
              url: NOTIFICATION_TYPES_RESOURCE,
              operations: [
                ['list', { queryParams: ['supported_notification_types'] }],
                ['read', { actionName: 'readNotificationTypesV3ByType' }],
                'update',
                'delete',
              ],
            },
            sentMessage: {
              url: SENT_MESSAGES_RESOURCE,
              operations: [
                [
                  'list',
                  {
                    queryParams: ['offset', 'limit', 'lastMessageCreatedAt', 'query', 'notification_type'],
                  },
                ],
                ['read', { actionName: 'readMessage' }],
              ],
            },
            emailPreview: {
              url: `${NOTIFICATION_TYPES_RESOURCE}/:type/email-preview`,
              operations: [['create', { actionName: 'fetchNotificationEmailPreview' }]],
            },
            smsPreview: {
              url: `${NOTIFICATION_TYPES_RESOURCE}/:type/sms-preview`,
              operations: [['create', { actionName: 'fetchNotificationSmsPreview' }]],
            },
            whatsappPreview: {
              url: `${NOTIFICATION_TYPES_RESOURCE}/:type/whatsapp-preview`,
              operations: [['create', { actionName: 'fetchNotificationWhatsappPreview' }]],
            },
            clientNotificationsPreview: { url: 'client-notifications/:id/preview', operations: ['read'] },
            testEmail: {
              url: `${NOTIFICATION_TYPES_RESOURCE}/:type/test-email`,
              operations: [['create', { actionName: 'sendTestEmail' }]],
            },
          },
          { rootUrl: settings.API_URL, adapter: 'jsonapi' },
        ],
      ],
      'client-notifications-api',
    ),
  ),
};

/** Reads the types of automated message that this application knows into the tables. */
export const fetchSupportedNotificationTypes = () =>
  clientNotificationsApi.readNotificationTypesV3List({
    supported_notification_types: Object.values(CLIENT_NOTIFICATION_TYPE),
  });
