/*
 * Collects a one-time password and sends it to start e-invoicing. The form wraps whatever children
 * it is given, so the field and the submit button can sit anywhere inside it, as the reconnect
 * modal does. A refusal comes back as form errors, and onConnected runs after a success.
 */
import type { ReactNode } from 'react';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { __ } from '#src/settings/texts.ts';
import { ONE_TIME_PASSWORD_LENGTH } from '#src/settings/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { type Onboarding, onboardingErrors, useOnboardEInvoicing } from './onboardEInvoicing.ts';

const Fields = FormBinding.of<Onboarding>();

const EMPTY: Onboarding = { oneTimePassword: '' };

/** Connects with the password that is typed in its `OneTimePasswordField`. */
export function OneTimePasswordForm({
  onConnected,
  children,
}: {
  onConnected: () => unknown;
  children: ReactNode;
}) {
  const onboard = useOnboardEInvoicing();
  return (
    <FormBinding
      initialValues={EMPTY}
      onSubmit={async (values, { setErrors }) => {
        try {
          await onboard(values);
        } catch (error) {
          // Returning here keeps onConnected from running, so a modal stays open with the errors
          // shown.
          return setErrors(onboardingErrors(error));
        }
        // Outside the try, so an exception thrown by onConnected isn't reported as a refused
        // password.
        onConnected();
      }}
    >
      {children}
    </FormBinding>
  );
}

export const OneTimePasswordField = () => (
  <Fields.DigitCodeField
    name="oneTimePassword"
    label={__('One-time password')}
    length={ONE_TIME_PASSWORD_LENGTH}
    validate={[formValidators.required(), formValidators.minLength(ONE_TIME_PASSWORD_LENGTH)]}
  />
);
