/*
 * Checks how a patch test's state and the need for one combine into a mark, including that an
 * unconfirmed test gives "disabled" even when its status is FAILED.
 */
import { expect, test } from 'vitest';
import { patchTestVariant } from './patchTestVariant.ts';

test.each([
  ['failed', { status: 'FAILED', confirmationRequired: false }, false, 'danger'],
  ['failed, but not confirmed', { status: 'FAILED', confirmationRequired: true }, false, 'disabled'],
  ['passed where one is needed', { status: 'PASSED', confirmationRequired: false }, true, 'positive'],
  ['none where one is needed', null, true, 'disabled'],
  ['none, and none needed', null, false, undefined],
])('a patch test: %s', (_, patchTest, isRequired, variant) =>
  expect(patchTestVariant(patchTest, isRequired)).toBe(variant),
);
