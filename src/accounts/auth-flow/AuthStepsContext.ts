import { createContext, use } from 'react';
import type { AuthStepId } from './flowTypes.ts';
import type { SignInResponse } from './usersApi.ts';

interface AuthSteps {
  goToStep: (id: AuthStepId) => void;
  hasStep: (id: AuthStepId) => boolean;
  /** Called once a session is open, which ends the flow. */
  onSignedIn: (response: SignInResponse) => void;
}

export const AuthStepsContext = createContext<AuthSteps>({
  goToStep: () => {},
  hasStep: () => false,
  onSignedIn: () => {},
});

export const useAuthSteps = () => use(AuthStepsContext);
