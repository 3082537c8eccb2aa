/*
 * Runs the ownership transfer from introduction to success. The outer component loads the
 * candidates and roles, TransferFlow holds the form and sends the request, and TransferSteps shows
 * the view for the current address. Progress is kept in two places, the address and the stage, and
 * dueStep corrects the address when it runs ahead of the choices or behind the request.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { __ } from '#src/accounts/texts.ts';
import { useFreshQuery } from '#src/accounts/user-account/accountRequests.ts';
import { useDueStep, WizardNextButton } from '#src/accounts/user-account/accountWizard.tsx';
import { useTwoFactorRequest } from '#src/accounts/user-account/useTwoFactorRequest.tsx';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import type { FormHelpers } from '#src/shared-ui/forms/formState.tsx';
import { Wizard } from '#src/shared-ui/wizard/Wizard.tsx';
import { WizardStepLayout } from '#src/shared-ui/wizard/WizardStepLayout.tsx';
import { WizardWaiting } from '#src/shared-ui/wizard/WizardWaiting.tsx';
import { OwnershipTransferOptions } from './transferOwnership.graphql.ts';
import {
  transferOwnership,
  useTransferOwnershipForm,
  useTransferOwnershipWizard,
  type TransferOptions,
  type TransferValues,
} from './transferOwnership.ts';
import { TRANSFER_OWNERSHIP_STEPS, useTransferStepProgress, type TransferStepId } from './transferSteps.ts';

/**
 * dueStep compares positions in this list, so its numbers depend on the order of the steps.
 */
const ORDER = TRANSFER_OWNERSHIP_STEPS.map(({ id }) => id);
const NO_CHOICES: TransferValues = { newOwnerId: '', roleId: '' };

interface TransferProps {
  basePath: string;
  workspaceId: string;
  onClose: () => void;
}

export default function TransferOwnershipWizard(props: TransferProps) {
  const { data, hasFailed, reload } = useFreshQuery(OwnershipTransferOptions, props.workspaceId);
  // The form mounts only once the options exist, so the steps never have to handle missing data.
  if (!data) {
    return (
      <WizardStepLayout
        flowName={__('Transfer ownership')}
        showProgressBar={false}
        onClose={() => props.onClose()}
      >
        <WizardWaiting error={hasFailed} retry={reload} />
      </WizardStepLayout>
    );
  }
  return (
    <Wizard basePath={props.basePath} order={ORDER}>
      <TransferFlow {...props} options={data.options} />
    </Wizard>
  );
}

type Stage = 'choosing' | 'confirming' | 'done';

function TransferFlow({
  basePath,
  workspaceId,
  onClose,
  options,
}: TransferProps & { options: TransferOptions }) {
  // These hooks need the Wizard around this component, which is why the flow is separate from the
  // default export.
  const { currentStepId, goToNext } = useTransferOwnershipWizard();
  const { withTwoFactor, twoFactorDialog } = useTwoFactorRequest();
  const [isDone, setDone] = useState(false);

  // One handler serves the buttons of the steps: it closes after success, moves on before the
  // review, and sends the transfer from the review.
  async function submit(values: TransferValues, { setErrors, setTouched }: FormHelpers<TransferValues>) {
    if (isDone) return onClose();
    if (currentStepId !== 'REVIEW_AND_CONFIRM') {
      // Touched marks must not carry over, or the next step's field would start out as already
      // visited.
      void setTouched({}, false);
      return goToNext();
    }
    try {
      // withTwoFactor supplies the run token, and its result becomes isDone; a falsy result leaves
      // the choices as they were.
      setDone(await withTwoFactor((runToken) => transferOwnership(workspaceId, values, runToken)));
    } catch {
      setErrors({ _error: __('Ownership couldn’t be transferred. Please try again.') });
    }
  }

  // Done is tested first, so a dialog that is still open can't hide the success step.
  const stage: Stage = isDone ? 'done' : twoFactorDialog ? 'confirming' : 'choosing';
  return (
    <FormBinding initialValues={NO_CHOICES} onSubmit={submit}>
      <TransferSteps
        basePath={basePath}
        workspaceId={workspaceId}
        onClose={onClose}
        options={options}
        stage={stage}
      />
      {twoFactorDialog}
    </FormBinding>
  );
}

/** The step to show instead of the one in the address, if any. */
function dueStep(stepId: string | null, stage: Stage, { newOwnerId, roleId }: TransferValues) {
  // Once the request is under way or done, the stage alone decides and the address has to follow.
  if (stage !== 'choosing') return stage === 'done' ? 'SUCCESS' : 'TWO_FACTOR_AUTH';
  // The index of the last step that the choices allow. With an owner but no role it is 2, so
  // opening review-and-confirm (3) leads back to the role step. With both chosen it is 3, so
  // two-factor-auth (4) returns to the review once the dialog has gone.
  const furthest = !newOwnerId ? 1 : !roleId ? 2 : 3;
  return ORDER.indexOf(stepId as TransferStepId) > furthest ? ORDER[furthest] : undefined;
}

function TransferSteps({
  basePath,
  workspaceId,
  onClose,
  options,
  stage,
}: TransferProps & { options: TransferOptions; stage: Stage }) {
  // The form values come from the FormBinding that TransferFlow renders, so they can be read only
  // in a component below it.
  const { currentStepId, hasPrevious, goToPrevious } = useTransferOwnershipWizard();
  const workspaceName =
    useSelector(userAccountSelectors.getUserAccountWorkspaces)?.find(
      ({ providerId }) => providerId === workspaceId,
    )?.name ?? '';
  const progress = useTransferStepProgress(currentStepId);
  const dueId = dueStep(currentStepId, stage, useTransferOwnershipForm().values);
  const due = TRANSFER_OWNERSHIP_STEPS.find(({ id }) => id === dueId);
  // Gets undefined while the address is fine, and otherwise the address of the due step.
  useDueStep(due && `${basePath}/${due.url}`);

  const isFinal = stage === 'done';
  const isReview = currentStepId === 'REVIEW_AND_CONFIRM' || currentStepId === 'TWO_FACTOR_AUTH';
  const buttons = (
    <WizardNextButton>
      {isFinal ? __('Done') : isReview ? __('Transfer ownership') : __('Continue')}
    </WizardNextButton>
  );
  const frame = {
    progress,
    onBack: hasPrevious && !isFinal ? goToPrevious : undefined,
    flowName: __('Transfer ownership'),
    buttons,
    onClose,
  };
  // The due step is drawn at once, without waiting for the address to change. An unknown or null
  // step id draws nothing.
  const Step = (due ?? TRANSFER_OWNERSHIP_STEPS.find(({ id }) => id === currentStepId))?.component;
  return (
    <>
      {TRANSFER_OWNERSHIP_STEPS.map(({ id, url }) => (
        <Wizard.Step key={id} id={id} url={url}>
          {null}
        </Wizard.Step>
      ))}
      {Step && <Step workspaceName={workspaceName} options={options} frame={frame} />}
    </>
  );
}
