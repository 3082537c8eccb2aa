/*
 * Lets a person who followed a reset link choose a new password. The email and token are taken
 * from the address once, and submit sends the token together with the typed values. The outcome
 * then decides what is drawn: the form, its success view, or SpentLink when the token is missing
 * or refused. Once the token has been used or refused it is dropped from the address, but after
 * another failure it stays, so the form can be sent again.
 */
import { useState } from 'react';
import { dropQueryParameter } from '#src/accounts/auth-flow/address.ts';
import { describeFailure, firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import { ONLY_FIELD, QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import { buildResetPasswordRequest } from '#src/accounts/auth-flow/requestBodies.ts';
import { sendCommand } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { BackToLoginButton } from '#src/accounts/auth-layout/BackToLoginButton.tsx';
import { SuccessfulFlowForm } from '#src/accounts/auth-layout/SuccessfulFlowForm.tsx';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { restartSession } from '#src/accounts/session/session.ts';
import { __ } from '#src/accounts/texts.ts';
import { rulesOfNewPassword } from '#src/accounts/users/PasswordFormFields.tsx';
import { SIGN_UP_ERRORS } from '#src/accounts/wire.ts';
import { currentHistory } from '#src/core/routing/history.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';

const Fields = FormBinding.of<Values>();

/**
 * The Values type is derived from this object, so a field added here is also known to the
 * validator, submit and the bound fields.
 */
const resetPasswordInitialValues = { password: '', passwordConfirmation: '' };
type Values = typeof resetPasswordInitialValues;

/**
 * A missing parameter gives null and an empty one gives '', and the page treats both as no token.
 * URLSearchParams reads a bare + as a space, so a plus sign in the email has to arrive as %2B.
 */
export function parseResetPasswordQuery(search: string) {
  const query = new URLSearchParams(search);
  return { email: query.get('email'), token: query.get('reset_password_token') };
}

/**
 * The error is put on the second field: 'abc' and 'abd' mark passwordConfirmation. Two empty
 * fields are equal and pass here, so emptiness is left to the rules of the fields.
 */
const checkConfirmation = ({ password, passwordConfirmation }: Values) =>
  password === passwordConfirmation ? undefined : { passwordConfirmation: __('The passwords don’t match') };

/**
 * The email from the link is handed on with the redirect, so the person needn't type it again. It
 * may be null, and the request page then starts with an empty field.
 */
const SpentLink = ({ email }: { email: string | null }) => (
  <>
    <AuthHeading title={__('This link no longer works')}>
      {__('It has already been used or has expired. Your password hasn’t been changed.')}
    </AuthHeading>
    <Button
      size="l"
      isFull
      {...ONLY_FIELD}
      onAction={() => redirectTo(USER_PATHS.RESET_PASSWORD_REQUEST, { userState: { email } })}
    >
      {__('Get a new link')}
    </Button>
  </>
);

export default function ResetPasswordPage() {
  // Kept in state because submit later removes the token from the address. Reading the address on
  // each render would lose the token after a success and show SpentLink in place of the success
  // view.
  const [{ email, token }] = useState(() => parseResetPasswordQuery(currentHistory().location.search));
  // Stays undefined until the password is changed or the token is refused. Other errors leave it
  // alone, so the form remains with what was typed.
  const [outcome, setOutcome] = useState<'changed' | 'refused'>();

  async function submit(values: Values, { setErrors }: FormHelpers<Values>) {
    try {
      // The form is drawn only when there is a token, so the empty string merely satisfies the
      // type.
      await sendCommand(buildResetPasswordRequest({ ...values, resetPasswordToken: token ?? '' }));
      // The success view doesn't wait for the session, as the restart isn't awaited.
      setOutcome('changed');
      // The new password ends all sessions of the account, possibly including this one.
      void restartSession();
    } catch (error) {
      // Leaving here skips the removal of the token below, so even a reload can still use the
      // link.
      if (firstErrorCode(error) !== SIGN_UP_ERRORS.INVALID_TOKEN)
        return setErrors({ _error: describeFailure(error) });
      setOutcome('refused');
    }
    // Reached after a change or a refusal, when the token has no further use.
    dropQueryParameter('reset_password_token');
  }

  const success = {
    title: __('Your password has been changed'),
    subtitle: __('You can now sign in with your new password.'),
    withDesktopIcon: true,
    mobileButtonFullWidth: true,
    button: <BackToLoginButton buttonText={__('Back to log in')} />,
  };
  return (
    <AuthPage>
      {!token || outcome === 'refused' ? (
        <SpentLink email={email} />
      ) : (
        <FormBinding
          {...QUIET_ON_BLUR}
          initialValues={resetPasswordInitialValues}
          validate={checkConfirmation}
          onSubmit={submit}
        >
          <FormBinding.Form fullWidth>
            <SuccessfulFlowForm
              isSubmitted={outcome === 'changed'}
              success={success}
              buttonText={__('Change password')}
            >
              <AuthHeading title={__('Choose a new password')}>{email && <bdi>{email}</bdi>}</AuthHeading>
              {/* Tells a password manager which account this password belongs to. */}
              <input hidden readOnly name="username" autoComplete="username" value={email ?? ''} />
              <Fields.PasswordField
                name="password"
                label={__('New password')}
                autoComplete="new-password"
                {...ONLY_FIELD}
                {...rulesOfNewPassword()}
              />
              <Fields.PasswordField
                name="passwordConfirmation"
                label={__('Confirm new password')}
                autoComplete="new-password"
              />
              <FormBinding.FormError />
            </SuccessfulFlowForm>
          </FormBinding.Form>
        </FormBinding>
      )}
    </AuthPage>
  );
}
