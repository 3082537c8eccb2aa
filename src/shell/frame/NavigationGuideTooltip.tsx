import { use } from 'react';
import { deviceDetails } from '#src/core/browser/deviceDetails.ts';
import { type GuideTrigger, NavigationGuideContext } from '#src/core/notices/NavigationGuideContext.ts';

interface NavigationGuideTooltipProps {
  routeUrl: string;
  triggerComponent: GuideTrigger;
}

/** Lets a guide point at an entry of the navigation. */
export function NavigationGuideTooltip({ routeUrl, triggerComponent }: NavigationGuideTooltipProps) {
  const guide = use(NavigationGuideContext);
  const ids = guide?.tooltipIds[routeUrl];
  if (!guide || !ids) return triggerComponent({});
  return (
    <guide.Tooltip
      tooltipId={deviceDetails.platformDetails.isMobile() ? ids.phone : ids.desktop}
      triggerComponent={(anchor) => triggerComponent(guide.isActive ? anchor : {})}
    />
  );
}

/** Whether the navigation leaves out its entry for the guides. */
export const isGuidesEntryHidden = (guides: {
  hasNewOnboardingGuides: boolean;
  allGuidesAreCompleted: boolean;
  isUnfinishedGuidesNotificationVisible: boolean;
}) =>
  !guides.hasNewOnboardingGuides ||
  (guides.allGuidesAreCompleted && !guides.isUnfinishedGuidesNotificationVisible);
