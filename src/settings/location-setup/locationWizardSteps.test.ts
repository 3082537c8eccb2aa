/*
 * Checks the progress numbers and the order of steps of the location wizard, with and without
 * billing steps.
 */
import { expect, test } from 'vitest';
import {
  getLocationWizardProgress,
  getLocationWizardSteps,
  type LocationWizardStep,
} from './locationWizardSteps.ts';

// The columns are the billing flag, the step, its number, the segments and the percentage.
// BILLING_PROFILE fills 3.5 of 5 segments: 70 per cent, rounded up to step 4.
test.each<[boolean, LocationWizardStep, number, number, number]>([
  [false, 'ADDRESS', 3, 4, 75],
  [false, 'WORKING_HOURS', 4, 4, 100],
  [true, 'ADDRESS', 3, 5, 60],
  [true, 'BILLING_PROFILE', 4, 5, 70],
  [true, 'WORKING_HOURS', 5, 5, 100],
])(
  'with billing steps: %s, %s is step %i of %i at %i per cent',
  (showBillingSteps, currentStepId, ...expected) => {
    const { stepNumber, segments, percentage } = getLocationWizardProgress({
      currentStepId,
      showBillingSteps,
    });
    expect([stepNumber, segments, percentage]).toEqual(expected);
  },
);

test('a profile without bank accounts leads on to the opening hours', () => {
  // Drops the first three steps, which are the same in both cases.
  const steps = (selectedProfileHasBankAccounts: boolean) =>
    getLocationWizardSteps({ showBillingSteps: true, selectedProfileHasBankAccounts }).slice(3);
  expect(steps(false)).toEqual(['BILLING_PROFILE', 'WORKING_HOURS']);
  expect(steps(true)).toEqual(['BILLING_PROFILE', 'BANK_ACCOUNT', 'WORKING_HOURS']);
});
