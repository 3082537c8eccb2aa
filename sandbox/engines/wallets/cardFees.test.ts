import { expect, test } from 'vitest';
import { placesOf } from '#src/localisation/money/currencyPlaces.ts';
import { cardFeeOf } from './cardFees.ts';

// 1.2% and 20 of the smallest units, as the salon reads it.
test.each([
  ['GBP', '100', '1.40'],
  ['JPY', '5000', '80'],
  ['KWD', '10', '0.140'],
])('a terminal’s fee in %s for %s is %s', (currencyCode, amount, fee) =>
  expect(cardFeeOf({ amount, paymentMethodType: 'TERMINAL' }, placesOf(currencyCode))).toBe(fee),
);
