/*
 * Shares the state of one flow between its steps through a React context. The provider holds the
 * state, and the steps read and change it with what `useAuthContext` returns. It lasts only while
 * the provider is mounted.
 */
import { createContext, type ReactNode, use, useMemo, useState } from 'react';
import type { CodeChannel } from '#src/accounts/wire.ts';
import type { SignUpIdentity } from '#src/accounts/sign-up/SignUpWizard.tsx';
import type { IdentifierType } from './lastIdentifierType.ts';

/** State that the steps of one flow share. It never contains a password. */
export interface AuthState {
  identifierType?: IdentifierType;
  email?: string;
  mobileNumber?: string;
  forgottenPasswordUrl?: string;
  /** The social account with which a sign-up began. */
  newcomer?: SignUpIdentity;
  otpFlowId?: string;
  otpChannel?: CodeChannel;
  /** When a new code may be requested. */
  otpResendAt?: string;
  [key: string]: unknown;
}

interface AuthContextValue {
  flowType: string;
  authState: AuthState;
  updateAuthState: (changes: AuthState) => void;
  resetAuthState: () => void;
}

export const AuthContext = createContext<AuthContextValue | undefined>(undefined);

export function useAuthContext(): AuthContextValue {
  const context = use(AuthContext);
  // The context has no default value, so use outside a provider fails at once instead of losing
  // updates silently.
  if (!context) throw new Error('useAuthContext must be used within AuthContextProvider');
  return context;
}

interface AuthContextProviderProps {
  flowType: string;
  initialAuthState?: AuthState;
  children: ReactNode;
}

export function AuthContextProvider({ flowType, initialAuthState = {}, children }: AuthContextProviderProps) {
  // `initialAuthState` counts on the first render only; later values of the property are ignored.
  const [authState, setAuthState] = useState(initialAuthState);
  // Created once, so both functions keep their identity while the provider is mounted. The updater
  // form merges into the newest state, so two updates in a row both survive.
  const [actions] = useState(() => ({
    updateAuthState: (changes: AuthState) => setAuthState((state) => ({ ...state, ...changes })),
    // Empties the state; it doesn't go back to `initialAuthState`.
    resetAuthState: () => setAuthState({}),
  }));
  const value = useMemo(() => ({ flowType, authState, ...actions }), [flowType, authState, actions]);
  return <AuthContext value={value}>{children}</AuthContext>;
}
