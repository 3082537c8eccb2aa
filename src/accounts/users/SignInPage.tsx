import { AuthFlow } from '#src/accounts/auth-flow/AuthFlow.tsx';
import { AUTH_FLOW_TYPES, useAuthFlowType } from '#src/accounts/auth-flow/flowTypes.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { SignInFrame } from './SignInFrame.tsx';
import { useSessionEntry } from './useSessionEntry.ts';

/** The page for everybody who isn't signed in. Afterwards, people continue where they were. */
export default function SignInPage() {
  const flowType = useAuthFlowType();
  const { isWaiting, enter } = useSessionEntry({
    // The link may be for another person than the one who is signed in.
    skipsWhenSignedIn: flowType === AUTH_FLOW_TYPES.AUTHENTICATION,
  });
  if (flowType === AUTH_FLOW_TYPES.INVITATION)
    return <Redirect to={USER_PATHS.ACCEPT_INVITATION} keepQueryParams />;
  return (
    <SignInFrame isWaiting={isWaiting}>
      <AuthFlow flowType={flowType} onSignedIn={enter} />
    </SignInFrame>
  );
}
