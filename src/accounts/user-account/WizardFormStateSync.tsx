import { useEffect } from 'react';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';

interface CurrentForm {
  isFormValid: boolean;
  isFormSubmitting: boolean;
  submitForm: () => Promise<unknown>;
}

/** Render it inside a step's form, so that the wizard's buttons outside can submit it and show that it is busy. */
export function WizardFormStateSync() {
  const { isValid, isSubmitting, dirty, submitForm } = FormBinding.useFormContext();
  const { setWizardStore } = useWizardContext();
  useEffect(() => {
    const currentForm: CurrentForm = { isFormValid: isValid, isFormSubmitting: isSubmitting, submitForm };
    setWizardStore((store) => ({ ...store, currentForm }));
  }, [isValid, isSubmitting, dirty, submitForm, setWizardStore]);
  return null;
}

export const useCurrentForm = () => useWizardContext().wizardStore.currentForm as CurrentForm | undefined;
