/*
 * Signs a person in whose address is already known. `signUpStore` tells whether the account has a
 * password: if so, the form sends it through `withSecondFactor`, which can bring in a further
 * check, and otherwise social buttons appear. Both ways end in `finish`, which hands the response
 * to the auth flow. Errors stay on this screen, at the password field or above the button.
 */
import { use } from 'react';
import { useStore } from 'zustand';
import { useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { QUIET_ON_BLUR } from '#src/accounts/auth-flow/formOptions.ts';
import { describeFailure, firstErrorCode } from '#src/accounts/auth-flow/authErrors.ts';
import { useAuthSteps } from '#src/accounts/auth-flow/AuthStepsContext.ts';
import { isPlatformIdentity } from '#src/accounts/auth-flow/externalIdentities.ts';
import { signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import { type SignInResponse, useUsersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { BackButton } from '#src/accounts/auth-layout/BackButton.tsx';
import { SocialReLoginButtons } from '#src/accounts/social/SocialReLoginButtons.tsx';
import { __, html__ } from '#src/accounts/texts.ts';
import { SIGN_IN_ERRORS } from '#src/accounts/wire.ts';
import { ApiRequestError } from '#src/core/rest/ApiRequestError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { LoginSourceContext } from '#src/core/phone/LoginSourceContext.ts';
import { recaptchaService } from '#src/core/session/recaptchaService.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { PasswordFormFields, passwordInitialValues } from './PasswordFormFields.tsx';
import { useSecondFactor } from './useSecondFactor.tsx';

type Values = typeof passwordInitialValues;

/**
 * Either the specific error code or a plain 401 status counts as a wrong password.
 */
const isWrongPassword = (error: unknown) =>
  firstErrorCode(error) === SIGN_IN_ERRORS.WRONG_PASSWORD ||
  (error instanceof ApiRequestError && error.status === 401);

interface PasswordScreenProps {
  email: string;
  onBack: () => void;
  /** Where to return after requesting a new password, if not to the usual sign-in. */
  signInUrl?: string;
}

/** Asks for the password of a known address. An account without one gets its social buttons. */
export default function PasswordScreen({ email, onBack, signInUrl }: PasswordScreenProps) {
  // `SignInScreen` puts this into the auth state once it has found the account. Without it, the
  // link for a forgotten password is left out.
  const { forgottenPasswordUrl } = useAuthContext().authState;
  const { onSignedIn } = useAuthSteps();
  const { signIn } = useUsersApi();
  const { withSecondFactor, secondFactorDialog } = useSecondFactor();
  const { setLoginSource } = use(LoginSourceContext);
  // An account has a password if one of its identities belongs to the platform itself. An empty
  // list therefore leads to the social buttons.
  const hasPassword = useStore(signUpStore, ({ externalIdentities }) =>
    externalIdentities.some(({ identityProvider }) => isPlatformIdentity(identityProvider)),
  );

  // The login source is set first, because `onSignedIn` passes control to the flow.
  function finish(response: SignInResponse) {
    setLoginSource('email');
    onSignedIn(response);
  }

  async function submit({ password }: Values, { setErrors }: FormHelpers<Values>) {
    try {
      // The reCAPTCHA token is fetched inside the callback, so each call gets a fresh one. Such a
      // token can be verified just once, and a repeated request with the old one would be refused.
      const response = await withSecondFactor(async (run) =>
        signIn(email, password, run?.runToken, run?.runId, await recaptchaService.getToken('login')),
      );
      // Without a response there is no sign-in and no message, and the form stays as it is.
      if (response) finish(response);
    } catch (error) {
      if (firstErrorCode(error) === SIGN_IN_ERRORS.TOO_MANY_ATTEMPTS)
        return setErrors({
          password: __('Too many incorrect passwords. Wait a while, or choose a new password.'),
        });
      // A wrong password is shown at the field, where it can be corrected. Anything else goes to
      // `_error`, which `FormBinding.FormError` displays.
      setErrors(
        isWrongPassword(error)
          ? { password: __('This password is incorrect.') }
          : { _error: describeFailure(error) },
      );
    }
  }

  // The address and the return URL travel as `userState`, apart from the target URL. Both layouts
  // below use this link.
  const forgottenPassword = forgottenPasswordUrl && (
    <LinkButton
      onAction={() => navigateTo(forgottenPasswordUrl, { userState: { email, signInUrl } })}
      css={{ justifySelf: 'center' }}
    >
      {__('Forgot your password?')}
    </LinkButton>
  );
  // `bdi` keeps the address from disturbing the order of the words around it in right-to-left
  // languages.
  const who = { email: <bdi>{email}</bdi> };
  // This branch must stay below the hooks: `hasPassword` can change with the store, and React
  // needs the same hooks in each render.
  if (!hasPassword) {
    return (
      <>
        <AuthHeading title={__('Welcome back')}>
          {html__('You don’t need a password to sign in as %{email}.', who)}
        </AuthHeading>
        <SocialReLoginButtons onLoadProfile={finish} />
        {forgottenPassword}
        <BackButton onAction={onBack} />
      </>
    );
  }

  const actions = (
    <>
      <FormBinding.FormError />
      <FormSubmitButton size="l" isFull>
        {__('Sign in')}
      </FormSubmitButton>
      {forgottenPassword}
    </>
  );
  return (
    <>
      <AuthHeading title={__('Welcome back')}>{html__('Enter the password for %{email}.', who)}</AuthHeading>
      <FormBinding {...QUIET_ON_BLUR} initialValues={passwordInitialValues} onSubmit={submit}>
        <PasswordFormFields actionsButtons={actions} />
      </FormBinding>
      <BackButton onAction={onBack} />
      {secondFactorDialog}
    </>
  );
}
