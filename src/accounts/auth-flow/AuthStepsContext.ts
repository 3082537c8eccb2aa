import { createContext, use } from 'react';
import type { AuthStepId } from './flowTypes.ts';
import type { SignInResponse } from './usersApi.ts';

interface AuthSteps {
  goToStep: (id: AuthStepId) => void;
  hasStep: (id: AuthStepId) => boolean;
  /** A session is open: the flow is over. */
  onSignedIn: (response: SignInResponse) => void;
}

export const AuthStepsContext = createContext<AuthSteps>({
  goToStep: () => {},
  hasStep: () => false,
  onSignedIn: () => {},
});

export const useAuthSteps = () => use(AuthStepsContext);
