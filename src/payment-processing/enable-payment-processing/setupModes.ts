import { getSafeRedirectPath } from '#src/core/routing/appUrl.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { CARD_PROCESSING_PATHS } from '#src/payment-processing/paths.ts';
import { __ } from '#src/payment-processing/texts.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';

interface SetupMode {
  steps: readonly 'bank-account'[];
  onCompleted: (completion: { redirectTo?: string }) => void;
}

const leave: SetupMode['onCompleted'] = ({ redirectTo }) =>
  navigateBack(getSafeRedirectPath(redirectTo, CARD_PROCESSING_PATHS.ROOT), { strict: true });

const NEW_ACCOUNT: SetupMode = { steps: ['bank-account'], onCompleted: leave };

/** The purposes of the set-up, by their name in the address. */
const SETUP_MODE_CONFIG: Record<string, SetupMode> = {
  'new-account': NEW_ACCOUNT,
  'edit-account': { steps: ['bank-account'], onCompleted: leave },
};
export const getSetupMode = (mode: string) => SETUP_MODE_CONFIG[mode] ?? NEW_ACCOUNT;

/** The label of the open step's button, and what happens once the step has been saved. */
export function useSetupModeStepSubmit(mode: string) {
  const { hasNext, goToNext, wizardStore } = useWizardContext();
  const { redirectTo } = wizardStore as { redirectTo?: string };
  return hasNext
    ? { submitButtonLabel: __('Next step'), onSuccess: goToNext }
    : { submitButtonLabel: __('Save'), onSuccess: () => getSetupMode(mode).onCompleted({ redirectTo }) };
}
