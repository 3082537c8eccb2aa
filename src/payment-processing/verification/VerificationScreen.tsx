/*
 * Wraps a step's form with test attributes derived from one name: `trust-details` gives
 * `trust-details-title` and `trust-details-next-button`.
 */
import type { ComponentProps } from 'react';
import { getQaProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { VerificationFormStep } from './VerificationFormStep.tsx';

interface VerificationScreenProps extends Omit<ComponentProps<typeof VerificationFormStep>, 'nextButton'> {
  /** Identifies the parts of the screen in recordings and tests. */
  name: string;
  /**
   * For a title whose name differs from the button's; `name` is used without it.
   */
  titleName?: string;
}

export const VerificationScreen = ({ name, titleName = name, title, ...step }: VerificationScreenProps) => (
  <VerificationFormStep
    {...step}
    title={<span {...getQaProps(`${titleName}-title`)}>{title}</span>}
    nextButton={{ qaType: `${name}-next-button` }}
  />
);
