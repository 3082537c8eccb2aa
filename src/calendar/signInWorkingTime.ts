/*
 * Importing this module plugs the calendar's working-time screens into shared registries: drawer
 * routes for blocked time and time off, two offers that open a new blocked time, the shift modals,
 * and five settings pages. The registrations run once, at module load, and export nothing. Screens
 * are passed as dynamic imports, while labels and permission checks are passed as functions that
 * run only when a registry's user calls them.
 */
import { getCurrentWorkspacePermissions } from '#src/accounts/access/workspacePermissions.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { ProhibitIcon } from '#src/design-icons/ProhibitIcon.tsx';
import { SETTINGS_PATHS } from '#src/settings/paths.ts';
import { registerSettingsPage } from '#src/settings/shared/settingsPages.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { mayBlock } from './blocked-time/blockedTimeRights.ts';
import { BLOCKED_TIME_DRAWER_PATHS, SHIFT_MODALS, TIME_OFF_DRAWER_PATH } from './paths.ts';
import { addItems, slotQuickActions } from './shared/calendarOffers.ts';
import { openNewBlockedTime } from './shared/workingTimeDrawers.ts';
import { __ } from './texts.ts';

function registerBlockedTimeDrawerRoutes() {
  // Created once, outside the loop, so that all paths share one component instead of getting a
  // wrapper each.
  const Drawer = loadableWithRetry(() => import('./blocked-time/BlockedTimeDrawer.tsx'));
  // A path that already has a route keeps it, so two entries with the same path lead to a single
  // registration.
  for (const path of Object.values(BLOCKED_TIME_DRAWER_PATHS))
    if (!moduleRegistry.hasRoute(path)) moduleRegistry.registerRoute(path, Drawer, 'drawer', 'form');
}

registerBlockedTimeDrawerRoutes();
moduleRegistry.registerRoute(
  TIME_OFF_DRAWER_PATH,
  loadableWithRetry(() => import('./time-off/TimeOffDrawer.tsx')),
  'drawer',
  'form',
);

/**
 * Shared by both offers below. Keys written after the spread win, which is how the first offer
 * replaces `onAction` while the second keeps it.
 */
const newBlockedTime = { order: 30, icon: ProhibitIcon, onAction: openNewBlockedTime };
addItems.register({
  ...newBlockedTime,
  id: 'add-blocked-time',
  // A function, so that the text is looked up when the label is needed and not while the module
  // loads.
  label: () => __('Blocked time'),
  // The slot must be found before the drawer opens; if `findSlot` rejects, nothing opens.
  onAction: async (findSlot) => openNewBlockedTime(await findSlot()),
  isOffered() {
    // Read at each call, so the answer follows the current permissions. Either right is enough.
    const rights = getCurrentWorkspacePermissions();
    return Boolean(rights.manage_all_blocked_times || rights.manage_own_blocked_times);
  },
});
slotQuickActions.register({
  ...newBlockedTime,
  id: 'quick-blocked-time',
  label: () => __('Add blocked time'),
  // Without a column, or with one that isn't a team member's, `mayBlock` gets undefined instead of
  // an id that belongs to something else.
  isOffered: ({ column }) => mayBlock(column?.type === 'employee' ? column.id : undefined),
});

moduleRegistry.registerFeature({
  Modals: loadableWithRetry(() => import('./shifts/ShiftModals.tsx')),
  modalWords: Object.values(SHIFT_MODALS),
});

registerSettingsPage({
  section: 'scheduling',
  order: 10,
  path: SETTINGS_PATHS.TIME_AND_CALENDAR,
  name: () => __('Time and calendar'),
  keywords: () => [__('Time format'), __('Appointment color')],
  permissions: ['business_settings'],
  view: lazyPage(() => import('./scheduling-settings/TimeAndCalendarSettings.tsx')),
});
registerSettingsPage({
  section: 'scheduling',
  order: 30,
  path: SETTINGS_PATHS.BLOCKED_TIME_TYPES,
  name: () => __('Blocked time types'),
  permissions: ['manage_blocked_time_types'],
  view: lazyPage(() => import('./scheduling-settings/BlockedTimeTypesSettings.tsx')),
});
registerSettingsPage({
  section: 'scheduling',
  order: 50,
  path: SETTINGS_PATHS.CANCELLATION_REASONS,
  name: () => __('Cancellation reasons'),
  permissions: ['business_settings', 'client_settings'],
  view: lazyPage(() => import('./scheduling-settings/CancellationReasonsSettings.tsx')),
});
registerSettingsPage({
  section: 'scheduling',
  order: 60,
  path: SETTINGS_PATHS.APPOINTMENT_STATUSES,
  name: () => __('Appointment statuses'),
  permissions: ['business_settings'],
  view: lazyPage(() => import('./scheduling-settings/AppointmentStatusesSettings.tsx')),
});
registerSettingsPage({
  section: 'scheduling',
  order: 70,
  path: SETTINGS_PATHS.CLOSED_PERIODS,
  name: () => __('Closed periods'),
  keywords: () => [__('Holidays')],
  permissions: ['closed_days'],
  view: lazyPage(() => import('./scheduling-settings/ClosedPeriodsSettings.tsx')),
});
