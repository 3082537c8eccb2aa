/*
 * Checks how a picked address reaches the billing details, when a French number counts as a SIRET,
 * and at which number of days each phase of the reminder begins.
 */
import { expect, test } from 'vitest';
import { applyPickedAddress, getFrenchBusinessIdentifiers, toLocationFormValues } from './locationValues.ts';
import { getNf525Phase } from './nf525Phase.ts';

/**
 * The region is picked as `region1` but expected as `state` in the billing details, so the
 * renaming is tested, too.
 */
const PICKED = { street: '5 Rose Street', city: 'Leeds', postalCode: 'LS1', region1: 'Yorkshire' };

test.each([
  [true, { street: '5 Rose Street', city: 'Leeds', postalCode: 'LS1', state: 'Yorkshire' }],
  [false, { street: '', city: 'York', postalCode: '', state: '' }],
])(
  'billing that follows the location (%s) follows a picked address',
  (useLocationAddressForBilling, billing) => {
    const values = toLocationFormValues();
    // York differs from the picked Leeds, so the city shows in both rows whether the billing
    // address was replaced or left alone.
    const locationBillingDetails = {
      ...values.locationBillingDetails,
      useLocationAddressForBilling,
      city: 'York',
    };
    const after = applyPickedAddress({ ...values, locationBillingDetails }, PICKED);
    expect(after.locationAddress.oneLine).toBe('5 Rose Street, LS1 Leeds, Yorkshire');
    expect(after.locationBillingDetails).toMatchObject(billing);
  },
);

test.each([
  ['', null, false],
  ['303265045', '303265045', false],
  ['303 265 045', '303 265 045', false],
  ['30326504500011', '30326504500011', true],
])('the number "%s" is a SIRET: %s, %s', (number, branchNumber, isSiret) => {
  const billingDetails = { ...toLocationFormValues().locationBillingDetails, branchNumber: number };
  expect(getFrenchBusinessIdentifiers({ billingDetails })).toMatchObject({ branchNumber, isSiret });
});

test('the reminder begins four weeks before the deadline', () => {
  // The values stand on both sides of each limit: 29 is too early and 28 begins the first phase, 8
  // and 7 part the two phases, and the last day, 0, isn't overdue yet.
  expect([null, 29, 28, 8, 7, 0, -1].map(getNf525Phase)).toEqual([
    null,
    null,
    'pre4w',
    'pre4w',
    'pre1w',
    'pre1w',
    'overdue',
  ]);
});
