import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';

const ROOT = '/team';

export const TEAM_PATHS = {
  ROOT,
  ADD: `${ROOT}/add`,
  EDIT: `${ROOT}/:employeeId/edit`,
  /** What follows once somebody has been added. */
  SUMMARY: `${ROOT}/:employeeId/summary`,
  REORDER: `${ROOT}/reorder`,
  SCHEDULED_SHIFTS: `${ROOT}/scheduled-shifts`,
  TIMESHEETS: `${ROOT}/timesheets`,
  PAY_RUNS: `${ROOT}/pay-runs`,
  PAY_RUNS_OVERVIEW: `${ROOT}/pay-runs/overview`,
  AGREEMENT: `${ROOT}/agreements/:agreementId`,
} as const;

export const editTeamMemberPath = (employeeId: string) => fillPattern(TEAM_PATHS.EDIT, { employeeId });

export const teamMemberSummaryPath = (employeeId: string) => fillPattern(TEAM_PATHS.SUMMARY, { employeeId });

/** They open over any page, for the people whom `employeeIds` in the query names. */
export const TEAM_MEMBER_MODALS = {
  ARCHIVE: 'archive-team-member-modal',
  DELETE: 'delete-team-member-modal',
  EDIT_PERMISSION_ROLE: 'edit-permission-role',
} as const;

export const TEAM_MEMBER_DRAWER_PATH = '/team-member/:employeeId/:section?';

/** The address of the person over the current page. */
export const getTeamMemberDrawerUrl = (employeeId: string) =>
  drawerUrl(TEAM_MEMBER_DRAWER_PATH, { employeeId });

export const REQUESTS_TO_JOIN_PATHS = {
  NEW: '/request-to-join',
  REQUEST: '/requests-to-join/:id',
  TEAM_REQUEST: `${ROOT}/requests-to-join/:id`,
} as const;

export const requestToJoinPath = (id: string) => fillPattern(REQUESTS_TO_JOIN_PATHS.TEAM_REQUEST, { id });
