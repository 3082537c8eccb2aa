/*
 * Checks the three flags of getMerchantAgreementChanges for pairs of values before and after an
 * edit.
 */
import { expect, test } from 'vitest';
import {
  getMerchantAgreementChanges,
  type MerchantAgreementValues,
  toMerchantAgreementValues,
} from './merchantAgreementValues.ts';

/**
 * null gives the defaults: no id, inactive, both fees paid by the merchant, a share of 100.
 */
const NONE = toMerchantAgreementValues(null);
const ACTIVE: MerchantAgreementValues = { ...NONE, id: '1', active: true };

// The expected flags follow the key order of the returned object. In the last row "100" equals 100
// as a number, so no fee has changed.
test.each([
  ['switched on for the first time', NONE, { ...NONE, active: true }, [true, false, false]],
  ['other fees of an active one', ACTIVE, { ...ACTIVE, processingFees: false }, [false, true, true]],
  ['other fees of one that is off', NONE, { ...NONE, processingFees: false }, [false, false, false]],
  ['nothing', ACTIVE, { ...ACTIVE, newClientFeesCommission: '100' }, [false, true, false]],
])('%s', (_, before, now, expected) =>
  expect(Object.values(getMerchantAgreementChanges(before, now))).toEqual(expected),
);
