/*
 * Runs the authentication flow with its own login step, for a Meta service that may be waiting for
 * an answer. The step is kept in the route: the first screen stores the identity and redirects to
 * the password URL, where the second screen reads it. After the sign-in, the response goes to the
 * waiting service, or else the person enters the application.
 */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { AuthFlow } from '#src/accounts/auth-flow/AuthFlow.tsx';
import { AUTH_FLOW_TYPES } from '#src/accounts/auth-flow/flowTypes.ts';
import { getUserAccountIdentity, signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import type { SignInResponse } from '#src/accounts/auth-flow/usersApi.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useRouteParams } from '#src/core/routing/useRouterLocation.ts';
import { PasswordScreen } from './onDemand.tsx';
import { isAskedByMeta, redirectToMetaAfterSignIn } from './redirectToMetaAfterSignIn.ts';
import { SignInFrame } from './SignInFrame.tsx';
import { SignInScreen } from './SignInScreen.tsx';
import { useSessionEntry } from './useSessionEntry.ts';

const { SIGN_IN_WITH_QUORVEL, RESET_PASSWORD_REQUEST } = USER_PATHS;

/**
 * Unknown addresses get an error here, because registration is off. The query parameters are kept
 * on each redirect between the two screens.
 */
const SignInWithQuorvelScreen = () => (
  <SignInScreen
    title={__('Sign in with Quorvel')}
    subtitle={__('Log in to your Quorvel account to continue.')}
    isRegistrationEnabled={false}
    forgottenPasswordUrl={RESET_PASSWORD_REQUEST}
    onIdentified={() => redirectTo(`${SIGN_IN_WITH_QUORVEL}/password`, { keepQueryParams: true })}
  />
);

function SignInWithQuorvelPasswordScreen({ identityScreenUrl }: { identityScreenUrl: string }) {
  const identity = useStore(signUpStore, getUserAccountIdentity);
  // After a reload, it is unknown whose password to ask for.
  useEffect(() => {
    // Redirecting is a side effect, so it waits for the effect; until then the component renders
    // no form.
    if (!identity) redirectTo(identityScreenUrl, { keepQueryParams: true });
  }, [identity, identityScreenUrl]);
  // The identity stays in the store. The route alone decides which screen is shown, so the first
  // one appears regardless.
  const goBack = () => redirectTo(identityScreenUrl, { keepQueryParams: true });
  return identity && <PasswordScreen email={identity.email} onBack={goBack} />;
}

const LoginStep = () =>
  useRouteParams().step === 'password' ? (
    <SignInWithQuorvelPasswordScreen identityScreenUrl={SIGN_IN_WITH_QUORVEL} />
  ) : (
    <SignInWithQuorvelScreen />
  );

/**
 * For people sent here by a Meta service. Even those already signed in are asked, because the service expects an
 * answer. If no service is waiting, for example when returning from the application, they continue where they were.
 */
export default function SignInWithQuorvelPage() {
  const { isWaiting, enter } = useSessionEntry({ skipsWhenSignedIn: !isAskedByMeta() });
  // Keeps the spinner up while the browser leaves for the service. It is never reset, as the page
  // is about to go away.
  const [isLeaving, setLeaving] = useState(false);
  // The call both attempts the redirect and tells whether it took place, so it must run just once
  // for each response.
  const goOn = (response: SignInResponse) =>
    redirectToMetaAfterSignIn(response) ? setLeaving(true) : enter();
  return (
    <SignInFrame isWaiting={isWaiting || isLeaving}>
      <AuthFlow flowType={AUTH_FLOW_TYPES.AUTHENTICATION} screens={{ login: LoginStep }} onSignedIn={goOn} />
    </SignInFrame>
  );
}
