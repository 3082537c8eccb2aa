/*
 * Runs four figure functions over one product in four states of stock; each row lists the results
 * in the order of the array of functions.
 */
import { expect, test } from 'vitest';
import {
  getAverageCostValue,
  getProductStockLabel,
  getTotalCostValue,
  getTotalRetailValue,
} from './stockFigures.ts';

/**
 * The retail price of 0.1 tests exact multiplication: in plain floating point, 3 × 0.1 is
 * 0.30000000000000004.
 */
const product = { unlimitedStock: false, costPrice: '10', averageCostPrice: '10', fullPrice: '0.1' };

test.each([
  ['on the shelf', { ...product, totalQuantity: 3 }, ['3', 30, 30, 0.3]],
  ['oversold', { ...product, totalQuantity: -3 }, ['−3', -30, 0, 0]],
  ['unlimited', { ...product, totalQuantity: 3, unlimitedStock: true }, ['Unlimited', null, null, null]],
  ['not there', null, ['-', null, null, null]],
])('the figures of a product %s', (_, given, figures) =>
  expect(
    [getProductStockLabel, getAverageCostValue, getTotalCostValue, getTotalRetailValue].map((figure) =>
      figure(given),
    ),
  ).toEqual(figures),
);
