/*
 * Checks the wording of product selections and how a new choice is stored, depending on whether
 * the previous selection was "all".
 */
import { expect, test } from 'vitest';
import { formatProductsSelection, selectionOf } from './saleItems.ts';

/**
 * Only the number of ids matters to the wording, so their values are arbitrary.
 */
const ids = (count: number) => Array.from({ length: count }, (_, index) => String(index));

// With "all", the named ones are subtracted: 120 - 3 = 117.
test.each([
  [true, 0, 40, 'All products'],
  [true, 3, 120, 'Selected products (117)'],
  [false, 0, 40, 'No products'],
  [false, 1, 40, 'Selected product (1)'],
  [true, 3, null, 'Selected products'],
])('all: %s, %i named of %s: "%s"', (allSelected, named, totalCount, text) =>
  expect(formatProductsSelection({ allSelected, selectedIds: ids(named), totalCount })).toBe(text),
);

test('who begins with everything leaves things out, so that new ones count, too', () => {
  const menu = ['spl1', 'spl2', 'p3'];
  const everything = { all: true, ids: [] };
  expect(selectionOf(['spl1', 'p3'], everything, menu)).toEqual({ all: true, ids: ['spl2'] });
  expect(selectionOf([], everything, menu)).toEqual({ all: false, ids: [] });
  expect(selectionOf(['spl1'], { all: false, ids: [] }, menu)).toEqual({ all: false, ids: ['spl1'] });
  // With an empty menu, an empty choice says nothing, so the previous selection stays.
  expect(selectionOf([], everything, [])).toEqual(everything);
});
