import { useEffect, useState } from 'react';
import { AuthContextProvider } from './AuthContext.tsx';
import { AuthStepsContext } from './AuthStepsContext.ts';
import type { AuthStepId } from './flowTypes.ts';
import { getAuthFlowSteps, type StepScreens } from './getAuthFlowSteps.ts';
import { forgetIdentity } from './signUpState.ts';
import type { SignInResponse } from './usersApi.ts';

interface AuthFlowProps {
  flowType: string;
  /** In place of the usual screens of these steps. */
  screens?: StepScreens;
  onSignedIn: (response: SignInResponse) => void;
}

/** Shows one step of a flow at a time. Which one lives in memory, so a reload begins anew. */
export function AuthFlow({ flowType, screens, onSignedIn }: AuthFlowProps) {
  const steps = getAuthFlowSteps(flowType);
  const offered: StepScreens = {
    ...Object.fromEntries(steps.map(({ id, Screen }) => [id, Screen])),
    ...screens,
  };
  const hasStep = (id: AuthStepId) => offered[id] !== undefined;
  const [stepId, goToStep] = useState<AuthStepId>(() => (steps[0]?.Screen ? steps[0].id : 'login'));
  useEffect(() => forgetIdentity, []);

  const Screen = offered[stepId];
  return (
    <AuthContextProvider flowType={flowType}>
      <AuthStepsContext value={{ goToStep, hasStep, onSignedIn }}>{Screen && <Screen />}</AuthStepsContext>
    </AuthContextProvider>
  );
}
