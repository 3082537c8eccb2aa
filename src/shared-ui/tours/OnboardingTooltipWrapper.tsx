import { type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useFeatureTour } from './FeatureTourContext.ts';

const FeatureTourTooltip = loadableWithRetry(() => import('./FeatureTourTooltip.tsx'));

const frame = css({ position: 'relative' });

interface OnboardingTooltipWrapperProps {
  stepId: string;
  /** What the tip points at; by default all that is wrapped. */
  targetRef?: RefObject<Element | null>;
  /** The control stays where it is while the page scrolls. */
  positionFixed?: boolean;
  noScroll?: boolean;
  children: ReactNode;
}

/** Round a control that a tour explains. */
export function OnboardingTooltipWrapper({
  stepId,
  targetRef,
  positionFixed = false,
  noScroll = positionFixed,
  children,
}: OnboardingTooltipWrapperProps) {
  const { activeStep, tooltipsMap } = useFeatureTour();
  const wrapper = useRef<HTMLDivElement>(null);
  const isActive = activeStep === stepId && stepId in tooltipsMap;

  useEffect(() => {
    if (isActive && !noScroll) wrapper.current?.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }, [isActive, noScroll]);

  return (
    <div ref={wrapper} className={frame}>
      {children}
      {isActive && (
        <AsideBoundary>
          <FeatureTourTooltip
            key={stepId}
            stepId={stepId}
            triggerRef={targetRef ?? wrapper}
            isOverMenuButton={positionFixed}
          />
        </AsideBoundary>
      )}
    </div>
  );
}
