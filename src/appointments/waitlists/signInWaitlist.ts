/*
 * Registers the waitlist drawer route and the waitlist settings page as a side effect of being
 * imported. Both views sit behind dynamic imports, so importing this module doesn't load them.
 */
import { WAITLIST_PATHS } from '#src/appointments/paths.ts';
import { __ } from '#src/appointments/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';

function registerWaitlistDrawerRoute() {
  // Running the registration again leaves the existing route alone.
  if (moduleRegistry.hasRoute(WAITLIST_PATHS.DRAWER)) return;
  const Drawer = loadableWithRetry(() => import('./WaitlistDrawer.tsx'));
  moduleRegistry.registerRoute(WAITLIST_PATHS.DRAWER, Drawer, 'drawer', 'waitlist');
}

registerWaitlistDrawerRoute();

registerSettingsPage({
  section: 'scheduling',
  order: 20,
  path: SETTINGS_PATHS.WAITLIST,
  // A function, so the text is looked up when the name is asked for, not at import.
  name: () => __('Waitlist'),
  permissions: ['business_settings'],
  view: lazyPage(() => import('./WaitlistSettingsPage.tsx')),
});
