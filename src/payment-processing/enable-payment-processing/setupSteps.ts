import { loadableStep } from '#src/shared-ui/wizard/loadableStep.tsx';
import { getSetupMode } from './setupModes.ts';

const STEPS = {
  verification: loadableStep(() => import('./VerificationEntry.tsx')),
  'bank-account': loadableStep(
    () => import('#src/payment-processing/payout-account/BankAccountFormContainer.tsx'),
  ),
};

/** Adyen's set-up is a verification, with an address of its own. */
export const getSetupWizardSteps = (mode: string, isAdyen: boolean) =>
  (isAdyen ? (['verification'] as const) : getSetupMode(mode).steps).map((id) => ({
    id,
    component: STEPS[id],
  }));
