/*
 * Checks how the plan is cut and extended, how progress is counted, and when a lower fee is among
 * the steps.
 */
import { expect, test } from 'vitest';
import {
  replaceFuture,
  type RetentionStep,
  segmentsCompletedFor,
  stepsAfterReason,
} from './retentionPlan.ts';

const PLAN: RetentionStep[] = [
  'REASON',
  'MARKETPLACE_FEES_EXPLAINED',
  'STATISTICS',
  'DISCOUNT_OFFER',
  'SUCCESS',
];

test('an answer decides what follows, and drops what was to follow', () => {
  expect(replaceFuture(PLAN, 'REASON', ['STATISTICS', 'SUCCESS'])).toEqual([
    'REASON',
    'STATISTICS',
    'SUCCESS',
  ]);
  // toBe asks for the very same array, not an equal copy.
  expect(replaceFuture(PLAN, 'CONTACT_FORM', ['SUCCESS'])).toBe(PLAN);
  // STATISTICS has index 2, which counts as 3. A missing step has index -1, which counts as 0.
  expect(segmentsCompletedFor(PLAN, 'STATISTICS')).toBe(3);
  expect(segmentsCompletedFor(PLAN, 'CONTACT_FORM')).toBe(0);
});

test('nobody is offered a lower fee twice', () => {
  expect(stepsAfterReason('fees', true)).toContain('DISCOUNT_OFFER');
  expect(stepsAfterReason('fees', false)).not.toContain('DISCOUNT_OFFER');
});
