/*
 * Checks the rounding of `starsOf` at and around the quarter limits, with each row of stars drawn
 * as symbols.
 */
import { expect, test } from 'vitest';
import { starsOf } from './starsOf.ts';

const SIGNS = { full: '●', half: '◐', empty: '○' };

test.each([
  [0, '○○○○○'],
  [2.25, '●●◐○○'],
  [2.75, '●●●○○'],
  [4.2, '●●●●○'],
  [4.5, '●●●●◐'],
  [4.8, '●●●●●'],
  [5, '●●●●●'],
])('%s is %s', (rating, row) =>
  expect(
    starsOf(rating)
      .map((star) => SIGNS[star])
      .join(''),
  ).toBe(row),
);
