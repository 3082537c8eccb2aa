/*
 * Checks the arithmetic of pay corrections on small amounts: the new total, the list of
 * corrections to send, the ids of those taken back, and the total before any correction. Amounts
 * go in as decimal strings, and results are compared exactly, so a floating-point remainder would
 * fail a case.
 */
import { expect, test } from 'vitest';
import {
  buildAdjustmentsPayload,
  calculateAdjustedTotal,
  collectDeletedAdjustmentIds,
  type PayrunAdjustmentValues,
  totalBeforeAdjustments,
} from './adjustments.ts';

/**
 * Holds the two required parts. Corrections are optional for each kind, so a case spreads this and
 * adds what it needs.
 */
const NONE: PayrunAdjustmentValues = { notes: {}, deletedAdjustments: {} };
const kinds = ['WAGES', 'TIPS'] as const;

// Taking back a deduction adds it again: 100 + 20 + 5 gives 125, and 100 − 15.5 + 5 gives 89.5.
test.each([
  ['nothing changes the total', '100.00', NONE, 100],
  [
    'an addition, and a deduction that is taken back',
    '100.00',
    {
      ...NONE,
      TIPS: { type: 'ADD', number: '20' },
      deletedAdjustments: { TIPS: [{ id: '1', amount: '-5.00' }] },
    },
    125,
  ],
  [
    'a deduction beside one that is taken back',
    '100.00',
    {
      ...NONE,
      WAGES: { type: 'SUBTRACT', number: '15.5' },
      deletedAdjustments: { WAGES: [{ id: '1', amount: '-5.00' }] },
    },
    89.5,
  ],
  ['what is no number counts nothing', '', { ...NONE, WAGES: { type: 'ADD', number: 'x' } }, 0],
  ['no tenth of a penny is left over', '0.10', { ...NONE, WAGES: { type: 'ADD', number: '0.20' } }, 0.3],
])('%s', (_, total, adjustments, expected) =>
  expect(calculateAdjustedTotal({ total, adjustments, compensationTypes: kinds })).toBe(expected),
);

// COMMISSIONS drops out because its number is zero, and WAGES comes first although TIPS is written
// first.
test('only what changes something is sent, in the order of the kinds', () => {
  expect(
    buildAdjustmentsPayload({
      ...NONE,
      TIPS: { type: 'ADD', number: '7' },
      COMMISSIONS: { type: 'ADD', number: '0' },
      WAGES: { type: 'SUBTRACT', number: '15.5' },
      notes: { WAGES: 'Uniform' },
    }),
  ).toEqual([
    { amount: '-15.5', compensationType: 'WAGES', note: 'Uniform' },
    { amount: '7', compensationType: 'TIPS', note: '' },
  ]);
});

test('what a person was owed before the corrections', () => {
  expect(
    totalBeforeAdjustments({ total: '56.00', adjustments: [{ amount: '10.00' }, { amount: '-4.00' }] }),
  ).toBe('50.00');
  // Two decimals would turn 0.799 into 0.80.
  expect(totalBeforeAdjustments({ total: '0.899', adjustments: [{ amount: '0.100' }] })).toBe('0.799');
  // Without corrections the text comes back as it was, not padded to 56.00.
  expect(totalBeforeAdjustments({ total: '56.0', adjustments: [] })).toBe('56.0');
  expect(
    collectDeletedAdjustmentIds({ TIPS: [{ id: '2', amount: '1' }], WAGES: [{ id: '1', amount: '1' }] }),
  ).toEqual(['2', '1']);
});
