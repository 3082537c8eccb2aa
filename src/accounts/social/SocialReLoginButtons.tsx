/*
 * Offers social login again to a person whose linked providers are already known. The identities
 * in the sign-up store are matched against the providers that this device offers, and the buttons
 * that remain share the login and error handlers of useExternalLogin. If nothing matches, a text
 * takes their place.
 */
import { useStore } from 'zustand';
import { signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import type { SignInResponse } from '#src/accounts/auth-flow/usersApi.ts';
import { NoSocialLoginText } from './NoSocialLoginText.tsx';
import { SocialLoginButtons } from './SocialLoginButtons.tsx';
import { useExternalLogin } from './useExternalLogin.ts';
import { useSocialLoginDefinitions } from './useSocialLoginDefinitions.ts';

/** Only the providers that the account already uses. */
export function SocialReLoginButtons({
  onLoadProfile,
}: {
  onLoadProfile: (response: SignInResponse) => unknown;
}) {
  const identities = useStore(signUpStore, (state) => state.externalIdentities);
  // Without onUnknownProfile, the login handler throws for a social account that isn't connected.
  const { createExternalLoginHandler, createExternalLoginErrorHandler } = useExternalLogin({ onLoadProfile });
  // With Apple and Google offered and Google and Facebook linked, only Google remains.
  const definitions = useSocialLoginDefinitions().filter(({ id }) =>
    identities.some(({ identityProvider }) => identityProvider === id),
  );
  if (definitions.length === 0) return <NoSocialLoginText />;
  return (
    <SocialLoginButtons
      definitions={definitions}
      onExternalIdentityLogin={createExternalLoginHandler}
      onError={createExternalLoginErrorHandler}
    />
  );
}
