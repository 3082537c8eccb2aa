import { AuthFlow } from '#src/accounts/auth-flow/AuthFlow.tsx';
import { AUTH_FLOW_TYPES, useAuthFlowType } from '#src/accounts/auth-flow/flowTypes.ts';
import { USER_PATHS } from '#src/accounts/paths.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { SignInFrame } from './SignInFrame.tsx';
import { useSessionEntry } from './useSessionEntry.ts';

/** Where everybody arrives whom the services don't know. Back in, the person goes on where they were. */
export default function SignInPage() {
  const flowType = useAuthFlowType();
  const { isWaiting, enter } = useSessionEntry({
    // A link may be somebody else's.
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
