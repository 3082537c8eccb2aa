/*
 * Checks which brand key a provider's code ends up as, and that an error is reported just for
 * codes that are neither supported nor generic.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { resolvePaymentBrand } from './paymentBrands.ts';

vi.mock('#src/core/monitoring/reportError.ts');
// The call count below must belong to a single row, so calls from the row before are cleared
// first.
beforeEach(() => void vi.mocked(reportError).mockClear());

test.each([
  ['M-C', 'mastercard', 'supported'],
  ['American Express', 'amex', 'supported'],
  ['amex_applepay', 'apple-pay', 'supported'],
  ['mc googlepay', 'google-pay', 'supported'],
  ['N26 Bank AG', 'n-26', 'supported'],
  ['Quorvel', 'quorvel', 'supported'],
  ['applepay', 'applepay', 'reported'],
  ['pay-easy', 'payeasy', 'reported'],
  ['constructor', 'constructor', 'reported'],
  ['Card', 'card', 'generic'],
  [null, '', 'generic'],
])('%s is %s, and %s', (code, cardBrand, outcome) => {
  // A row's one outcome word sets both flags; 'reported' leaves both false.
  const [isBrandSupported, isGeneric] = [outcome === 'supported', outcome === 'generic'];
  expect(resolvePaymentBrand(code)).toEqual({ cardBrand, isBrandSupported, isGeneric });
  expect(reportError).toHaveBeenCalledTimes(Number(outcome === 'reported'));
});
