/*
 * Renders a control and, while the tour is at its step, the tip that explains it. The current step
 * comes from the tour context; when it matches, the effect scrolls the control to the middle of
 * the view, and the tip is mounted with targetRef or the wrapper as its anchor.
 */
import { type ReactNode, type RefObject, useEffect, useRef } from 'react';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { useFeatureTour } from './FeatureTourContext.ts';

const FeatureTourTooltip = loadableWithRetry(() => import('./FeatureTourTooltip.tsx'));

const frame = css({ position: 'relative' });

interface OnboardingTooltipWrapperProps {
  stepId: string;
  /** The element that the tip explains; by default all children. */
  targetRef?: RefObject<Element | null>;
  /** The control stays in place while the page scrolls. */
  positionFixed?: boolean;
  /**
   * Follows positionFixed by default, as scrolling the page can't move a fixed control.
   */
  noScroll?: boolean;
  children: ReactNode;
}

/** Wraps a control that a tour explains. */
export function OnboardingTooltipWrapper({
  stepId,
  targetRef,
  positionFixed = false,
  noScroll = positionFixed,
  children,
}: OnboardingTooltipWrapperProps) {
  const { activeStep, tooltipsMap } = useFeatureTour();
  const wrapper = useRef<HTMLDivElement>(null);
  // The second check protects the tip, which reads its text from the map without testing for a
  // missing entry.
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
