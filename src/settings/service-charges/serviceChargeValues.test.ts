import { expect, test } from 'vitest';
import {
  toServiceChargeAttributes,
  toServiceChargeValues,
  trackChargeChanges,
} from './serviceChargeValues.ts';

test.each([
  [{ flatRate: '1.50', percentageRate: 0 }, 'FLAT_RATE'],
  [{ flatRate: 0, percentageRate: '10', appliedToNetPrice: true, taxRateId: '7' }, 'PERCENTAGE'],
  [{ flatRate: '2.00', percentageRate: '5', applyToFullValue: false, applyToPackages: true }, 'BOTH'],
])('%j opens as %s and is saved unchanged', (stored, rateType) => {
  const charge = { ...toServiceChargeAttributes(toServiceChargeValues()), name: 'Green fee', ...stored };
  const values = toServiceChargeValues(charge);
  expect(values.rateType).toBe(rateType);
  expect(toServiceChargeAttributes(values)).toEqual(charge);
});

test('only what was changed is sent, but the two rates together', () => {
  const blank = toServiceChargeAttributes(toServiceChargeValues());
  const charge = { ...blank, id: '1', name: 'Green fee', flatRate: '1.50' };
  const dearer = { ...toServiceChargeValues(charge), flatRate: '2' };
  expect(trackChargeChanges(charge)(dearer)).toEqual({ flatRate: '2', percentageRate: 0 });
});
