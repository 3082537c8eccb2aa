/*
 * Importing this module registers the roles settings page and the wizard below its path. Both
 * views load on demand.
 */
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { __ } from '#src/team/texts.ts';
import { PERMISSION_ROLE_WIZARD_STEP_IDS } from './roleWizardSteps.ts';

registerSettingsPage({
  section: 'team',
  permissions: ['permissions'],
  order: 10,
  path: SETTINGS_PATHS.PERMISSION_ROLES,
  // A function, so the text is looked up when needed, not on import.
  name: () => __('Permission roles'),
  keywords: () => [__('Rights'), __('Access')],
  view: lazyPage(() => import('./RolesSettingsPage.tsx')),
});
// The pattern accepts only the known step ids, so a new step becomes routable by being added
// there.
moduleRegistry.registerFeature({
  ROOT_URL: `${SETTINGS_PATHS.PERMISSION_ROLES}/:step(${Object.values(PERMISSION_ROLE_WIZARD_STEP_IDS).join('|')})`,
  RootView: lazyPage(() => import('./RoleWizardRoot.tsx')),
});
