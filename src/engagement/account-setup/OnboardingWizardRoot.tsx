/*
 * Runs the account setup as a modal wizard whose steps and their order come from the flow in the
 * store. The root decides whether there is anything to do, the wizard turns the flow into pages,
 * and each step saves its answer, reads the updated flow and navigates on. Progress is an index
 * into the step list that can only grow while the wizard is mounted.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { readSession } from '#src/accounts/session/sessionApi.ts';
import { CALENDAR_PATHS } from '#src/calendar/paths.ts';
import type { OnboardingFlow } from '#src/core/entities/OnboardingFlow.ts';
import { useTableChanges } from '#src/core/graphql/useTableChanges.ts';
import { mapApiErrorsToFormErrors } from '#src/core/json-api/formErrors.ts';
import { navigateTo, redirectTo } from '#src/core/routing/navigation.ts';
import { Redirect } from '#src/core/routing/Redirect.tsx';
import { store } from '#src/core/store/store.ts';
import { ONBOARDING_CHECKLIST_PATHS, onboardingStepPath } from '#src/engagement/paths.ts';
import { __ } from '#src/engagement/texts.ts';
import type { OnboardingAnswers, OnboardingStepType } from '#src/engagement/wire.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { WizardFormStep } from '#src/shared-ui/wizard/WizardForm.tsx';
import { WizardModal } from '#src/shared-ui/wizard/WizardModal.tsx';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { getOnboardingFlow } from './onboardingSelectors.ts';
import { saveStep } from './onboardingApi.ts';
import { ONBOARDING_STEP_CONFIGS } from './stepConfigs.tsx';
import type { StepValues } from './stepViews.tsx';

/**
 * Takes the place of a step type in the address and is the id of the closing page.
 */
const DONE = 'done';

const toCalendar = () => redirectTo(CALENDAR_PATHS.ROOT);

/** Each step is a form of its own, saved before the next one opens. The server's flow says which step is next. */
function Step({ flow, type }: { flow: OnboardingFlow; type: OnboardingStepType }) {
  const { component: Fields, ...config } = ONBOARDING_STEP_CONFIGS[type];
  // Computed once when the step mounts, so a flow that is refreshed meanwhile doesn't replace what
  // somebody is typing.
  const [initialValues] = useState(() => config.translateImport?.(flow.answers) ?? {});

  async function save(values: Partial<StepValues>, { setErrors }: FormHelpers<Partial<StepValues>>) {
    let saved: OnboardingFlow;
    // The follow-up read is inside the try as well: if it fails, the step stays open with an error
    // although the answer has been saved.
    try {
      await saveStep(type, config.translateExport?.(values as StepValues) ?? (values as OnboardingAnswers));
      // Read from the store, because the flow prop in this closure is still the one from before
      // the save.
      saved = getOnboardingFlow(store.getState())!;
      await config.postOnSubmit?.();
    } catch (error) {
      setErrors(mapApiErrorsToFormErrors(error, { globalMessage: __('Unable to update onboarding') }));
      return;
    }
    const { steps, currentStepType } = saved;
    // Somebody who has gone back to change an answer continues from there.
    const hasGoneBack = flow.currentStepType !== type;
    // With steps A, B, C and the flow standing at C, saving A leads to B. Saving C itself follows
    // the new currentStepType. When neither gives a step, the success page is next.
    const next = hasGoneBack ? steps[steps.indexOf(type) + 1] : currentStepType;
    navigateTo(onboardingStepPath(next ?? DONE));
  }

  return (
    <FormBinding initialValues={initialValues} onSubmit={save}>
      <WizardFormStep title={config.title()} subtitle={config.subtitle?.()}>
        <Fields />
      </WizardFormStep>
    </FormBinding>
  );
}

const OnboardingSuccessPrompt = () => (
  <WizardStepFrame
    isSuccess
    title={__('You’re all set')}
    subtitle={__('Your calendar is ready for its first appointment.')}
    goToNextButtonLabel={__('Go to calendar')}
  />
);

/**
 * The second step gives 1. A finished flow gives Infinity, which makes every step and the success
 * page ready.
 */
const placeIn = ({ steps, currentStepType }: OnboardingFlow) =>
  currentStepType === null ? Infinity : steps.indexOf(currentStepType);

function OnboardingWizard({ flow }: { flow: OnboardingFlow }) {
  // In another window the owner may be further on.
  useTableChanges(['onboardingFlows'], () => readSession().catch(() => {}));
  const { steps, currentStepType } = flow;
  // A read that began before the last save may answer after it, and would lead back.
  const [last, setLast] = useState(placeIn(flow));
  // Setting state during render makes React start again before it renders the children. If last is
  // 3 and a late answer says 2, it stays 3. The comparison also ends the repetition, as it no
  // longer holds after the update.
  if (placeIn(flow) > last) setLast(placeIn(flow));
  return (
    <WizardModal
      title={__('Account setup')}
      basePath={ONBOARDING_CHECKLIST_PATHS.ROOT}
      initialStepId={currentStepType ?? DONE}
      onClose={toCalendar}
      steps={[
        ...steps.map((type, index) => ({
          id: type as string,
          content: <Step flow={flow} type={type} />,
          isReady: index <= last,
          progress: {
            percentage: ONBOARDING_STEP_CONFIGS[type].percentageDone,
            segments: steps.length,
            stepNumber: index + 1,
          },
        })),
        { id: DONE, content: <OnboardingSuccessPrompt />, isResult: true, isReady: last === Infinity },
      ]}
    />
  );
}

export default function OnboardingWizardRoot() {
  const flow = useSelector(getOnboardingFlow);
  // Remembers the state on arrival. Finishing the flow during this visit leaves it false, so the
  // success page shows instead of a redirect.
  const [wasDone] = useState(!flow || flow.currentStepType === null);
  if (!flow || wasDone) return <Redirect to="/" />;
  return (
    <PermissionGate keys="manage_provider_onboarding_drawer" withPlaceholder>
      <OnboardingWizard flow={flow} />
    </PermissionGate>
  );
}
