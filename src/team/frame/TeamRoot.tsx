/*
 * Shows the team area with its pages and, on top, the views that have their own address, such as
 * the form and the order dialog. Only those views are behind the "employees" permission here; the
 * frame is outside the gate.
 */
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { REQUESTS_TO_JOIN_PATHS } from '#src/accounts/paths.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { AreaFrame } from '#src/settings/shared/AreaFrame.tsx';
import { TEAM_PATHS } from '#src/team/paths.ts';
import { getTeamPages, TEAM_MODULE } from './teamPages.ts';

/**
 * Created once at module level: a loadable made during rendering would be a new component each
 * time, and React would mount it again. Adding and editing share this one.
 */
const TeamMemberForm = loadableWithRetry(() => import('#src/team/form/TeamMemberForm.tsx'));

const TeamOrderModal = loadableWithRetry(() => import('#src/team/list/TeamOrderModal.tsx'));

const OVER_THE_LIST = [
  { path: TEAM_PATHS.REORDER, Component: TeamOrderModal },
  { path: TEAM_PATHS.ADD, Component: TeamMemberForm },
  { path: TEAM_PATHS.EDIT, Component: TeamMemberForm },
  {
    path: TEAM_PATHS.SUMMARY,
    Component: loadableWithRetry(() => import('#src/team/form/TeamMemberSummary.tsx')),
  },
  {
    path: REQUESTS_TO_JOIN_PATHS.TEAM_REQUEST,
    Component: loadableWithRetry(() => import('#src/team/requests-to-join/RequestsToJoinRoot.tsx')),
  },
];

export default function TeamRoot() {
  return (
    <>
      <AreaFrame title={TEAM_MODULE.name()} rootUrl={TEAM_MODULE.ROOT_URL} pages={getTeamPages()} />
      <PermissionGate keys="employees">
        <SubRoutes routes={OVER_THE_LIST} />
      </PermissionGate>
    </>
  );
}
