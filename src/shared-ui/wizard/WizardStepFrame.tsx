import { type ReactNode, useEffect } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { __ } from '#src/shared-ui/texts.ts';
import { useWizardContext } from './WizardContext.ts';
import { WizardStepLayout, type WizardStepLayoutProps } from './WizardStepLayout.tsx';

interface WizardStepFrameProps extends Pick<WizardStepLayoutProps, 'title' | 'subtitle' | 'width'> {
  /** In place of going one step back. */
  onBack?: () => unknown;
  onClose?: () => unknown;
  /** What "Continue" runs in place of going on, such as a form's `submitForm`. It calls `goToNext` when all is well. */
  onSubmit?: () => unknown;
  /** Says that it runs, also when Enter has started it. */
  isPending?: boolean;
  goToNextButtonLabel?: ReactNode;
  children?: ReactNode;
}

/** A step of the routed wizard as a page: progress, the way back and "Continue". */
export function WizardStepFrame({
  onBack,
  onClose,
  onSubmit,
  isPending,
  goToNextButtonLabel,
  ...page
}: WizardStepFrameProps) {
  const {
    currentStepId,
    currentStepIndex,
    totalStepCount,
    hasPrevious,
    goToPrevious,
    registerSubmit,
    submitStep,
  } = useWizardContext();

  const submit = useStableCallback(() => onSubmit?.());
  const hasSubmit = Boolean(onSubmit);
  useEffect(() => {
    if (!hasSubmit) return undefined;
    registerSubmit(submit);
    return () => registerSubmit(null);
  }, [hasSubmit, registerSubmit, submit]);

  const back = onBack ?? (hasPrevious ? goToPrevious : undefined);
  const close = {
    variant: 'secondary',
    onAction: onClose,
    qaType: 'close-button',
    children: __('Close'),
  } as const;
  const next = {
    onAction: submitStep,
    isPending: isPending || undefined,
    qaType: 'next-button',
    children: goToNextButtonLabel ?? __('Continue'),
  };
  return (
    <WizardStepLayout
      {...page}
      currentStepId={currentStepId}
      segmentsCompleted={(currentStepIndex ?? 0) + 1}
      totalSegments={totalStepCount}
      showProgressBar={totalStepCount > 1}
      backButton={
        back && {
          variant: 'secondary',
          icon: ArrowLeftIcon,
          isLabelHidden: true,
          onAction: back,
          qaType: 'back-button',
          children: __('Back'),
        }
      }
      actionButtons={onClose ? [close, next] : [next]}
    />
  );
}
