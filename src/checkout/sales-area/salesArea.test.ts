// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { currentHistory } from '#src/core/routing/history.ts';
import { orm } from '#src/core/store/orm.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';
import { getSalesInterlinkUrl } from '#src/reports/shared/getSalesInterlinkUrl.ts';
import { STORE_MODELS } from '#src/checkout/shared/storeModels.ts';
import {
  getPannockBackofficeOrderListFilters,
  getPannockShopDetails,
  setPannockBackofficeOrderListFilters,
} from '#src/checkout/shared/storeSelectors.ts';
import { useGiftCardDrawerNavigation } from '#src/checkout/gift-card/useGiftCardDrawerNavigation.ts';

// Runs when the module loads, before any test, because the last test puts a shop record into the
// store and reads it back.
orm.register(...STORE_MODELS);

// The last two rows must give no address: one lacks an id, and the other names a property that
// plain objects inherit, which a careless lookup by target would find.
test.each([
  [{ id: '7', target: 'INVOICE_DRAWER' }, '/sales/list/drawer/sale/7?a=1'],
  [{ id: '7', target: 'TEAM_MEMBER_DRAWER' }, '/sales/list/drawer/team-member/7?a=1'],
  [{ id: '7', target: 'PACKAGE_DRAWER' }, '/sales/list/drawer/package/7?a=1'],
  [{ target: 'INVOICE_DRAWER' }, undefined],
  [{ id: '7', target: 'constructor' }, undefined],
])('a cell with %o leads to %s', (interlink, url) => {
  // The expected addresses build on the current one: the drawer is appended to its path and the
  // query is kept.
  currentHistory().replace('/sales/list?a=1');
  expect(getSalesInterlinkUrl({ interlink }).url).toBe(url);
});

test('closing a gift card takes its tab along and keeps the query', () => {
  currentHistory().replace('/sales/drawer/gift-card/42/activity?a=1');
  // Called outside a component, which works only as long as this function uses no React hooks that
  // need one.
  useGiftCardDrawerNavigation().closeGiftCardDrawer('42');
  expect(currentHistory().location).toMatchObject({ pathname: '/sales', search: '?a=1' });
});

test('the store names its locations as text, and its orders have one set of filters', () => {
  // Has to come before the dispatch, since the store is shared and would hold a shop afterwards.
  expect(getPannockShopDetails(store.getState())).toBeNull();
  // The location is given as the number 5 and expected back as '5'. The online locations and the
  // logo are left out on purpose, to see their defaults.
  const attributes = { shippingOptions: [], clickAndCollectLocationIds: [5] };
  store.dispatch(jsonApiOrmUpdate({ data: { type: 'pannock-backoffice-shops', id: '1', attributes } }));
  expect(getPannockShopDetails(store.getState())).toMatchObject({
    clickAndCollectLocationIds: ['5'],
    onlineShippingLocationIds: [],
    logo: null,
  });

  // The second call names only the status, so the surviving search shows that filters are merged,
  // not replaced.
  setPannockBackofficeOrderListFilters({ search: 'ann', status: 'placed' });
  setPannockBackofficeOrderListFilters({ status: 'shipped' });
  expect(getPannockBackofficeOrderListFilters(store.getState())).toMatchObject({
    search: 'ann',
    status: 'shipped',
  });
});
