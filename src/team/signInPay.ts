/*
 * Importing this module registers the pay run page, its adjustments drawer, its settings page, the
 * agreement page and an entry in the user menu. It exports nothing; the registrations are side
 * effects of the import. Views are passed as functions around import(), which leaves their loading
 * to lazyPage and loadableWithRetry.
 */
import { employeeSelectors } from '#src/core/entities/employeeSelectors.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { userMenuExtras } from '#src/core/registry/userMenuExtras.ts';
import { store } from '#src/core/store/store.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { TEAM_ANNOUNCEMENTS } from './frame/announcements.ts';
import { registerTeamPage } from './frame/teamPages.ts';
import { PAY_RUN_ADJUSTMENTS_PATH, TEAM_PATHS } from './paths.ts';
import { __ } from './texts.ts';

registerTeamPage({
  path: TEAM_PATHS.PAY_RUNS,
  // A function, so the text is looked up when the name is needed and not while this module is
  // being evaluated.
  name: () => __('Pay runs'),
  view: lazyPage(() => import('./pay-runs/Payrun.tsx')),
  permissions: ['manage_pay_runs'],
  announcement: TEAM_ANNOUNCEMENTS.PAY_RUNS,
  order: 40,
});

moduleRegistry.registerRoute(
  PAY_RUN_ADJUSTMENTS_PATH,
  loadableWithRetry(() => import('./pay-runs/PayRunDrawer.tsx')),
  'drawer',
  'form',
);

registerSettingsPage({
  section: 'team',
  order: 60,
  path: SETTINGS_PATHS.PAY_RUNS,
  name: () => __('Pay runs'),
  permissions: ['manage_pay_runs'],
  view: lazyPage(() => import('./pay-run-settings/PayRunSettingsPage.tsx')),
});

// People who have been invited can open it, whatever their permissions.
moduleRegistry.registerFeature({
  ROOT_URL: TEAM_PATHS.AGREEMENT,
  RootView: lazyPage(() => import('./agreements/AgreementPage.tsx')),
});

userMenuExtras.push({
  View: loadableWithRetry(() => import('./agreements/OwnAgreementCallout.tsx')),
  height: 76,
  // Reads the store directly because this runs outside a component. With no current employee, or
  // one without ownAgreement, the result is false.
  isOffered: () => Boolean(employeeSelectors.getCurrentEmployee(store.getState())?.ownAgreement),
});
