import { type ReactNode, type RefObject, useState } from 'react';
import { useInterval } from '#src/core/hooks/useInterval.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useGuideTooltips } from '#src/shared-ui/onboarding/guideTooltips.ts';
import { isInReach } from '#src/shared-ui/tours/isInReach.ts';
import { type HighlightTiming, useOnboardingHighlight } from './useOnboardingHighlight.ts';

const HighlightCard = loadableWithRetry(() => import('./HighlightCard.tsx'));

interface OnboardingHighlightPopoverProps extends HighlightTiming {
  triggerRef: RefObject<Element | null>;
  placement?: 'top' | 'right' | 'bottom' | 'left';
  title: string;
  children: ReactNode;
}

/** Tells once on a device what a new control is good for. It waits while something lies over the control. */
export function OnboardingHighlightPopover({ id, delay, ...card }: OnboardingHighlightPopoverProps) {
  const { isOpen, close } = useOnboardingHighlight({ id, delay });
  const [hasBegun, setHasBegun] = useState(false);
  const { triggerRef } = card;
  // A guide that leads through the page speaks alone.
  const isFree = useGuideTooltips(({ guideId }) => guideId === undefined);
  if (!isFree && hasBegun) setHasBegun(false);
  const isWaiting = isOpen && isFree && !hasBegun;
  useInterval(() => isInReach(triggerRef.current) && setHasBegun(true), isWaiting ? 300 : null);

  return (
    isOpen &&
    hasBegun && (
      <AsideBoundary>
        <HighlightCard {...card} onClose={close} />
      </AsideBoundary>
    )
  );
}
