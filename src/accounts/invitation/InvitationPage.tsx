/*
 * Takes a visitor without a session from the invitation's first screen either to a new account or
 * to signing in. The path picks the step, and one wizard provider surrounds them all, so an
 * identity chosen on the first screen is still there in the details step. Moves between the steps
 * keep the query parameters. Signing in doesn't lead to another address: it announces the new
 * session, and the page around this one then switches its view.
 */
import { useStore } from 'zustand';
import { useOwnPath } from '#src/accounts/auth-flow/address.ts';
import { AuthFlow } from '#src/accounts/auth-flow/AuthFlow.tsx';
import { AUTH_FLOW_TYPES } from '#src/accounts/auth-flow/flowTypes.ts';
import { forgetIdentity, getUserAccountIdentity, signUpStore } from '#src/accounts/auth-flow/signUpState.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { orLine, otherScreen } from '#src/accounts/auth-layout/authLook.ts';
import { BackButton } from '#src/accounts/auth-layout/BackButton.tsx';
import { USER_PATHS } from '#src/accounts/paths.ts';
import {
  type SignUpIdentity,
  SignUpWizardProvider,
  useSignUpWizard,
} from '#src/accounts/sign-up/SignUpWizard.tsx';
import { SocialLoginButtons } from '#src/accounts/social/SocialLoginButtons.tsx';
import { createExternalLoginErrorHandler } from '#src/accounts/social/useExternalLogin.ts';
import { useSocialLoginDefinitions } from '#src/accounts/social/useSocialLoginDefinitions.ts';
import { __, html__ } from '#src/accounts/texts.ts';
import { PasswordScreen } from '#src/accounts/users/onDemand.tsx';
import { SignInScreen } from '#src/accounts/users/SignInScreen.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { navigateToWithSearch, returnTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { LinkButton } from '#src/design-system/links/LinkButton.tsx';
import { INVITATION_PATHS, invitationHeading, type LocationInfo } from './invitation.ts';
import { InvitationDetailsStep } from './InvitationDetailsStep.tsx';
import { useExternalIdentityInvitationLogin } from './useInvitationAcceptance.ts';

const { BASE, DETAILS, PASSWORD, JOIN } = INVITATION_PATHS;

/**
 * The provider is set after the spread, so it wins over one in the invitee's data. This marks the
 * identity as the platform's own, which leads to the steps with a password instead of the social
 * form.
 */
const invitedIdentity = ({ invitee }: LocationInfo): SignUpIdentity => ({
  ...invitee,
  identityProvider: 'quorvel',
});

/**
 * Whether the invited address already has an account decides the main button: signing in if it
 * has, filling in details if not. In the second case, a smaller link still offers signing in, for
 * people whose account uses another address.
 */
function InvitationLanding({ details }: { details: LocationInfo }) {
  const { updateWizardState } = useSignUpWizard();
  const definitions = useSocialLoginDefinitions();
  const logIn = useExternalIdentityInvitationLogin();
  const { email, hasAccount } = details.invitee;
  const toSignIn = () => navigateToWithSearch(JOIN);

  // The identity is set again before moving on, so the details step starts with the invited
  // address whatever the wizard's state held before.
  function toDetails() {
    updateWizardState({ identity: invitedIdentity(details) });
    navigateToWithSearch(DETAILS);
  }

  // The bdi elements isolate the business's name and the email address, so that text in another
  // writing direction can't reorder the sentence around them.
  return (
    <>
      <AuthHeading title={invitationHeading(details).title}>
        {html__('%{business} has invited %{email} to join the team.', {
          business: <bdi>{details.providerName}</bdi>,
          email: <bdi>{email}</bdi>,
        })}
      </AuthHeading>
      <Button size="l" isFull onAction={hasAccount ? toSignIn : toDetails}>
        {hasAccount ? __('Sign in') : __('Continue with email')}
      </Button>
      <p className={orLine}>{__('or')}</p>
      <SocialLoginButtons
        definitions={definitions}
        onExternalIdentityLogin={logIn}
        onError={createExternalLoginErrorHandler}
      />
      {!hasAccount && (
        <p className={otherScreen}>
          {__('Already have an account?')} <LinkButton onAction={toSignIn}>{__('Sign in')}</LinkButton>
        </p>
      )}
    </>
  );
}

/**
 * Shows one of two screens at the same address, depending on whether the sign-up store knows an
 * identity. Without one it asks who is signing in, and with one it asks for the password.
 */
function InvitationLoginStep() {
  const known = useStore(signUpStore, getUserAccountIdentity);
  const signInUrl = buildAppUrl(JOIN, { keepQueryParams: true });
  // Going back only clears the stored identity. The store subscription above then renders this
  // component again, and the first sign-in screen returns without any navigation.
  if (known) return <PasswordScreen email={known.email} onBack={forgetIdentity} signInUrl={signInUrl} />;
  // Registration is switched off on this screen, because new accounts for an invitation are
  // created through the details step. The back button leads to the invitation's first screen with
  // the query parameters intact.
  return (
    <>
      <SignInScreen
        title={__('Sign in')}
        subtitle={__('Accept the invitation with an account you already have.')}
        isRegistrationEnabled={false}
        forgottenPasswordUrl={USER_PATHS.RESET_PASSWORD_REQUEST}
      />
      <BackButton onAction={() => returnTo(buildAppUrl(BASE, { keepQueryParams: true }))} />
    </>
  );
}

// The address stays the same, including the token; once there is a session, it shows the page for signed-in people.
const stayForAcceptance = () => moduleRegistry.eventBus.emit('user-authenticated');

/**
 * Matches the path against the invitation's known steps. The session isn't checked here, as the
 * parent renders this only for people who are signed out.
 */
function VisitorRoutes({ details }: { details: LocationInfo }) {
  const path = useOwnPath();
  // Both paths must render the same component in the same place. React then keeps its state when
  // the address changes, and with it the details entered before the password step; two separate
  // branches with different components would lose them.
  if (path === DETAILS || path === PASSWORD) return <InvitationDetailsStep />;
  // Only the login screen is supplied to the flow, and a successful sign-in runs stayForAcceptance
  // in place of a redirect.
  if (path === JOIN)
    return (
      <AuthFlow
        flowType={AUTH_FLOW_TYPES.INVITATION}
        screens={{ login: InvitationLoginStep }}
        onSignedIn={stayForAcceptance}
      />
    );
  // An unfamiliar path goes to the first screen instead of an error, and keeps the query
  // parameters so the invitation can still be opened.
  return path === BASE ? <InvitationLanding details={details} /> : <Redirect to={BASE} keepQueryParams />;
}

/** The steps for a visitor who isn't signed in. */
export const InvitationPage = ({ details }: { details: LocationInfo }) => (
  <SignUpWizardProvider initialIdentity={invitedIdentity(details)}>
    <VisitorRoutes details={details} />
  </SignUpWizardProvider>
);
