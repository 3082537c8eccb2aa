/*
 * Checks the fee texts with a simple formatter that appends `p`, so the expected strings depend on
 * no currency. The rows keep zero and null apart: zero means free, and nulls alone mean an unknown
 * fee.
 */
import { expect, test } from 'vitest';
import { formatAgreementFee, formatTapToPayFee } from './feeTexts.ts';

const formatPrice = ({ price }: { price: unknown }) => `${Number(price)}p`;

test.each([
  [10, 0, '10%'],
  [null, 25, '25p'],
  [1.4, 25, '1.4% + 25p'],
  [0, 0, 'Free'],
  [0, null, 'Free'],
  [null, null, 'Oops, something went wrong'],
])('a rate of %s and a fixed one of %s', (percentageRate, fixedRate, text) =>
  expect(formatAgreementFee({ percentageRate, fixedRate, formatPrice })).toBe(text),
);

test.each([
  [null, 'Oops, something went wrong'],
  [0, 'Free'],
  [10, 'Additional 10p'],
])('a base price of %s for tapping', (basePrice, text) =>
  expect(formatTapToPayFee({ basePrice, formatPrice })).toBe(text),
);
