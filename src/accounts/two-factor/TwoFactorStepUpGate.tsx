import { type ReactNode, useState } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { twoFactorSessionStore } from '#src/core/session/twoFactorSession.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { LoadableTwoFactorAuth } from './LoadableTwoFactorAuth.ts';
import { StepUpAuthProvider } from './StepUpAuthContext.tsx';

interface TwoFactorStepUpGateProps {
  /** Opens a run and returns its token. */
  startRun: () => Promise<string>;
  /** Called when the person cancels. */
  onClose: () => void;
  children: ReactNode;
}

/** Hides a view until the person has passed the second factor. The server itself checks the view's requests. */
export function TwoFactorStepUpGate({ startRun, onClose, children }: TwoFactorStepUpGateProps) {
  const [isOpen, setOpen] = useState(false);
  const { data: token, error, retry } = useLoadOnMount(startRun);
  if (isOpen)
    return (
      <StepUpAuthProvider is2FARequired twoFactorRunToken={token}>
        {children}
      </StepUpAuthProvider>
    );
  if (error) return <LoadFailure isWhole error={error} onRetry={retry} />;
  if (!token) return null;
  const open = () => {
    twoFactorSessionStore.beginSession(token);
    setOpen(true);
  };
  return (
    <AsideBoundary onFailure={onClose}>
      <LoadableTwoFactorAuth token={token} onSuccess={open} onClose={onClose} />
    </AsideBoundary>
  );
}
