// @vitest-environment jsdom
import { expect, test } from 'vitest';
import { formatWeekdaysApplies, getCommissionLabel } from '#src/catalog/commissions/commissionRules.ts';
import {
  getAfterHoursWarning,
  nextTimeRange,
  toDayAvailability,
} from '#src/catalog/resource-day/dayRanges.ts';
import { filterServiceForms } from '#src/catalog/service-editor/serviceForms.ts';
import { validateCategoryForm } from './CategoryFormFields.tsx';
import { applyDrop } from '#src/catalog/menu-order/groupedOrder.ts';
import { orm } from '#src/core/store/orm.ts';
import { jsonApiOrmUpdate } from '#src/core/store/ormReducer.ts';
import { store } from '#src/core/store/store.ts';
import { createPriceFormatter } from '#src/localisation/money/formatPrice.ts';
import { getLowestPricingLevelPrice, type MenuItem } from './MenuItem.ts';
import { findNextPlace } from './menuRows.ts';
import { OfferCatalogCategory, OfferCatalogItem, OfferCatalogMenuItem } from './OfferCatalogItem.ts';
import { offerCatalogCategorySelectors } from './offerCatalogCategorySelectors.ts';

/**
 * Reads a compact notation in which each character after the colon is one item: 'A:21 B:' gives
 * group A with items 2 and 1, and an empty group B. The second character is skipped, so group ids
 * must be one character long.
 */
const toGroups = (text: string) =>
  text.split(' ').map(([id = '', , ...items]) => ({
    id,
    name: id,
    items: items.map((item) => ({ id: item, name: item })),
  }));

// Each row names what is dragged, what it is dropped on and the resulting order, starting from
// 'A:12 B: C:34'. An item dragged down lands after its target (1 on 3 gives C:314), and one
// dragged up lands before it (4 on 2 gives A:142). Null means that the drop changes nothing.
test.each([
  ['down in its group', '1', '2', 'A:21 B: C:34'],
  ['up into another group', '4', '2', 'A:142 B: C:3'],
  ['down into another group', '1', '3', 'A:2 B: C:314'],
  ['down on the header of an empty group', '1', 'header-B', 'A:2 B:1 C:34'],
  ['up on its own header: the end of the group before', '3', 'header-C', 'A:12 B:3 C:4'],
  ['above the first header', '3', 'header-A', 'A:312 B: C:4'],
  ['a group takes its items along', 'header-A', '4', 'B: C:34 A:12'],
  ['where it was', '1', 'header-A', null],
  ['a group on its own item', 'header-A', '2', null],
])('a drop: %s', (_, moved, over, order) =>
  expect(applyDrop(toGroups('A:12 B: C:34'), moved, over)).toEqual(order && toGroups(order)),
);

// In the first row only B and D are visible. Moving B down passes D, and the item after D in the
// full list is the hidden E, so B goes before E. Moving D down among all five passes E, which has
// nothing after it, hence undefined.
test.each([
  ['down, with others hidden', 'BD', 'B', 1, 'E'],
  ['up, with others hidden', 'BD', 'D', -1, 'B'],
  ['down to the end', 'ABCDE', 'D', 1, undefined],
] as const)('one place %s', (_, shownIds, movedId, by, before) => {
  // `findNextPlace` compares items by identity and reads none of their fields, so an id is enough
  // here.
  const items = [...'ABCDE'].map((id) => ({ id }) as MenuItem);
  // Filtering keeps the same objects, which the lookups by identity in `findNextPlace` depend on.
  const shown = items.filter(({ id }) => shownIds.includes(id));
  const moved = items.find(({ id }) => id === movedId)!;
  expect(findNextPlace({ items }, shown, moved, by)?.id).toBe(before);
});

// A dearer override leaves 30 as the lowest price with its own type. A cheaper one, free included,
// becomes the lowest and turns the type into STARTS_AT. An override without a price doesn't count
// as 0.
test.each([
  [{ price: '35', priceType: 'FIXED' }, '30', 'FIXED'],
  [{ price: '20', priceType: 'FIXED' }, '20', 'STARTS_AT'],
  [{ price: '0', priceType: 'FREE' }, '0', 'STARTS_AT'],
  [{ price: null, priceType: null }, '30', 'FIXED'],
])('the lowest price of 30 with %o', (override, lowestPrice, priceType) =>
  expect(
    getLowestPricingLevelPrice({ price: '30', priceType: 'FIXED', locationOverrides: [override] }),
  ).toEqual({ lowestPrice, priceType }),
);

// The next range normally starts an hour after the last one ends and lasts an hour, cut off at
// 23:55: an end at 22:10 gives 23:10 to 23:55. From 22:55 on, that pause would leave no room, so
// the range starts right at the end of the last. At 23:55 nothing is left.
test.each([
  ['16:30:00', ['17:30:00', '18:30:00']],
  ['22:10:00', ['23:10:00', '23:55:00']],
  ['22:55:00', ['22:55:00', '23:55:00']],
  ['23:00:00', ['23:00:00', '23:55:00']],
  ['23:30:00', ['23:30:00', '23:55:00']],
  ['23:55:00', undefined],
])('the range after one that ends at %s', (end, next) =>
  expect(nextTimeRange([['09:00:00', end]])).toEqual(next),
);

test('a resource’s day is its own, else the opening hours, else a working day', () => {
  // Opening hours count in seconds from midnight, so 10 o'clock is 36000, while the ranges of a
  // day are written as times.
  const monday = (from: number, until: number) => ({
    dayOfWeek: 'monday',
    startTime: from * 3600,
    endTime: until * 3600,
  });
  // The later range stands first on purpose: the result below must come out in order of time.
  const hours = [monday(15, 19), monday(10, 14)];
  // The resource's own range wins over the opening hours. Its missing start becomes 09:00, and its
  // end at 23:59:59 is brought back to 23:55.
  expect(toDayAvailability([{ timeRanges: [{ startTime: null, endTime: '23:59:59' }] }], hours, 1)).toEqual([
    ['09:00:00', '23:55:00'],
  ]);
  expect(toDayAvailability([], hours, 1)).toEqual([
    ['10:00:00', '14:00:00'],
    ['15:00:00', '19:00:00'],
  ]);
  // Day 2 has no opening hours in this list, so the ordinary working day applies.
  expect(toDayAvailability([], hours, 2)).toEqual([['09:00:00', '17:00:00']]);
  // Ending exactly at closing time isn't after hours, and a day without opening hours gives no
  // warning however late it is.
  expect(getAfterHoursWarning('19:00:00', hours, 1)).toBeUndefined();
  expect(getAfterHoursWarning('23:00:00', hours, 2)).toBeUndefined();
});

test('commissions in words', () => {
  const formatPrice = createPriceFormatter('GBP');
  expect(getCommissionLabel({ type: 'FIXED', value: '5' }, formatPrice, 'CUSTOM')).toBe('£5.00 fixed rate');
  // A default commission of 0 percent is shown by the bare word, without a rate.
  expect(getCommissionLabel({ type: 'PERCENTAGE', value: '0' }, formatPrice, 'DEFAULT')).toBe('Commission');
  // Sunday stands before Saturday here, so the weekend must be recognised whatever the order of
  // the days.
  expect(formatWeekdaysApplies(['SUNDAY', 'SATURDAY'])).toBe('Applies on weekends');
  expect(formatWeekdaysApplies(['MONDAY', 'WEDNESDAY'])).toBe('Applies on Mon, Wed');
});

test('a choice made for a service goes before the form’s own list', () => {
  const forms = [
    { id: 'all', allServicesIncluded: true },
    { id: 'others', servicesIds: [8] },
    { id: 'own', servicesIds: [7] },
  ];
  // Both choices go against the forms' own lists: 'all' covers every service but is detached, and
  // 'others' lists only service 8 but is attached.
  const choices = [
    { id: 'all', detached: true },
    { id: 'others', detached: false },
  ];
  // The service id is a string here while the forms hold numbers, and 'own' must match all the
  // same.
  expect(filterServiceForms(forms, choices, '7').map(({ id }) => id)).toEqual(['others', 'own']);
});

// Tests the limit from both sides, 255 characters and 256, and a name of nothing but spaces counts
// as missing.
test('a category needs a name, and a description of 255 characters at most', () => {
  expect(validateCategoryForm({ name: 'Hair', description: 'x'.repeat(255) })).toEqual({});
  expect(Object.keys(validateCategoryForm({ name: '   ', description: 'x'.repeat(256) }))).toEqual([
    'name',
    'description',
  ]);
});

test('the stored menu stands in its order, without what was deleted or holds no service', () => {
  orm.register(OfferCatalogCategory, OfferCatalogMenuItem, OfferCatalogItem);
  const category = (id: string, sortingId: number, items: string[], more = {}) => ({
    type: 'offer-catalog-categories',
    id,
    attributes: { name: id, sortingId, ...more },
    relationships: { items: { data: items.map((item) => ({ type: 'offer-catalog-menu-items', id: item })) } },
  });
  const item = (id: string, sortingId: number, type: string) => ({
    type: 'offer-catalog-menu-items',
    id,
    attributes: { sortingId, item: { type, id } },
  });
  // The categories and the items of Colour are given out of order, so only sorting by `sortingId`
  // can produce the expected menu. Gone has the lowest sorting id and would come first if deleted
  // categories weren't left out.
  const data = [
    category('Colour', 2, ['2', '1', '3']),
    category('Hair', 1, ['4']),
    category('Gone', 0, [], { deletedAt: '2026-01-01' }),
    item('1', 1, 'service'),
    item('2', 2, 'service'),
    item('3', 3, 'package'),
    item('4', 1, 'package'),
  ];
  store.dispatch(jsonApiOrmUpdate({ data }));
  const written = (menu: readonly { name: string; items: readonly { id: string }[] }[]) =>
    menu.map(({ name, items }) => `${name} ${items.map(({ id }) => id).join('')}`);
  const { getOfferCatalogMenu, getOfferCatalogMenuWithServices } = offerCatalogCategorySelectors;
  expect(written(getOfferCatalogMenu(store.getState()))).toEqual(['Hair 4', 'Colour 123']);
  // Item 3 drops out of Colour because it is a bundle. Hair holds only a bundle, so the whole
  // category disappears.
  expect(written(getOfferCatalogMenuWithServices(store.getState()))).toEqual(['Colour 12']);
});
