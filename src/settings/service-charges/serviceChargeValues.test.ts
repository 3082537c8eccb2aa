/*
 * Checks that a stored charge opens with the right rate type and comes through the conversion to
 * form values and back without a change.
 */
import { expect, test } from 'vitest';
import { toServiceChargeAttributes, toServiceChargeValues } from './serviceChargeValues.ts';

test.each([
  [{ flatRate: '1.50', percentageRate: 0 }, 'FLAT_RATE'],
  [{ flatRate: 0, percentageRate: '10', appliedToNetPrice: true, taxRateId: '7' }, 'PERCENTAGE'],
  [{ flatRate: '2.00', percentageRate: '5', applyToFullValue: false, applyToPackages: true }, 'BOTH'],
])('%j opens as %s and is saved unchanged', (stored, rateType) => {
  // A new charge supplies the other attributes. It is for the whole sale, so the case with
  // packages has to switch that off for its flag to survive.
  const charge = { ...toServiceChargeAttributes(toServiceChargeValues()), name: 'Green fee', ...stored };
  const values = toServiceChargeValues(charge);
  expect(values.rates.rateType).toBe(rateType);
  expect(toServiceChargeAttributes(values)).toEqual(charge);
});
