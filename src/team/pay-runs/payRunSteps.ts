// How a pay run is put together.
import type { PayRunItem } from './payRuns.ts';

export const PAYRUN_WIZARD_STEPS = [
  { id: 'LOCATION', url: 'location' },
  { id: 'COMPENSATION_TYPES', url: 'compensation-types' },
  { id: 'SUMMARY', url: 'summary' },
  { id: 'REVIEW_PAYRUN', url: 'review-payrun' },
  { id: 'FINALIZE_PAYRUN', url: 'finalize-payrun' },
] as const;

export type PayrunWizardStepId = (typeof PAYRUN_WIZARD_STEPS)[number]['id'];

export const getPayrunWizardSteps = (skipped: readonly PayrunWizardStepId[]) =>
  PAYRUN_WIZARD_STEPS.filter(({ id }) => !skipped.includes(id));

export interface PayMethodChoice {
  employeeId: string;
  /** Missing if no method is available to them. */
  paymentMethod: string | undefined;
  /** Makes this the person's default method. */
  setDefault: boolean;
}

/** Each person's default method, which is the first one available. */
export const buildDefaultPayMethods = (items: readonly PayRunItem[]): Record<string, PayMethodChoice> =>
  Object.fromEntries(
    items.map(({ employeeId, paymentMethodAvailabilities }) => {
      const paymentMethod = paymentMethodAvailabilities.find(({ value }) => value)?.name;
      return [employeeId, { employeeId, paymentMethod, setDefault: false }];
    }),
  );
