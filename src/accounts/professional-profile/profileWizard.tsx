/*
 * Supplies the frame of a step and the closing action that two profile wizards share. The same
 * component is exported under two names, so a change to it affects the steps of both. It reads its
 * place in the wizard from `useWizardContext`, so it belongs inside a wizard that provides that
 * context.
 */
import type { ReactNode } from 'react';
import { ACCOUNT_ROUTES } from '#src/accounts/paths.ts';
import { __ } from '#src/accounts/texts.ts';
import { navigateBack } from '#src/core/routing/navigation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { useOrderedAppearSequence } from '#src/design-system/motion/useOrderedAppearSequence.ts';
import { useWizardContext } from '#src/shared-ui/wizard/WizardContext.ts';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';

const column = css({ display: 'flex', flexDirection: 'column', gap: '300' });

/** Both wizards end on the page that shows their result. */
export const closeProfileWizard = () => navigateBack(ACCOUNT_ROUTES.PROFILE, { strict: true });

/**
 * Everything but `children` is spread onto `WizardStepFrame`, so a prop added here reaches the
 * frame as well.
 */
export interface ProfileWizardStepProps {
  title: string;
  subtitle: string;
  /** Replaces the usual action of the wizard's button. */
  onSubmit?: () => unknown;
  isPending?: boolean;
  children: ReactNode;
}

/** Registers a step's `onSubmit` with its wizard. */
function ProfileWizardStep({ children, ...step }: ProfileWizardStepProps) {
  // Decides the button's label: "Done" on the last step, and before that `undefined`, which leaves
  // the wording to the frame.
  const { hasNext } = useWizardContext();
  // The appear props are spread only until the animation completes. The `div` itself stays, so the
  // children aren't mounted again and keep their state.
  const { animationComplete, getOrderedAppearSequenceItemProps } = useOrderedAppearSequence({
    animationDelay: 50,
    animationDuration: 500,
  });
  return (
    <WizardStepFrame {...step} goToNextButtonLabel={hasNext ? undefined : __('Done')}>
      <div {...(!animationComplete && getOrderedAppearSequenceItemProps('CONTENT'))}>
        <div className={column}>{children}</div>
      </div>
    </WizardStepFrame>
  );
}

export { ProfileWizardStep as BasicsWizardStep, ProfileWizardStep as PortfolioWizardStep };
