/*
 * Shares the two-factor run and session state with nested views through a context. The provider
 * combines the session's own run with one given by its parent; outside a provider, the defaults
 * say that no code is required and no session is active.
 */
import { createContext, type ReactNode, use, useMemo } from 'react';
import { useTwoFactorSession } from '#src/core/session/twoFactorSession.ts';

interface StepUpAuth {
  twoFactorRunToken: string | null;
  is2FARequired: boolean;
  isSessionActive: boolean;
  clearSession: () => void;
}

export const StepUpAuthContext = createContext<StepUpAuth>({
  twoFactorRunToken: null,
  is2FARequired: false,
  isSessionActive: false,
  clearSession: () => {},
});

export const useStepUpAuth = () => use(StepUpAuthContext);

interface StepUpAuthProviderProps {
  twoFactorRunToken?: string | null;
  is2FARequired: boolean;
  children: ReactNode;
}

/** Tells the views inside which run to use in their requests; preferably one that the person has already passed. */
export function StepUpAuthProvider({
  twoFactorRunToken: given,
  is2FARequired,
  children,
}: StepUpAuthProviderProps) {
  const { twoFactorRunToken: passed, isSessionActive, clearSession } = useTwoFactorSession();
  // A passed run wins over the given one; null means that there is neither.
  const twoFactorRunToken = passed ?? given ?? null;
  // Keeps the same object while nothing changes, so consumers don't re-render needlessly.
  const value = useMemo(
    () => ({ twoFactorRunToken, is2FARequired, isSessionActive, clearSession }),
    [twoFactorRunToken, is2FARequired, isSessionActive, clearSession],
  );
  return <StepUpAuthContext value={value}>{children}</StepUpAuthContext>;
}
