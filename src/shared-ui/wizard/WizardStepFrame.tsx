import { type ReactNode, use, useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import type { ButtonProps } from '#src/design-system/actions/Button.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useWizardContext } from './WizardContext.ts';
import { WizardFlowContext } from './WizardFlowContext.ts';
import { WizardStepLayout, type WizardStepLayoutProps } from './WizardStepLayout.tsx';
import { type StepWaiting, WizardWaiting } from './WizardWaiting.tsx';

export interface WizardStepFrameProps extends Pick<
  WizardStepLayoutProps,
  'trail' | 'title' | 'subtitle' | 'width' | 'options' | 'summary' | 'isSuccess'
> {
  /** Replaces going one step back. */
  onBack?: () => unknown;
  /** Replaces the action of "Continue", such as with a form's `submitForm`. On success, it calls `goToNext`. */
  onSubmit?: () => unknown;
  /** Shows that the action is running, even if Enter has started it. */
  isPending?: boolean;
  goToNextButtonLabel?: ReactNode;
  /** Changes that button; null removes it, if choosing an option already continues. */
  nextButton?: ButtonProps | null;
  /** Shown until the content has loaded: its placeholder, or the reason for a failure. */
  waiting?: StepWaiting | false;
  children?: ReactNode;
}

/** A step's screen. The flow provides header, progress, back button and ×; the step its texts and "Continue". */
export function WizardStepFrame({
  onBack,
  onSubmit,
  isPending,
  goToNextButtonLabel,
  nextButton,
  waiting,
  children,
  ...page
}: WizardStepFrameProps) {
  const wizard = useWizardContext();
  const { registerSubmit, submitStep } = wizard;
  const flow = use(WizardFlowContext);
  const isResult = flow?.isResult ?? false;

  const submit = useStableCallback(() => (onSubmit ?? flow?.onClose)?.());
  const hasSubmit = Boolean(onSubmit) || isResult;
  useEffect(() => {
    if (!hasSubmit) return undefined;
    registerSubmit(submit);
    return () => registerSubmit(null);
  }, [hasSubmit, registerSubmit, submit]);

  const back = onBack ?? (wizard.hasPrevious && !isResult ? wizard.goToPrevious : undefined);
  const next: ButtonProps = {
    onAction: submitStep,
    isPending: isPending || undefined,
    isDisabled: Boolean(waiting) || undefined,
    qaType: 'next-button',
    children: goToNextButtonLabel ?? (isResult ? __('Done') : __('Continue')),
    ...nextButton,
  };
  const stepCount = flow?.stepCount ?? wizard.totalStepCount;
  return (
    <WizardStepLayout
      {...page}
      flowName={flow?.name}
      onClose={flow?.onClose}
      currentStepId={wizard.currentStepId}
      segmentsCompleted={flow?.stepNumber ?? (wizard.currentStepIndex ?? 0) + 1}
      totalSegments={stepCount}
      percentage={flow?.percentage}
      showProgressBar={stepCount > 1}
      backButton={
        back && { icon: ArrowLeftIcon, onAction: back, qaType: 'back-button', children: __('Back') }
      }
      actionButtons={nextButton === null ? [] : [next]}
    >
      {waiting ? <WizardWaiting {...waiting} /> : children}
    </WizardStepLayout>
  );
}
