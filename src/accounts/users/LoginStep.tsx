/*
 * Switches between two screens depending on whether `signUpStore` holds an identity.
 * `SignInScreen` stores one after a successful lookup, and the password screen then takes its
 * place. Going back forgets the identity, which brings the first screen back.
 */
import { useStore } from 'zustand';
import { forgetIdentity, getUserAccountIdentity, signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import { CustomerAccountLink } from '#src/accounts/auth-layout/CustomerAccountLink.tsx';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { getSessionEnd } from '#src/accounts/session/session.ts';
import { __ } from '#src/accounts/texts.ts';
import { settings } from '#src/core/startup/settings.ts';
import { PasswordScreen } from './onDemand.tsx';
import { SignInScreen } from './SignInScreen.tsx';

/** Asks who the person is, and then for proof. */
export function LoginStep() {
  // The subscription is what moves the person on: nothing calls `goToStep` for this change, so
  // reading the store just once would leave the first screen standing.
  const identity = useStore(signUpStore, getUserAccountIdentity);
  if (identity) return <PasswordScreen email={identity.email} onBack={forgetIdentity} />;
  return (
    <>
      <SignInScreen
        title={__('Sign in')}
        subtitle={
          getSessionEnd() === 'expired'
            ? __('Your session has ended. Sign in to continue where you left off.')
            : __('Good to see you again.')
        }
        isRegistrationEnabled
        forgottenPasswordUrl={USER_PATHS.RESET_PASSWORD_REQUEST}
      />
      {settings.QUORVEL_SPA_URL && (
        <CustomerAccountLink
          title={__('Looking to book an appointment?')}
          linkText={__('Go to Quorvel for clients')}
          url={settings.QUORVEL_SPA_URL}
        />
      )}
    </>
  );
}
