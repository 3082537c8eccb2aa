import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';

/** The client service. What it answers stands in the tables afterwards. */
export const { readCustomerV2 } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { customerV2: { url: 'v2/customers', operations: [['read', { queryParams: ['include'] }]] } },
        { rootUrl: settings.CUSTOMERS_API_URL, adapter: 'jsonapi' },
      ],
    ],
    'customers-api',
  ),
);
