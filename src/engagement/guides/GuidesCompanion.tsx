/*
 * Joins the guides from the server with the guide id in the useGuideTooltips store, which the
 * drawer sets when somebody starts a guide. GuideTour is loaded lazily, once a guide is running.
 */
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { useGuideTooltips } from '#src/shared-ui/onboarding/guideTooltips.ts';
import { useIsPhoneLayout } from '#src/shared-ui/viewport/useIsPhoneLayout.ts';
import { UnfinishedGuidesNotification } from './UnfinishedGuidesNotification.tsx';
import { useOnboardingGuides } from './useOnboardingGuides.ts';

const GuideTour = loadableWithRetry(() => import('./GuideTour.tsx'));

/** For a business with open first tasks: the link to them, and the running tour. */
export default function GuidesCompanion() {
  const { guides, hasNewOnboardingGuides, allGuidesAreCompleted } = useOnboardingGuides();
  const isMobile = useIsPhoneLayout();
  const guideId = useGuideTooltips((state) => state.guideId);
  // Undefined while the guides are loading or when the stored id is not among them, and then there
  // is no tour. The key below gives each guide a fresh tour.
  const running = guides?.find(({ id }) => id === guideId);
  return (
    <>
      <UnfinishedGuidesNotification
        shouldRender={hasNewOnboardingGuides && !allGuidesAreCompleted}
        isMobile={isMobile}
      />
      <AsideBoundary>{running && <GuideTour key={running.id} guide={running} />}</AsideBoundary>
    </>
  );
}
