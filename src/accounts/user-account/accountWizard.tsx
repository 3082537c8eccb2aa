import { useEffect, type ReactNode } from 'react';
import { __ } from '#src/accounts/texts.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { CheckIcon } from '#src/design-icons/CheckIcon.tsx';
import { CloseIcon } from '#src/design-icons/CloseIcon.tsx';
import { Button, type ButtonProps } from '#src/design-system/actions/Button.tsx';
import { ButtonGroup } from '#src/design-system/actions/ButtonGroup.tsx';
import { SegmentedProgressBar } from '#src/design-system/feedback/SegmentedProgressBar.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Modal } from '#src/design-system/modal/Modal.tsx';
import { ModalFixedStructure } from '#src/design-system/modal/ModalFixedStructure.tsx';
import { IconThumbnail } from '#src/design-system/thumbnail/IconThumbnail.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { Wizard as WizardFrame } from '#src/design-system/wizard/Wizard.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { FormSubmitButton } from '#src/shared-ui/forms/FormSubmitButton.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { useCurrentForm, WizardFormStateSync } from './WizardFormStateSync.tsx';

interface AccountWizardModalProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
}

export const AccountWizardModal = ({ title, onClose, children }: AccountWizardModalProps) => (
  <Modal.FullScreen isOpen disableAnimations title={title} onClose={() => onClose()}>
    {children}
  </Modal.FullScreen>
);

/** Answers are not kept in the address: a reload, or Back from the end, leads to the step that is due. */
export function useDueStep(path: string | undefined) {
  const pathname = useLocationValue((location) => location.pathname);
  useEffect(() => {
    if (path && pathname !== path) redirectTo(path, { keepQueryParams: true });
  }, [path, pathname]);
}

// The buttons keep their place.
const noProgress = css({ height: '50' });
const bounded = css({ maxHeight: 'fullHeight' });
const content = css({
  display: 'flex',
  flexDirection: 'column',
  gap: '300',
  outline: 'none',
  boxShadow: '[none]',
});

/** The keyboard and a screen reader begin each step at its title. */
const takeFocus = (step: HTMLElement | null) => step?.focus({ preventScroll: true });

interface AccountWizardStepProps {
  picture?: ReactNode;
  title: string;
  subtitle?: ReactNode;
  /** A `currentStep` of 0 shows none. */
  progress?: { currentStep: number; totalSteps: number };
  onBack?: () => void;
  headerActions?: ReactNode;
  /** In reach at the bottom of a phone. */
  phoneButtons?: ReactNode;
  children?: ReactNode;
}

/** One step of a wizard whose steps share a form: Enter sends it. */
export function AccountWizardStep({
  picture,
  title,
  subtitle,
  progress: { currentStep, totalSteps } = { currentStep: 0, totalSteps: 0 },
  onBack,
  headerActions,
  phoneButtons,
  children,
}: AccountWizardStepProps) {
  const isMobile = useIsMobile();
  const { currentStepId } = useWizardContext();
  const progressBar = currentStep > 0 && (
    <SegmentedProgressBar
      variant="accent"
      segments={totalSteps}
      percentage={(currentStep / totalSteps) * 100}
      aria-label={__('Step %{step} of %{total}', { step: currentStep, total: totalSteps })}
    />
  );
  const back = onBack && (
    <Button size="l" variant="secondary" icon={ArrowLeftIcon} isLabelHidden onAction={() => onBack()}>
      {__('Back')}
    </Button>
  );
  return (
    <ModalFixedStructure>
      <div className={bounded}>
        <WizardFrame width="narrow">
          <WizardFrame.Header
            topSlot={progressBar || <div className={noProgress} />}
            prefix={back}
            content={<WizardFrame.Header.TextTitle label={title} />}
            suffix={headerActions}
          />
          <WizardFrame.Container>
            <FormBinding.Form>
              <div key={currentStepId} ref={takeFocus} tabIndex={-1} className={content}>
                {picture}
                <TitleBlock titleAs="h1" title={title} description={subtitle} />
                <FormBinding.FormError />
                {children}
              </div>
              <WizardFormStateSync />
            </FormBinding.Form>
          </WizardFrame.Container>
          {isMobile && phoneButtons && (
            <WizardFrame.BottomBar size="narrow">{phoneButtons}</WizardFrame.BottomBar>
          )}
        </WizardFrame>
      </div>
    </ModalFixedStructure>
  );
}

/** Sends the open step's form. */
export function WizardNextButton({ children = __('Continue'), ...rest }: ButtonProps) {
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

export const WizardCloseButton = ({
  isMobile = false,
  onClose,
}: {
  isMobile?: boolean;
  onClose: () => void;
}) =>
  isMobile ? (
    <Button
      variant="tertiary"
      size="l"
      icon={CloseIcon}
      isLabelHidden
      qaType="close-button"
      onAction={() => onClose()}
    >
      {__('Close')}
    </Button>
  ) : (
    <Button variant="secondary" size="l" qaType="header-close-button" onAction={() => onClose()}>
      {__('Close')}
    </Button>
  );

interface WizardHeaderActionsProps {
  isMobile: boolean;
  isFinal?: boolean;
  onClose: () => void;
  /** A phone shows them at the bottom instead. */
  buttons?: ReactNode;
}

export function WizardHeaderActions({ isMobile, isFinal, onClose, buttons }: WizardHeaderActionsProps) {
  const close = !isFinal && <WizardCloseButton isMobile={isMobile} onClose={onClose} />;
  if (isMobile) return close;
  return (
    <ButtonGroup size="l" wrap="nowrap">
      {close}
      {buttons}
    </ButtonGroup>
  );
}

/** How a wizard has ended. */
export const OutcomeMark = () => <IconThumbnail size="3xl" shape="circle" icon={CheckIcon} />;
