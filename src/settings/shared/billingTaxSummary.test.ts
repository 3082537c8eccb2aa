/*
 * Checks the name, rate and totals of a tax line, with and without a usable amount.
 */
import { expect, test } from 'vitest';
import { getBillingTaxSummary } from './billingTaxSummary.ts';

/**
 * Prices are formatted as they are, so the expected values are the bare sums.
 */
const summary = (names: string[], totalRate: string, amount?: string) => {
  const taxRates = names.map((name) => ({ name }));
  const { tax, totalFormatted } = getBillingTaxSummary(
    { taxRates, totalRate },
    false,
    amount,
    (text) => text,
  );
  return [tax.name, tax.rate, tax.formattedValue, totalFormatted];
};

// In the second row, 8.25% of 100 is 8.25. Without a number the name and rate remain, but the
// total is null.
test.each([
  ['one rate names itself', ['GST'], '0.1', '20', ['GST', '10', '2', '22']],
  ['several are one tax', ['State', 'City'], '0.0825', '100', ['Sales Tax', '8.25', '8.25', '108.25']],
  ['none', [], '0.2', undefined, ['VAT', '20', undefined, null]],
  ['an amount that is none', [], '0.2', 'a lot', ['VAT', '20', undefined, null]],
])('%s', (_, names, rate, amount, expected) => expect(summary(names, rate, amount)).toEqual(expected));
