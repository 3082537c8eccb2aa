/*
 * Runs each mix of minutes and messages left through balanceWarningFor against an allowance of
 * 100, first without paid units and then with 50 of each.
 */
import { expect, test } from 'vitest';
import { balanceWarningFor } from './balanceWarning.ts';

test.each([
  [100, 100, undefined],
  [10, 100, 'low_balance'],
  [100, 5, 'low_messages'],
  [10, 10, 'low_both'],
  [0, 10, 'no_balance'],
  [100, 0, 'no_messages'],
  [0, 0, 'no_both'],
])('with %i minutes and %i messages left: %s', (minutesLeft, messagesLeft, warning) => {
  // With 100 included, 10 left sits exactly on the low limit.
  const included = { includedMinutes: 100, includedMessages: 100 };
  const left = { ...included, minutesLeft, messagesLeft };
  expect(balanceWarningFor({ ...left, paidMinutes: 0, paidMessages: 0 })).toBe(warning);
  expect(balanceWarningFor({ ...left, paidMinutes: 50, paidMessages: 50 })).toBeUndefined();
});
