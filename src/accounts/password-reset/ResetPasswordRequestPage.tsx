/*
 * Asks for an email address and requests a reset link for it. The page owns the form and the
 * isSubmitted flag, while ResetPasswordRequestForm draws the submit button, the form's error and
 * the success message. A successful request sets the flag, which removes the heading, the field
 * and the back button and leaves the success message with its own way back to sign-in. A failure
 * becomes an error of the whole form and leaves the field in place.
 */
import { useState } from 'react';
import { describeFailure } from '#src/accounts/auth-flow/authErrors.ts';
import { ONLY_FIELD, QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import { buildResetPasswordInstructionsRequest } from '#src/accounts/auth-flow/requestBodies.ts';
import { sendCommand } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { formRows } from '#src/accounts/auth-layout/authLook.ts';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { BackButton } from '#src/accounts/auth-layout/BackButton.tsx';
import { BackToLoginButton } from '#src/accounts/auth-layout/BackToLoginButton.tsx';
import { SuccessfulFlowForm } from '#src/accounts/auth-layout/SuccessfulFlowForm.tsx';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { formValidators } from '#src/core/validators/formValidators.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';

interface Values {
  email: string;
}

const Fields = FormBinding.of<Values>();

/**
 * The email field isn't a child of this form part, so SuccessfulFlowForm can't be relied on to
 * hide it; the page does that with the same flag. backTo is where the button of the success
 * message leads.
 */
const ResetPasswordRequestForm = ({ isSubmitted, backTo }: { isSubmitted: boolean; backTo: string }) => (
  <SuccessfulFlowForm
    isSubmitted={isSubmitted}
    buttonText={__('Reset password')}
    success={{
      title: __('Reset email sent!'),
      subtitle: __(
        'Please check your inbox to reset your password. If you didn’t receive your email, please check your junk mail folder.',
      ),
      withDesktopIcon: true,
      mobileButtonFullWidth: true,
      button: <BackToLoginButton backTo={backTo} buttonText={__('Back to log in')} />,
    }}
  >
    <FormBinding.FormError />
  </SuccessfulFlowForm>
);

export default function ResetPasswordRequestPage() {
  // The state is null when the address is opened directly, and the cast checks nothing at run
  // time. Both values therefore have a fallback: an empty email and the usual sign-in address.
  const known = useRouterLocation().state as { email?: string; signInUrl?: string } | null;
  // Nothing sets this back to false, so the success message stays until the page is left.
  const [isSubmitted, setSubmitted] = useState(false);

  async function submit(values: Values, { setErrors }: FormHelpers<Values>) {
    try {
      // Spaces around the address are removed only in the request; the field keeps what was typed.
      await sendCommand(buildResetPasswordInstructionsRequest({ email: values.email.trim() }));
      // Set only after the command has succeeded, so a failed request never shows the success
      // message.
      setSubmitted(true);
    } catch (error) {
      // `_error` belongs to the form as a whole and not to the email field.
      setErrors({ _error: describeFailure(error) });
    }
  }

  return (
    <AuthPage>
      <FormBinding {...QUIET_ON_BLUR} initialValues={{ email: known?.email ?? '' }} onSubmit={submit}>
        <FormBinding.Form fullWidth className={formRows}>
          {!isSubmitted && (
            <>
              <AuthHeading title={__('Forgot your password?')}>
                {__('We’ll email you a link to choose a new one.')}
              </AuthHeading>
              <Fields.EmailField
                name="email"
                label={__('Email')}
                autoComplete="username"
                {...ONLY_FIELD}
                validate={[formValidators.requiredText(__('Enter your email address')), formValidators.email]}
              />
            </>
          )}
          <ResetPasswordRequestForm
            isSubmitted={isSubmitted}
            backTo={known?.signInUrl ?? USER_PATHS.SIGN_IN}
          />
        </FormBinding.Form>
      </FormBinding>
      {!isSubmitted && <BackButton onAction={() => navigateBack()} />}
    </AuthPage>
  );
}
