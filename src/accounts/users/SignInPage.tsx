import { AuthFlow } from '#src/accounts/auth-flow/AuthFlow.tsx';
import { useAuthFlowType } from '#src/accounts/auth-flow/flowTypes.ts';
import { SignInFrame } from './SignInFrame.tsx';
import { useSessionEntry } from './useSessionEntry.ts';

/** Where everybody arrives whom the services don't know. Back in, the person goes on where they were. */
export default function SignInPage() {
  const flowType = useAuthFlowType();
  const { isWaiting, enter } = useSessionEntry({ skipsWhenSignedIn: true });
  return (
    <SignInFrame isWaiting={isWaiting}>
      <AuthFlow flowType={flowType} onSignedIn={enter} />
    </SignInFrame>
  );
}
