/*
 * The form for entering a code. It hands the code and the trust choice to `onSubmit` and turns the
 * result into an error: a returned problem goes to the code field, a thrown one to the form as a
 * whole. It never decides what follows an accepted code; that is up to the caller. The way back to
 * the choice of channel goes through the flow context, so the form belongs inside that provider.
 */
import type { ReactNode } from 'react';
import { QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { formRows, otherWays } from '#src/accounts/auth-layout/authLook.ts';
import { __ } from '#src/accounts/texts.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { useTwoFactorAuthFlow } from './useTwoFactorAuthFlow.ts';
import { codeProblemText, TWO_FACTOR_FORM_FIELDS, VerificationCodeField } from './VerificationCodeField.tsx';

const Fields = FormBinding.of<Values>();

/**
 * The keys must match the names of the fields below. The checkbox starts unticked, and stays false
 * when it isn't offered.
 */
const INITIAL_VALUES = { verificationCode: '', trustsDevice: false };
type Values = typeof INITIAL_VALUES;

interface TwoFactorCodeFormProps {
  /**
   * Hides the checkbox only; `trustsDevice` is then submitted with its initial value.
   */
  canTrustDevice: boolean;
  /**
   * Passed in ready-made, so the form needs to know neither the channel nor the waiting time.
   */
  resendButton: ReactNode;
  /** Resolves with the problem with the code, if there is one. */
  onSubmit: (code: string, trustsDevice: boolean) => Promise<Parameters<typeof codeProblemText>[0] | void>;
}

export function TwoFactorCodeForm({ canTrustDevice, resendButton, onSubmit }: TwoFactorCodeFormProps) {
  const { setActiveState } = useTwoFactorAuthFlow();

  async function submit({ verificationCode, trustsDevice }: Values, { setErrors }: FormHelpers<Values>) {
    try {
      const problem = await onSubmit(verificationCode, trustsDevice);
      // No problem means that the caller has finished, closed or changed the screen, so nothing is
      // set here.
      if (problem) setErrors({ verificationCode: codeProblemText(problem) });
    } catch (error) {
      setErrors({ _error: describeFailure(error) });
    }
  }

  return (
    <FormBinding {...QUIET_ON_BLUR} initialValues={INITIAL_VALUES} onSubmit={submit}>
      <FormBinding.Form fullWidth className={formRows}>
        <VerificationCodeField<Values> name={TWO_FACTOR_FORM_FIELDS.VERIFICATION_CODE} />
        {canTrustDevice && <Fields.SingleCheckboxField name="trustsDevice" label={__('Trust this device')} />}
        <FormBinding.FormError />
        <FormSubmitButton size="l" isFull>
          {__('Verify')}
        </FormSubmitButton>
        <div className={otherWays}>
          {resendButton}
          <LinkButton onAction={() => setActiveState('METHOD_SELECTION')}>
            {__('Send it another way')}
          </LinkButton>
        </div>
      </FormBinding.Form>
    </FormBinding>
  );
}
