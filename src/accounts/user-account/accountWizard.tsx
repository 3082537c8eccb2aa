/*
 * Provides the parts of a full-screen wizard: the modal, a step with its form, the button that
 * continues, and a hook that keeps the address on the due step. `AccountWizardStep` renders
 * `WizardFormStateSync` inside its form, which copies the form's state to the wizard's store.
 * `WizardNextButton` reads it from there through `useCurrentForm`, so it can show that the form is
 * busy from outside it.
 */
import { useEffect, type ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import type { ButtonProps } from '#src/design-system/actions/Button.tsx';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepLayout, type WizardStepLayoutProps } from '#src/shared-ui/wizard/WizardStepLayout.tsx';
import { useCurrentForm, WizardFormStateSync } from './WizardFormStateSync.tsx';

interface AccountWizardModalProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
}

/**
 * It is open for as long as it is rendered, so `onClose` has to make the parent stop rendering it.
 * The wrapper keeps the modal's own arguments from reaching the caller.
 */
export const AccountWizardModal = ({ title, onClose, children }: AccountWizardModalProps) => (
  <Modal.FullScreen isOpen disableAnimations title={title} width="fluid" onClose={() => onClose()}>
    {children}
  </Modal.FullScreen>
);

/** The answers aren't in the address: after a reload, or Back from the end, the first unfinished step opens. */
export function useDueStep(path: string | undefined) {
  const pathname = useLocationValue((location) => location.pathname);
  useEffect(() => {
    // No `path` means no redirect. It is compared with a bare pathname, so it must not contain a
    // query; the current one is carried over. Once both are equal, the effect has nothing more to
    // do.
    if (path && pathname !== path) redirectTo(path, { keepQueryParams: true });
  }, [path, pathname]);
}

/**
 * Only these props pass through to the layout unchanged. The step's id, the progress and the back
 * button are worked out here.
 */
interface AccountWizardStepProps extends Pick<
  WizardStepLayoutProps,
  'title' | 'subtitle' | 'flowName' | 'options' | 'buttons' | 'isSuccess' | 'onClose'
> {
  /** A `currentStep` of 0 hides the progress. */
  progress?: { currentStep: number; totalSteps: number };
  /**
   * Without it, the step has no back button.
   */
  onBack?: () => void;
  children?: ReactNode;
}

/** One step of a wizard whose steps share a form: Enter submits it. */
export function AccountWizardStep({
  progress: { currentStep, totalSteps } = { currentStep: 0, totalSteps: 0 },
  onBack,
  children,
  ...page
}: AccountWizardStepProps) {
  const { currentStepId } = useWizardContext();
  return (
    <WizardStepLayout
      {...page}
      currentStepId={currentStepId}
      segmentsCompleted={currentStep}
      totalSegments={totalSteps}
      showProgressBar={currentStep > 0}
      backButton={onBack && { icon: ArrowLeftIcon, onAction: () => onBack(), children: __('Back') }}
    >
      <FormBinding.Form css={{ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '300' }}>
        <FormBinding.FormError />
        {children}
        <WizardFormStateSync />
      </FormBinding.Form>
    </WizardStepLayout>
  );
}

/** Submits the open step's form. */
export function WizardNextButton({ children = __('Continue'), ...rest }: ButtonProps) {
  // Undefined until a step's form has written itself to the store, which happens in an effect,
  // after the first render. As `rest` is spread last, a caller can replace the size, the pending
  // state or the `qaType`.
  const form = useCurrentForm();
  return (
    <FormSubmitButton
      size="l"
      isFull={useIsMobile()}
      isPending={form?.isFormSubmitting}
      qaType="next-button"
      {...rest}
    >
      {children}
    </FormSubmitButton>
  );
}

/** The result at the end of a wizard. */
export const OutcomeMark = () => <IconThumbnail size="3xl" shape="circle" icon={CheckIcon} />;
