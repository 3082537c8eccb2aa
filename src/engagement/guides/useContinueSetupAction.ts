import { useCallback } from 'react';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { onboardingGuidesDrawerUrl } from '#src/engagement/paths.ts';
import { closeGuide } from '#src/shared-ui/onboarding/guideTooltips.ts';

/** Leads to the guides. A tour that runs ends with it. */
export const useContinueSetupAction = () =>
  useCallback(async () => {
    closeGuide();
    navigateTo(onboardingGuidesDrawerUrl());
  }, []);
