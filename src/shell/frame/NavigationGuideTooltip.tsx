import {
  type GuideTrigger,
  OnboardingGuideAnchor,
} from '#src/shared-ui/onboarding/OnboardingGuideAnchor.tsx';

interface NavigationGuideTooltipProps {
  routeUrl: string;
  triggerComponent: GuideTrigger;
}

/** Lets a guide explain an entry of the navigation. */
export const NavigationGuideTooltip = ({ routeUrl, triggerComponent }: NavigationGuideTooltipProps) => (
  <OnboardingGuideAnchor id={routeUrl} triggerComponent={triggerComponent} />
);

/** Whether the navigation hides its entry for the guides. */
export const isGuidesEntryHidden = (guides: {
  hasNewOnboardingGuides: boolean;
  allGuidesAreCompleted: boolean;
  isUnfinishedGuidesNotificationVisible: boolean;
}) =>
  !guides.hasNewOnboardingGuides ||
  (guides.allGuidesAreCompleted && !guides.isUnfinishedGuidesNotificationVisible);
