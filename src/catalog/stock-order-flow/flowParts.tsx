/*
 * Small shared pieces for the flow's steps: a heading that shows progress and takes the focus, and
 * a back button.
 */
import type { ReactNode } from 'react';
import { StepHeading } from '#src/catalog/inventory/StepHeading.tsx';
import { __ } from '#src/catalog/texts.ts';
import { ArrowLeftIcon } from '#src/design-icons/ArrowLeftIcon.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { css } from '#src/design-system/foundations/css.ts';

/**
 * Source, destination, products and review. Step 3 therefore shows 75 percent.
 */
const STEPS = 4;
const unmarked = css({ '&:focus-visible': { outline: 'none', boxShadow: 'none' } });

/**
 * Defined outside the components so that its identity is stable. An inline ref function would run
 * on each render and pull the focus out of a field in use. React may pass null when the element
 * goes away.
 */
const takeFocus = (element: HTMLElement | null) => element?.focus({ preventScroll: true });

/** What was pressed to get to a step is gone, so the step's beginning takes the keyboard's place. */
export const StepStart = ({ children }: { children: ReactNode }) => (
  <div ref={takeFocus} tabIndex={-1} className={unmarked}>
    {children}
  </div>
);

export const OrderStepHeading = ({
  step,
  ...texts
}: {
  step: number;
  above: string;
  title: string;
  subtitle?: string;
}) => (
  <StepStart>
    <StepHeading {...texts} steps={STEPS} percentage={(100 * step) / STEPS} />
  </StepStart>
);

export const BackButton = ({ onAction }: { onAction: () => void }) => (
  <Button variant="tertiary" icon={ArrowLeftIcon} isLabelHidden onAction={onAction}>
    {__('Back')}
  </Button>
);
