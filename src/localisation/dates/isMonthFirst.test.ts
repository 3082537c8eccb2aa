/*
 * Filters ten country codes, so a wrong answer shows as a missing or extra code.
 */
import { expect, test } from 'vitest';
import { isMonthFirst } from './isMonthFirst.ts';

test('the month comes first in the United States, and the day in most other countries', () => {
  const countries = ['US', 'JP', 'BR', 'CZ', 'DE', 'ES', 'FR', 'GB', 'IT', 'SA'];
  expect(countries.filter(isMonthFirst)).toEqual(['US', 'JP']);
});
