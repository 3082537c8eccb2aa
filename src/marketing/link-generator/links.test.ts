// @vitest-environment jsdom
import { beforeAll, expect, test } from 'vitest';
import { LINK_GENERATOR_TYPES as TYPE } from '#src/catalog/paths.ts';
import { Provider } from '#src/core/entities/Provider.ts';
import { createOrmActions, bindDispatchers } from '#src/core/store/ormActions.ts';
import { orm } from '#src/core/store/orm.ts';
import { store } from '#src/core/store/store.ts';
import { bookingLinks } from './bookingLinks.ts';
import { getCatalogItemKey, getCatalogItemName } from './linkedItems.ts';
import {
  getLinkGeneratorFlowType,
  getLocationServiceLinkTitle,
  getServiceStaffLinkTitle,
} from './linkWords.ts';

// The provider has to be in the store before a link is built: the first test expects its slug in
// the path and its id as pId.
beforeAll(() => {
  orm.register(Provider);
  const { put } = bindDispatchers(
    store,
    createOrmActions({
      put: (session) => session.put(Provider, { id: '5', slug: 'fern-and-fold' } as Provider),
    }),
  );
  put();
});

/**
 * Splits a link so that the order of its query keys doesn't matter. Values come back as strings,
 * and a key given twice would keep only its last value.
 */
const readLink = (link: string) => {
  const { pathname, searchParams } = new URL(link);
  return { pathname, query: Object.fromEntries(searchParams) };
};

test('a link carries what was chosen, and its QR code says so', () => {
  const menu = bookingLinks[TYPE.MENU]();
  expect(readLink(menu.default)).toEqual({
    pathname: '/book-now/fern-and-fold/all-offer',
    query: { pId: '5' },
  });
  expect(readLink(menu.qrCodeLink).query).toEqual({ pId: '5', qrcode: 'true' });
  // Staff 12 comes back as '12'. The two choices without a value must leave no key at all, or the
  // comparison fails.
  const services = bookingLinks[TYPE.SERVICES]({ staff: 12, location: '', services: null });
  expect(readLink(services.default).query).toEqual({ pId: '5', staff: '12' });
});

/**
 * The service has two levels, which tells a search through its levels from a look at the first
 * alone.
 */
const ITEMS = [
  { node: { id: 'a', service: { name: 'Cut', servicePricingLevels: [{ id: '1' }, { id: '2' }] } } },
  { node: { id: 'b', package: { id: '7', currentVersion: { name: 'Cut and beard' } } } },
];

// 'spl_2' finds Cut by its second level. 'p_1' and 'spl_7' use ids that exist, but for the other
// kind, so they must find nothing.
test.each([
  ['spl_2', 'Cut'],
  ['p_7', 'Cut and beard'],
  ['p_1', undefined],
  ['spl_7', undefined],
  ['', undefined],
])('%s is called %s', (key, name) => expect(getCatalogItemName(ITEMS, key)).toBe(name));

// Row 'a' takes level 1, the first of its two. An unknown row and null have no key.
test.each([
  ['a', 'spl_1'],
  ['b', 'p_7'],
  ['c', undefined],
  [null, undefined],
])('the row %s has the key %s', (id, key) => expect(getCatalogItemKey(ITEMS, id)).toBe(key));

test('titles name what is known', () => {
  expect(getLinkGeneratorFlowType('/catalogue/services/link-generator/all-offer')).toBe(TYPE.MENU);
  expect(getServiceStaffLinkTitle({ staffName: 'Priya' })).toBe('Book with Priya at all locations');
  expect(getServiceStaffLinkTitle({})).toBe('');
  expect(getLocationServiceLinkTitle({ locationName: 'Richmond', serviceName: 'Cut' })).toBe(
    'Book a Cut at Richmond',
  );
});
