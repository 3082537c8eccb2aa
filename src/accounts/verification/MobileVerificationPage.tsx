/*
 * Chooses the screen for each address of the mobile verification. The provider stands around the
 * routes, so the number and the resend time outlast a move from one screen to the next while the
 * page stays mounted. Whether a code may be requested is decided before the path is looked at.
 * Redirects between the screens keep the query parameters.
 */
import { useOwnPath } from '#src/accounts/auth-flow/address.ts';
import { ONLY_FIELD } from '#src/accounts/auth-flow/formOptions.ts';
import { AuthHeading } from '#src/accounts/auth-layout/AuthHeading.tsx';
import { AuthPage } from '#src/accounts/auth-layout/AuthPage.tsx';
import { AccountPageFrame } from '#src/accounts/auth-layout/pageFrames.tsx';
import {
  INVITED_MEMBER_PATH,
  useAcceptInvitationFlowFlag,
} from '#src/accounts/invitation/useAcceptInvitationFlowFlag.ts';
import { SignedInOnly } from '#src/accounts/session/SignedInOnly.tsx';
import { __ } from '#src/accounts/texts.ts';
import { navigateBack, redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { useRouterLocation } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { ConfirmationCodeScreen, MobileNumberScreen } from './mobileForms.tsx';
import {
  MOBILE_VERIFICATION_ROUTES,
  MobileVerificationProvider,
  useMobileVerification,
} from './MobileVerificationContext.tsx';
import { useSkipMobileVerification } from './useSkipMobileVerification.ts';

const { NUMBER, CODE, FAILURE, NOT_AVAILABLE } = MOBILE_VERIFICATION_ROUTES;

/**
 * The layout that both dead ends share; the caller decides what accepting does.
 */
const CannotVerify = ({ subtitle, onAccept }: { subtitle: string; onAccept: () => unknown }) => (
  <>
    <AuthHeading title={__('We can’t verify your mobile number right now')}>{subtitle}</AuthHeading>
    <Button size="l" isFull {...ONLY_FIELD} onAction={onAccept}>
      {__('Continue')}
    </Button>
  </>
);

/**
 * Here continuing means skipping. The hook runs during rendering and its result becomes the
 * handler, so the call must stay unconditional.
 */
const MobileVerificationFailure = () => (
  <CannotVerify
    subtitle={__('Don’t worry, continue setting up your account and we will remind you to try again later')}
    onAccept={useSkipMobileVerification()}
  />
);

function MobileVerificationNotAvailable() {
  const { isFromAcceptInvitation } = useAcceptInvitationFlowFlag();
  // An invited member continues with the invitation; everybody else goes back. Both buttons below
  // use this one function.
  const leave = () => (isFromAcceptInvitation ? redirectTo(INVITED_MEMBER_PATH) : navigateBack('/'));
  return (
    <>
      <CannotVerify
        subtitle={__(
          'Don’t worry, continue setting up your account and we will remind you to try again later.',
        )}
        onAccept={leave}
      />
      <Button variant="tertiary" css={{ justifySelf: 'center' }} onAction={leave}>
        {__('Close')}
      </Button>
    </>
  );
}

function MobileVerificationRoutes() {
  const path = useOwnPath();
  const { isAvailable } = useMobileVerification().getState();
  // While no code may be requested, the other paths redirect to `NOT_AVAILABLE`. That path has to
  // render its screen here, or it would redirect to itself again and again.
  if (!isAvailable)
    return path === NOT_AVAILABLE ? (
      <MobileVerificationNotAvailable />
    ) : (
      <Redirect to={NOT_AVAILABLE} keepQueryParams />
    );
  if (path === CODE) return <ConfirmationCodeScreen />;
  if (path === FAILURE) return <MobileVerificationFailure />;
  // Catches unknown paths, and also `NOT_AVAILABLE` once a code may be requested: both lead to the
  // number screen.
  return path === NUMBER ? <MobileNumberScreen /> : <Redirect to={NUMBER} keepQueryParams />;
}

export default function MobileVerificationPage() {
  // The history entry has no state if the page was opened directly. The number is then undefined
  // and the provider falls back to the profile.
  const given = useRouterLocation().state as { mobileNumber?: string } | null;
  return (
    <AccountPageFrame>
      <AuthPage>
        <SignedInOnly>
          <MobileVerificationProvider initialNumber={given?.mobileNumber}>
            <MobileVerificationRoutes />
          </MobileVerificationProvider>
        </SignedInOnly>
      </AuthPage>
    </AccountPageFrame>
  );
}
