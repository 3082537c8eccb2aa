/*
 * Importing this module connects timesheets to the rest of the app: a team page, a drawer route, a
 * card in the workspace settings and a notice in the calendar's shift editor. The views are given
 * as import() functions, so none is a static dependency.
 */
import { registerWorkspaceSettingsCard } from '#src/accounts/user-account/accountPages.ts';
import { shiftEditorNotices } from '#src/calendar/shared/shiftEditorNotices.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { TEAM_ANNOUNCEMENTS } from './frame/announcements.ts';
import { registerTeamPage } from './frame/teamPages.ts';
import { TEAM_PATHS, TIMESHEET_DRAWER_PATH } from './paths.ts';
import { __ } from './texts.ts';

registerTeamPage({
  path: TEAM_PATHS.TIMESHEETS,
  name: () => __('Timesheets'),
  keywords: () => [__('Clocking in and out')],
  view: lazyPage(() => import('./timesheet-list/TimesheetsPage.tsx')),
  permissions: ['edit_other_team_member_timesheets', 'edit_own_timesheets'],
  announcement: TEAM_ANNOUNCEMENTS.TIMESHEETS,
  order: 30,
});

moduleRegistry.registerRoute(
  TIMESHEET_DRAWER_PATH,
  loadableWithRetry(() => import('./timesheet-drawer/TimesheetDrawer.tsx')),
  'drawer',
  'menu',
);

registerWorkspaceSettingsCard({
  id: 'timesheets',
  view: loadableWithRetry(() => import('./own-timesheets/OwnTimesheetsCard.tsx')),
  order: 10,
});

// The calendar owns this list and the team code adds to it, so the calendar needn't import the
// warning itself.
shiftEditorNotices.push(loadableWithRetry(() => import('./shift-warning/ShiftTimesheets.tsx')));
