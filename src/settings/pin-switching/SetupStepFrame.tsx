/*
 * Marks a wizard step's title with the QA id for page titles and passes the other props through.
 */
import type { ComponentProps } from 'react';
import { WizardStepFrame } from '#src/shared-ui/wizard/WizardStepFrame.tsx';
import { SETUP_WIZARD_QA } from './setupSteps.ts';

export const SetupStepFrame = ({ title, ...rest }: ComponentProps<typeof WizardStepFrame>) => (
  <WizardStepFrame {...rest} title={<span data-qa={SETUP_WIZARD_QA.PAGE_TITLE}>{title}</span>} />
);
