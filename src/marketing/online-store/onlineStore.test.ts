/*
 * Checks the pure functions behind the product and sorting editors: counting a selection,
 * converting it to the server's form and back, and ordering categories. Nothing is rendered and no
 * request is made.
 */
import { expect, test } from 'vitest';
import { inStoreOrder, toStoreSorting } from './categorySorting.ts';
import { countSelectedProducts, toCategoryOffers, toProductSelection } from './productSelection.ts';

/**
 * Five products in total, three in category 7 and two without a category; the expected counts
 * build on this.
 */
const CATEGORIES = [
  { id: '7', productsCount: 3 },
  { id: 'none', productsCount: 2 },
];
const all = { allSelected: true, included: [], excluded: [] };

// Leaving out one of three gives 3 - 1 = 2, and a category missing from the selection adds 0.
test.each([
  ['everything', { 7: all, none: all }, 5],
  ['all but some', { 7: { ...all, excluded: ['1'] } }, 2],
  ['every product left out', { 7: { ...all, excluded: ['1', '2', '3'] } }, 0],
  ['some', { none: { allSelected: false, included: ['4'], excluded: [] } }, 1],
  ['nothing', {}, 0],
])('%s counts %j as %i', (_, selection, count) =>
  expect(countSelectedProducts(selection, CATEGORIES)).toBe(count),
);

test('a selection is sent by category, and comes back as it was', () => {
  const selection = {
    7: { ...all, excluded: ['12'] },
    none: { allSelected: false, included: ['4'], excluded: [] },
  };
  // Ids turn from text into numbers here, and back into text on the return trip.
  const offers = toCategoryOffers(selection);
  expect(offers).toEqual([
    { categoryId: '7', exclude: [12] },
    { categoryId: null, include: [4] },
  ]);
  expect(toProductSelection(offers, CATEGORIES)).toEqual(selection);
  expect(toProductSelection(null, CATEGORIES)).toEqual({ 7: all, none: all });
});

test('categories keep their order, new ones follow, and each has a sorting', () => {
  const named = ['1', 'none', '2', '3'].map((id) => ({ id }));
  // "2" has no stored place and goes last, while "none" is dropped.
  const ids = inStoreOrder(named, ['3', '1']).map(({ id }) => id);
  expect(ids).toEqual(['3', '1', '2']);
  const cheapest = { sortBy: 'retail_price', sortOrder: 'asc' } as const;
  // "none" is passed in on purpose, to see it dropped again.
  expect(toStoreSorting({ 1: cheapest }, [...ids, 'none'])).toEqual({
    allProducts: { sortBy: 'name', sortOrder: 'asc' },
    categories: [
      { id: 3, sortBy: 'name', sortOrder: 'asc' },
      { id: 1, ...cheapest },
      { id: 2, sortBy: 'name', sortOrder: 'asc' },
    ],
  });
});
