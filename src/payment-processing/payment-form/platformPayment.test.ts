// @vitest-environment jsdom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { currentHistory } from '#src/core/routing/history.ts';
import {
  type PaymentMethodOnFile,
  selectFirst,
  toPlatformPaymentMethod,
} from '#src/payment-processing/shared/paymentMethodsOnFile.ts';
import { isLowerThanAmount } from '#src/payment-processing/shared/usePaymentMethodOptions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { markHistoryBeforeRedirect, returnToHistoryMarker } from './bankRedirect.ts';
import { requestIdealPayment } from './tokenization.ts';

// Written into the shared settings object, from which the service's address is read.
Object.assign(settings, { PAYMENTS_API_URL: 'https://payments.example.com' });
beforeEach(() => void vi.useFakeTimers());
// Undoes the stubbed fetch and the spies on the history, so that no test sees those of another.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// PayPal and a missing type have no stored counterpart here, so both count as a new card.
test.each([
  ['BANK_CARD', 'current_card'],
  ['IDEAL', 'ideal'],
  ['PAYPAL', 'new_card'],
  [null, 'new_card'],
])('a stored %s is %s', (type, method) => expect(toPlatformPaymentMethod(type)).toBe(method));

// Amounts are compared as numbers, so "10.00" and "10.0" are equal, and equal is not too low.
// Nothing is too low for an amount of 0, not even -1, and a value that is missing or not a number
// gives false.
test.each([
  [10, 9.99, true],
  ['10.00', '10.0', false],
  [0, -1, false],
  [10, 'nothing', false],
  [undefined, 5, false],
])('for %s, a balance of %s is too low: %s', (amount, balance, isLower) =>
  expect(isLowerThanAmount(amount, balance)).toBe(isLower),
);

/**
 * Holds just the type's name and the expiry; the cast stands in for the remaining fields.
 */
const card = (hasExpired: boolean) =>
  ({ __typename: 'Partners_PartnerCardOnFile', hasExpired }) as PaymentMethodOnFile;
const bank = { __typename: 'Partners_PartnerSepaBankAccountOnFile' } as PaymentMethodOnFile;
test.each([
  ['nothing on file', [], null, 'new_card'],
  ['the bank that was chosen last', [card(false), bank], 'IDEAL', 'sepa_bank_account'],
  ['another one once the card has expired', [card(true), bank], 'BANK_CARD', 'sepa_bank_account'],
  ['a new one where only an expired card is left', [card(true)], 'BANK_CARD', 'new_card'],
])('%s', (_, methods, last, selected) => expect(selectFirst(methods, last)).toBe(selected));

test('iDEAL waits for a payment that the service doesn’t know yet, and gives up on any other answer', async () => {
  // The first request uses up 404, 404 and 200, which makes the three calls expected below; 500 is
  // left for the second request.
  const answers = [404, 404, 200, 500];
  const ask = vi.fn(() => Promise.resolve(Response.json({ status: 'pending' }, { status: answers.shift() })));
  vi.stubGlobal('fetch', ask);
  // Not awaited yet: the pauses between attempts run on fake timers, so the promise can settle
  // only after runAllTimersAsync has moved them on.
  const first = requestIdealPayment('7', 'https://salon.example.com/pay');
  await vi.runAllTimersAsync();
  expect(await first).toEqual({ status: 'pending' });
  expect(ask).toHaveBeenCalledTimes(3);
  // No timers are moved on here, so the error has to come without a pause for another attempt.
  await expect(requestIdealPayment('7', '')).rejects.toThrow(
    'iDEAL: Payment initialization failed with status 500',
  );
});

test('the way back leads before the marked copy, past what the bank has added', () => {
  // Replaced by a mock, so that the number of steps can be read without any navigation.
  const go = vi.spyOn(currentHistory(), 'go').mockReturnValue();
  // The mark reads a length of 5 and the return reads 7. The history has grown by 2, and one more
  // step goes past the marked copy, which gives -3.
  vi.spyOn(window.history, 'length', 'get').mockReturnValueOnce(5).mockReturnValue(7);
  markHistoryBeforeRedirect();
  returnToHistoryMarker();
  expect(go).toHaveBeenCalledWith(-3);
});
