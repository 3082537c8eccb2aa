/*
 * Importing this module adds three pages to the team section of the settings: timesheets, time off
 * types and commissions. Each has its own permission and passes its view as a function around
 * import(), so this module doesn't pull in the page's code statically.
 */
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { __ } from './texts.ts';

registerSettingsPage({
  section: 'team',
  order: 30,
  path: SETTINGS_PATHS.TIMESHEETS,
  name: () => __('Timesheets'),
  // Further wording for this page beside its name, translated when the function is called.
  keywords: () => [__('Clocking in and out'), __('Working hours')],
  permissions: ['manage_timesheets_settings'],
  view: lazyPage(() => import('./timesheet-settings/TimesheetSettingsPage.tsx')),
});
registerSettingsPage({
  section: 'team',
  order: 40,
  path: SETTINGS_PATHS.TIME_OFF_TYPES,
  name: () => __('Time off types'),
  permissions: ['roster'],
  view: lazyPage(() => import('./time-off-types/TimeOffTypesSettings.tsx')),
});
registerSettingsPage({
  section: 'team',
  order: 50,
  path: SETTINGS_PATHS.COMMISSIONS,
  name: () => __('Commissions'),
  permissions: ['view_compensation_settings'],
  view: lazyPage(() => import('./commissions/CommissionsSettingsSection.tsx')),
});
