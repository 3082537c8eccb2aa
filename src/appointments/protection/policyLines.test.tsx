/*
 * Checks the policy texts and the fee arithmetic behind them with plain "£" amounts. The table
 * runs getClientPolicyLines over strategies, fees and windows, and the other tests cover zero
 * amounts and the conversion between per cent and money.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { getFeeAmount, getFeePercentageOfTotal } from '#src/payment-processing/shared/feeValues.ts';
import { type AppointmentPolicy, describeFees, getClientPolicyLines } from './policyLines.tsx';

const formatAmount = (amount: string | number) => `£${amount}`;
const deposit = { strategy: 'DEPOSIT', depositAmount: '20', cancellationVariant: 'IN_MINUTES' } as const;
const card = { strategy: 'CARD_CONFIRMATION', cancellationFeeAmount: 5 } as const;

// In the first row the no-show fee of 50 already includes the deposit of 20, so the client reads
// of an additional £30. In the second both are 20, and that line disappears.
test.each<[Partial<AppointmentPolicy>, number, RegExp[]]>([
  [
    { ...deposit, noShowFeeAmount: '50' },
    1440,
    [/^The venue .* £20, refundable up to 24 hours/, /additional £30 no-show/],
  ],
  [{ ...deposit, noShowFeeAmount: '20' }, 0, [/non-refundable deposit of £20/]],
  [{ ...deposit, cancellationVariant: 'NON_REFUNDABLE' }, 60, [/non-refundable/]],
  [{ ...deposit, depositAmount: '0.00', noShowFeeAmount: 9 }, 0, [/cannot be canceled/]],
  [card, 0, [/^Cancellations will be charged a £5/]],
  [{ ...card, noShowFeeAmount: 8.5 }, 60, [/free up to 1 hour ahead/, /a £8.5 no-show/]],
  [{ strategy: 'CARD_CONFIRMATION' }, 4320, [/at least 3 days before/]],
  [{}, 0, [/free anytime/]],
  [{}, -1, [/can’t be rescheduled online/]],
])('the client reads %o with a window of %i', (policy, window, expected) => {
  const lines = getClientPolicyLines({
    strategy: 'NO_PROTECTION',
    lateCancellationAndRescheduleWindowInMinutes: window,
    formatAmount,
    ...policy,
  });
  // Tags are stripped so that the patterns can match across the bold parts.
  const texts = lines.map((line) => renderToStaticMarkup(line).replaceAll(/<[^>]+>/g, ''));
  // Comparing whole arrays also fails on a surplus or missing line.
  expect(texts).toEqual(expected.map((pattern) => expect.stringMatching(pattern)));
});

test('amounts of 0.00 count as none', () =>
  expect(describeFees({ depositAmount: '0.00', noShowFeeAmount: '0.00' }, formatAmount)).toEqual({
    NO_PROTECTION: '',
    DEPOSIT: '',
    CARD_CONFIRMATION: 'No cancellation fee',
  }));

test('a fee goes from per cent to money and back', () => {
  expect([getFeeAmount('10', 'PERCENTAGE', 85), getFeeAmount('7', 'FIXED', 85)]).toEqual(['8.50', '7']);
  // 150 of 100 is capped at 100 per cent, and 0 becomes an empty text.
  expect([150, 12.5, 0].map((amount) => getFeePercentageOfTotal(amount, 100))).toEqual(['100', '12.50', '']);
});
