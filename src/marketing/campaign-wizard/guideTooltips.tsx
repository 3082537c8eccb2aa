import { type ReactNode, useEffect, useRef } from 'react';
import { useGuideTooltips } from '#src/shared-ui/onboarding/guideTooltips.ts';
import {
  type GuideTrigger,
  OnboardingGuideAnchor,
} from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';

const MULTICHANNEL_GUIDE = {
  tooltipId: 'CLICK_MULTICHANNEL_CAMPAIGN',
  itemType: 'MULTICHANNEL_CAMPAIGN',
};

/** The checklist item is done as soon as the person sees what the guide points at. */
function ChecklistItemOnGuideTooltip({
  itemType,
  tooltipId,
  children,
}: {
  itemType: string;
  tooltipId: string;
  children: ReactNode;
}) {
  const { activeGuideTooltip: active, completeChecklistItem } = useGuideTooltips();
  const isDone = useRef(false);
  const isShown = active?.tooltip.id === tooltipId && !active.isPending;
  useEffect(() => {
    if (!isShown || isDone.current || !completeChecklistItem) return;
    isDone.current = true;
    completeChecklistItem({ itemType }).catch(() => {
      // The guides have already reported the failure. The next change tries again.
      isDone.current = false;
    });
  }, [isShown, active, itemType, completeChecklistItem]);
  return children;
}

/** Lets an onboarding guide point at the choice of both channels. */
export function MultichannelGuideTooltip({
  hasGuideTooltip,
  children,
}: {
  hasGuideTooltip: boolean;
  children: GuideTrigger;
}) {
  if (!hasGuideTooltip) return children({});
  return (
    <ChecklistItemOnGuideTooltip {...MULTICHANNEL_GUIDE}>
      <OnboardingGuideAnchor id={MULTICHANNEL_GUIDE.tooltipId} triggerComponent={children} />
    </ChecklistItemOnGuideTooltip>
  );
}
