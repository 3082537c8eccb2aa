/*
 * Connects the shop models to the store: a request for the list of shops, selectors that read the
 * records, and actions that change them. All are bound to the one `store` here, so callers need
 * neither a session nor a dispatch.
 */
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import type { SalesListFilters } from '#src/reports/shared/salesListFilters.tsx';
import {
  PannockBackofficeLogo,
  PannockBackofficeOrderListFilters,
  PannockBackofficeShop,
  PaymentMethodAvailabilities,
} from './storeModels.ts';

export const { readPannockShopList } = bindApiActions(
  store,
  createApiActions(
    [
      [
        { pannockShop: { url: 'pannock-backoffice-shops', operations: ['list'] } },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'pannock-api',
  ),
);

export const { getPannockBackofficeOrderListFilters, getPannockShopDetails } = wrapSelectors({
  getPannockBackofficeOrderListFilters: (session) => session.first(PannockBackofficeOrderListFilters),

  getPannockShopDetails(session) {
    // Null means that no shop is in the store. If there are several, the last one counts.
    const shop = session.last(PannockBackofficeShop);
    if (!shop) return null;
    // `shop.logo` is only an id. Until the logo's own record is in the store, the result has null
    // for it.
    const logo = session.get(PannockBackofficeLogo, shop.logo);
    return {
      ...shop,
      createdAt: shop.createdAt ?? undefined,
      publishedAt: shop.publishedAt ?? undefined,
      shippingMethods: shop.shippingOptions,
      logo: logo ? { ...logo } : null,
      clickAndCollectLocationIds: (shop.clickAndCollectLocationIds ?? []).map(String),
      onlineShippingLocationIds: (shop.onlineShippingLocationIds ?? []).map(String),
    };
  },
});

export const { setPannockBackofficeOrderListFilters, clearAllPaymentMethodAvailabilities } = bindDispatchers(
  store,
  createOrmActions({
    // Merges the new values over the old ones, so filters that aren't passed stay. The fixed id
    // comes last, so no value can replace it and there is only one record to overwrite.
    setPannockBackofficeOrderListFilters: (session, values: Partial<SalesListFilters>) =>
      session.put(PannockBackofficeOrderListFilters, {
        ...session.first(PannockBackofficeOrderListFilters),
        ...values,
        id: 'filters',
      }),
    clearAllPaymentMethodAvailabilities: (session) => session.deleteAll(PaymentMethodAvailabilities),
  }),
);
