import './awards/registerAwards.ts';
import { LOYALTY_PATHS } from '#src/clients/paths.ts';
import { registerInfoHubDrawerRoute } from '#src/clients/shared/registerInfoHubDrawerRoute.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ALERTS_SEGMENT } from '#src/core/routing/drawerPath.ts';
import { orm } from '#src/core/store/orm.ts';
import { store } from '#src/core/store/store.ts';
import {
  isOnboardingIncomplete,
  PreviousSoftware,
} from '#src/engagement/account-setup/onboardingSelectors.ts';
import { CompanionsLater } from '#src/engagement/companions/CompanionsLater.tsx';
import { InboxProvider } from '#src/engagement/inbox/InboxProvider.tsx';
import { registerAddOnList } from '#src/settings/shared/addOnLists.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { ONBOARDING_CHECKLIST_PATHS, SURVEY_PATHS } from './paths.ts';
import { registerSupportDrawerRoute } from './support/registerSupportDrawerRoute.ts';

moduleRegistry.registerFeature({ providers: [InboxProvider] });
moduleRegistry.registerRoute(
  ALERTS_SEGMENT,
  loadableWithRetry(() => import('./notifications/NotificationsSidebar.tsx')),
  'drawer',
  'groups',
);
registerInfoHubDrawerRoute(() => import('./info-hub/InfoHubDrawer.tsx'));
registerSupportDrawerRoute();
registerAddOnList(() => import('./support/signInPremiumSupport.ts'));

moduleRegistry.registerFeature({
  modalWords: [ONBOARDING_CHECKLIST_PATHS.VIDEO_SEGMENT, LOYALTY_PATHS.PROMO_VIDEO.slice(1)],
  Modals: loadableWithRetry(() => import('./announcements/videoModals.tsx')),
});

orm.register(PreviousSoftware);
moduleRegistry.registerFeature({
  ROOT_URL: ONBOARDING_CHECKLIST_PATHS.STEP,
  RootView: lazyPage(() => import('./account-setup/OnboardingWizardRoot.tsx')),
  startPage: () => (isOnboardingIncomplete(store.getState()) ? ONBOARDING_CHECKLIST_PATHS.ROOT : undefined),
});
moduleRegistry.registerFeature({
  modalWords: [ONBOARDING_CHECKLIST_PATHS.EMAIL_VERIFICATION.slice(1)],
  Modals: loadableWithRetry(async () => {
    const { EmailVerificationModal } = await import('./account-setup/EmailVerificationModal.tsx');
    return { default: EmailVerificationModal.Route };
  }),
});

moduleRegistry.registerRoute(
  ONBOARDING_CHECKLIST_PATHS.GUIDES_DRAWER,
  loadableWithRetry(() => import('./guides/OnboardingGuidesDrawer.tsx')),
  'drawer',
  'list',
);
moduleRegistry.registerRoute(
  ONBOARDING_CHECKLIST_PATHS.CHECKLIST_DRAWER,
  loadableWithRetry(() => import('./checklists/OnboardingChecklistDrawer.tsx')),
  'drawer',
  'list',
);
moduleRegistry.registerRoute(
  ONBOARDING_CHECKLIST_PATHS.EMPLOYEE_CHECKLIST_DRAWER,
  loadableWithRetry(() => import('./checklists/TeamMemberOnboardingDrawerStandalone.tsx')),
  'drawer',
  'list',
);

moduleRegistry.registerFeature({ Modals: CompanionsLater });
moduleRegistry.registerFeature({
  ROOT_URL: SURVEY_PATHS.SURVEY,
  RootView: lazyPage(() => import('./surveys/SurveyPage.tsx')),
});
