/*
 * Finds out who is signing in, by email address, mobile number or social account. An email address
 * is looked up here: a known one is stored in `signUpStore` for the password screen, and an
 * unknown one leads to the sign-up or to an error at the field. The mobile number form handles its
 * own request, and a social login goes straight to `onSignedIn`. The chosen tab lives in the
 * shared auth state.
 */
import { useState } from 'react';
import { useAuthContext } from '#src/accounts/auth-flow/AuthContext.tsx';
import { useAuthSteps } from '#src/accounts/auth-flow/AuthStepsContext.ts';
import { externalIdentitiesOf } from '#src/accounts/auth-flow/externalIdentities.ts';
import { getLastIdentifierType, type IdentifierType } from '#src/accounts/auth-flow/lastIdentifierType.ts';
import { signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import { useUsersApi } from '#src/accounts/auth-flow/usersApi.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { orLine, otherScreen } from '#src/accounts/auth-layout/authLook.ts';
import type { SignUpIdentity } from '#src/accounts/sign-up/SignUpWizard.tsx';
import { SocialLoginButtons } from '#src/accounts/social/SocialLoginButtons.tsx';
import { useExternalLogin } from '#src/accounts/social/useExternalLogin.ts';
import { useSocialLoginDefinitions } from '#src/accounts/social/useSocialLoginDefinitions.ts';
import { __ } from '#src/accounts/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { recaptchaService } from '#src/core/session/recaptchaService.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { SegmentedControl } from '#src/design-system/segmented-control/SegmentedControl.tsx';
import { EmailForm } from './EmailForm.tsx';
import { PasswordScreen } from './onDemand.tsx';

/**
 * The placeholder keeps some height free while the form loads, so the content below moves less.
 */
const MobileNumberForm = loadableWithRetry(() => import('./MobileNumberForm.tsx'), {
  fallback: <div className={css({ height: '[150px]' })} />,
});

interface SignInScreenProps {
  title: string;
  subtitle: string;
  /** Whether an unknown address leads to the sign-up. */
  isRegistrationEnabled: boolean;
  /**
   * Stored in the auth state after a successful lookup, for the link on the password screen.
   */
  forgottenPasswordUrl: string;
  /** Called when the address belongs to an account. */
  onIdentified?: () => void;
}

/** Asks for an email address or a mobile number, or signs in with a social account. */
export function SignInScreen({
  title,
  subtitle,
  isRegistrationEnabled,
  forgottenPasswordUrl,
  onIdentified,
}: SignInScreenProps) {
  const { authState, updateAuthState } = useAuthContext();
  const { goToStep, hasStep, onSignedIn } = useAuthSteps();
  const { lookUpIdentity } = useUsersApi();
  const definitions = useSocialLoginDefinitions();
  // Both the caller and the flow must allow the sign-up. Otherwise an unknown address is an error,
  // an unknown social profile gets no handler, and the link to create an account is left out.
  const offersSignUp = isRegistrationEnabled && hasStep('sign_up');
  const social = useExternalLogin({
    onLoadProfile: onSignedIn,
    onUnknownProfile: offersSignUp ? signUp : undefined,
  });
  // Passed as a function, so it runs for the first render alone. The opening tab then stays put
  // even if the remembered type changes later.
  const [openingType] = useState(getLastIdentifierType);
  const type = authState.identifierType ?? openingType;

  // A social profile without an account arrives as `newcomer`. The other routes pass nothing; an
  // address typed so far is already in the auth state.
  function signUp(newcomer?: SignUpIdentity) {
    updateAuthState({ newcomer });
    goToStep('sign_up');
  }

  // `EmailForm` shows a returned text at the field and takes undefined as success. A rejection
  // becomes its general failure message.
  async function identify(email: string) {
    // The lookup isn't awaited here, so it runs while the password screen loads. `Promise.all`
    // waits for both, and if either rejects, nothing is stored.
    const lookup = lookUpIdentity(email, await recaptchaService.getToken('login'));
    const [{ body }] = await Promise.all([lookup, PasswordScreen.preload()]);
    if (!body.data) {
      if (!offersSignUp) return __('We couldn’t find an account with this email address.');
      signUp();
      return undefined;
    }
    // Must come before the store changes, since a new identity can bring up the password screen at
    // once, and that screen reads this URL.
    updateAuthState({ forgottenPasswordUrl });
    // Both values are set in one call. Otherwise the password screen could briefly judge the new
    // identity by the previous account's external identities.
    signUpStore.setState({ identity: { email }, externalIdentities: externalIdentitiesOf(body.included) });
    onIdentified?.();
    return undefined;
  }

  const segment = (identifierType: IdentifierType) => ({
    isSelected: type === identifierType,
    // A choice made here takes precedence over `openingType` from then on.
    onAction: () => updateAuthState({ identifierType }),
  });
  return (
    <>
      <AuthHeading title={title}>{subtitle}</AuthHeading>
      <SegmentedControl aria-label={__('Sign in with')} fixedWidth="100%" itemsDistribution="evenly">
        <SegmentedControl.Item label={__('Email')} {...segment('email')} />
        <SegmentedControl.Item label={__('Mobile number')} {...segment('phone')} />
      </SegmentedControl>
      {type === 'email' ? <EmailForm onSubmit={identify} /> : <MobileNumberForm />}
      <p className={orLine}>{__('or')}</p>
      <SocialLoginButtons
        definitions={definitions}
        onExternalIdentityLogin={social.createExternalLoginHandler}
        onError={social.createExternalLoginErrorHandler}
      />
      {offersSignUp && (
        <p className={otherScreen}>
          {__('New to Quorvel?')} <LinkButton onAction={() => signUp()}>{__('Create an account')}</LinkButton>
        </p>
      )}
    </>
  );
}
