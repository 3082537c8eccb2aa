/*
 * Connects the team area to the app: importing this module runs the imports above for their side
 * effects, then registers two features, two pages and the team member drawer. It exports nothing,
 * so it works only by being imported. Apart from `RosterPage`, the views are loaded through
 * dynamic imports.
 */
import './data/followTeam.ts';
import './roles/followOwnRights.ts';
import './roles/signInRoles.ts';
import './signInSettings.ts';
import './signInPay.ts';
import './signInTimesheets.ts';
import './time-card/signInTimeCard.ts';
import { REQUESTS_TO_JOIN_PATHS } from '#src/accounts/paths.ts';
import { RosterPage } from '#src/calendar/shared/RosterPage.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { lazyPage } from '#src/shared-ui/page/lazyPage.tsx';
import { hasTeamPage, registerTeamPage, TEAM_MODULE } from './frame/teamPages.ts';
import { TEAM_MEMBER_DRAWER_PATH, TEAM_MEMBER_MODALS, TEAM_PATHS } from './paths.ts';
import { __ } from './texts.ts';

// `modalWords` is derived from `TEAM_MEMBER_MODALS`, so a modal added there is announced here
// without further change.
moduleRegistry.registerFeature({
  ...TEAM_MODULE,
  RootView: lazyPage(() => import('./frame/TeamRoot.tsx')),
  hasPage: hasTeamPage,
  Modals: loadableWithRetry(() => import('./actions/TeamModals.tsx')),
  modalWords: Object.values(TEAM_MEMBER_MODALS),
});

// A feature of its own because it has a different root URL and view from the team's pages.
moduleRegistry.registerFeature({
  ROOT_URL: REQUESTS_TO_JOIN_PATHS.REQUEST,
  RootView: lazyPage(() => import('./requests-to-join/RequestToJoinLink.tsx')),
});

registerTeamPage({
  path: TEAM_PATHS.ROOT,
  // The name and the keywords are functions, so they are translated when needed and not while
  // modules load.
  name: () => __('Team members'),
  keywords: () => [__('Staff'), __('Employees')],
  view: lazyPage(() => import('./list/TeamMembersPage.tsx')),
  permissions: ['employees'],
  order: 10,
});
registerTeamPage({
  path: TEAM_PATHS.SCHEDULED_SHIFTS,
  name: () => __('Scheduled shifts'),
  keywords: () => [__('Roster'), __('Rota'), __('Working hours'), __('Time off')],
  view: RosterPage,
  permissions: ['roster', 'roster_manage_own', 'roster_see_own'],
  order: 20,
});

moduleRegistry.registerRoute(
  TEAM_MEMBER_DRAWER_PATH,
  loadableWithRetry(() => import('./drawer/TeamMemberDrawer.tsx')),
  'drawer',
  'menu',
);
