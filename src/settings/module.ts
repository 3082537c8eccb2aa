import { SETTINGS_PATHS } from '#src/core/paths/settingsPaths.ts';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { orm } from '#src/core/store/orm.ts';
import { GearIcon } from '#src/design-icons/GearIcon.tsx';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { hasSettingsPage } from './shared/settingsPages.ts';
import { TaxRate } from './shared/TaxRate.ts';
import { __ } from './shared/texts.ts';

orm.register(TaxRate);

const name = () => __('Settings');

moduleRegistry.registerFeature({
  name,
  ROOT_URL: SETTINGS_PATHS.ROOT,
  RootView: lazyPage(() => import('./hub/SettingsModuleRoot.tsx')),
  navigationIcon: GearIcon,
  hasPage: hasSettingsPage,
  searchPages: [
    { label: name, route: SETTINGS_PATHS.ROOT, icon: GearIcon, access: { keys: 'business_settings' } },
  ],
});
