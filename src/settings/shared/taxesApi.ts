/*
 * Declares the REST endpoints for taxes and binds their actions to the store. Writes name the
 * cached reads that they make stale, including those of other APIs, so a new write needs its own
 * invalidation list.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/**
 * Merges this API's cache names into the shared interface; keep them in step with the tags used
 * below.
 */
declare module '#src/core/rest/apiEvents.ts' {
  interface ApiCaches {
    'taxes-api': 'taxRate' | 'itemLocationTaxRates';
  }
}

/**
 * Applying defaults, changing a rate or group, and patching a location's default all name this
 * tag, because each can alter the taxes that items have at a location.
 */
const ITEM_TAXES = '@quorvel/taxes-api:itemLocationTaxRates';
// Groups are written to a resource of their own, and read back with the rates.
const invalidatesCacheFor = ['@quorvel/taxes-api:taxRate', ITEM_TAXES] as const;

/**
 * For `taxRate`, the tags stand on each write, since its list has a cache setting instead.
 * `taxGroup` sets them once for the whole resource.
 */
export const taxesApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          applyDefaultTaxRates: {
            url: 'apply-default-tax-rates',
            operations: [['create', { actionName: 'applyDefaultTaxRates' }]],
            invalidatesCacheFor: [ITEM_TAXES],
          },
          itemLocationTaxRates: {
            url: 'item-location-tax-rates',
            operations: [['list', { queryParams: ['locationId', 'itemId', 'itemType', 'appointmentId'] }]],
          },
          itemsWithoutDefaultTax: { url: 'items-without-default-tax', operations: ['single-read'] },
          taxRate: {
            url: 'tax-rates',
            operations: [
              ['list', { cache: 300 }],
              ['create', { invalidatesCacheFor }],
              ['update', { invalidatesCacheFor }],
              ['delete', { invalidatesCacheFor, queryParams: ['isConfirmed'] }],
            ],
          },
          taxGroup: {
            url: 'tax-groups',
            operations: ['update', 'create', ['delete', { queryParams: ['isConfirmed'] }]],
            invalidatesCacheFor,
          },
          locationDefaultTaxRate: {
            url: 'locations/:id/default-tax-rates/',
            operations: ['patch'],
            invalidatesCacheFor: ['@quorvel/locations-api:location', ITEM_TAXES],
          },
          providerPricesIncludeTax: {
            url: 'provider/prices-include-tax',
            operations: ['single-update'],
            invalidatesCacheFor: ['@quorvel/provider-api:provider'],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'taxes-api',
  ),
);

export const { readTaxRateList } = taxesApi;
