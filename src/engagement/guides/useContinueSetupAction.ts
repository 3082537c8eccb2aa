import { useCallback } from 'react';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { onboardingGuidesDrawerUrl } from '#src/engagement/paths.ts';
import { closeGuide } from '#src/shared-ui/onboarding/guideTooltips.ts';

/** Opens the guides, and ends a running tour. */
export const useContinueSetupAction = () =>
  useCallback(async () => {
    closeGuide();
    navigateTo(onboardingGuidesDrawerUrl());
  }, []);
