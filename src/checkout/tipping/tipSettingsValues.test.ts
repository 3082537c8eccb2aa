/*
 * Checks which percentages are refused, and that a stored calculation survives the way into a form
 * and back.
 */
import { expect, test } from 'vitest';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import {
  tipCalculationSummary,
  tipPercentageValidation,
  toTipSettingsAttributes,
  toTipSettingsFormValues,
} from './tipSettingsValues.ts';

// The last list is refused at index 2 because "10.0" and 10 are the same number, although their
// texts differ.
test.each([
  [['10', 12.5, '100'], []],
  [
    ['', '0', '100.01', '1.2.3'],
    [0, 1, 2, 3],
  ],
  [[10, '15', '10.0'], [2]],
])('of %j, %j are refused', (list, refused) =>
  expect(Object.keys(tipPercentageValidation('row.list')({ row: { list } }))).toEqual(
    refused.map((index) => `row.list.${index}`),
  ),
);

test.each([
  [{}, 'All items · With service charges · After discounts · With taxes'],
  [
    { includeProducts: false, includeDiscounts: false },
    'All items except Products · With service charges · Before discounts · With taxes',
  ],
  [
    { includeProducts: false, includePackages: false, includeGiftCards: false, includeTaxes: false },
    'Services, Service add-ons, Memberships · With service charges · After discounts · Without taxes',
  ],
])('%j is summed up, and comes back from its form', (stored, summary) => {
  const values = toTipSettingsFormValues(stored);
  expect(tipCalculationSummary(values.tipCalculation).replaceAll(DotCharacter, ' · ')).toBe(summary);
  // A partial match is needed, since the way back writes all flags, including those the stored
  // record left out.
  expect(toTipSettingsAttributes(values)).toMatchObject(stored);
});
