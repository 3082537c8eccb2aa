import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

export const inventoryApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          inventoryInventory: {
            url: 'inventory/inventory',
            operations: [
              [
                'list',
                {
                  queryParams: [
                    'search',
                    'page',
                    'pageSize',
                    'salesEnabled',
                    'categoryIds',
                    'sortBy',
                    'sortOrder',
                  ],
                },
              ],
            ],
          },
          inventoryCategory: {
            url: 'inventory/categories',
            operations: [['list', { queryParams: ['salesEnabled'] }]],
          },
          inventoryCount: { url: 'inventory/count', operations: ['single-read'] },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'inventory-api',
  ),
);

export const handleInventoryError = (error: unknown) => reportAndToastError(error);
