import { useEffect } from 'react';
import { LoginSourceContext } from '#src/core/phone/LoginSourceContext.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { useEntryState } from '#src/core/routing/useEntryState.ts';
import { AuthContextProvider } from './AuthContext.tsx';
import { AuthStepsContext } from './AuthStepsContext.ts';
import type { AuthStepId } from './flowTypes.ts';
import { getAuthFlowSteps, type StepScreens } from './getAuthFlowSteps.ts';
import { setLastIdentifierType } from './lastIdentifierType.ts';
import { forgetSignUp } from './signUpState.ts';
import type { SignInResponse } from './usersApi.ts';

interface AuthFlowProps {
  flowType: string;
  /** Replaces the usual screens of these steps. */
  screens?: StepScreens;
  onSignedIn: (response: SignInResponse) => void;
}

/** The next sign-in on this device starts with the method that was used last. */
const LOGIN_SOURCE = { setLoginSource: setLastIdentifierType };

/** Steps after the sign-in screen can go back to it. A used link can't be opened again. */
function useSteps(firstStep: AuthStepId) {
  const [{ stepId, hasWayBack }, goTo] = useEntryState({ stepId: firstStep, hasWayBack: false });
  function goToStep(next: AuthStepId) {
    if (next === 'login' && hasWayBack) return navigateBack();
    const isSignIn = stepId === 'login';
    goTo({ stepId: next, hasWayBack: isSignIn }, { hasWayBack: isSignIn });
  }
  return [stepId, goToStep] as const;
}

/** Shows one step of a flow at a time. The current step is kept in memory, so a reload starts again. */
export function AuthFlow({ flowType, screens, onSignedIn }: AuthFlowProps) {
  const steps = getAuthFlowSteps(flowType);
  const offered: StepScreens = {
    ...Object.fromEntries(steps.map(({ id, Screen }) => [id, Screen])),
    ...screens,
  };
  const hasStep = (id: AuthStepId) => offered[id] !== undefined;
  const [stepId, goToStep] = useSteps(steps[0]?.Screen ? steps[0].id : 'login');
  useEffect(() => forgetSignUp, []);

  const Screen = offered[stepId];
  return (
    <AuthContextProvider flowType={flowType}>
      <LoginSourceContext value={LOGIN_SOURCE}>
        <AuthStepsContext value={{ goToStep, hasStep, onSignedIn }}>{Screen && <Screen />}</AuthStepsContext>
      </LoginSourceContext>
    </AuthContextProvider>
  );
}
