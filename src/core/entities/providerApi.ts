/*
 * Defines requests about the business itself in two groups, both bound to the shared store and
 * sent to the same root address. `providerApi` covers the business's record, invoice and receipt
 * settings, languages, channels and announcements; `partnersRestActions` covers booking status and
 * a client's marketplace fee. The groups carry different API names, `provider-api` and
 * `partners-api`.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Merges the cache name of the `provider` resource into the shared `ApiCaches` type; the other
 * resources here add none.
 */
declare module '#src/core/rest/apiEvents.ts' {
  interface ApiCaches {
    'provider-api': 'provider';
  }
}

/** Reads and changes of the business itself that several areas need. */
export const providerApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          provider: { url: 'provider', operations: ['single-read'] },
          invoiceSequence: { url: 'invoice-sequences', operations: ['list', 'patch'] },
          receiptDetails: { url: 'provider-invoice-settings', operations: ['single-read'] },
          providerInvoiceSettings: {
            url: 'provider-invoice-settings-update-requests',
            operations: [
              [
                'single-update',
                {
                  actionName: 'patchProviderInvoiceSettings',
                  // Takes the caller's first argument as the whole body and sets the method to
                  // PATCH. No id is passed, since the settings belong to the current business.
                  makeApiParams: ([body]: [body: unknown]) => ({ httpMethod: 'patch', body }),
                },
              ],
            ],
          },
          providerLanguagesConfiguration: {
            url: 'provider-languages-configuration',
            answers: 'provider-languages-configurations',
            operations: ['single-read'],
          },
          providerAvailableChannels: { url: 'provider-available-channels', operations: ['single-read'] },
          featureAnnouncement: {
            url: 'feature-announcement-mark-as-read-request',
            operations: [['create', { actionName: 'markFeatureAnnouncementAsSeen' }]],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'provider-api',
  ),
);

/** Actions of the business API that don't belong to a single record. */
export const partnersRestActions = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          bookingStatus: {
            url: 'booking-status-create-requests',
            answers: 'booking-status-create-requests',
            operations: ['create'],
          },
          marketplaceCustomerFeeValue: {
            url: 'customers/:id/marketplace-customer-fee-value',
            answers: 'marketplace-customer-fee-values',
            operations: ['read'],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'partners-api',
  ),
);
