/*
 * Checks which amount is offered for a gift card when 80.00 is left to pay. Each row gives a
 * title, the earlier payment, the remaining value and the expected string.
 */
import { expect, test } from 'vitest';
import { getDefaultGiftCardAmount } from './redemptionRules.ts';

test.each([
  ['a card offers its balance', 0, '50.00', '50.00'],
  ['but no more than is left to pay', 0, '100.00', '80.00'],
  ['a balance of 0 is no limit', 0, 0, '80.00'],
  ['nor is a missing one', null, null, '80.00'],
  ['a card that is lined up keeps its amount', '20.00', '50.00', '20.00'],
])('%s', (_, previousGiftCardPaymentAmount, remainingGiftCardValue, expected) =>
  expect(
    getDefaultGiftCardAmount({ previousGiftCardPaymentAmount, remainingGiftCardValue, leftToPay: '80.00' }),
  ).toBe(expected),
);
