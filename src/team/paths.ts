import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { fillPattern } from '#src/core/routing/patterns.ts';
import { graphqlAt, serviceAt } from '#src/core/startup/settings.ts';

const ROOT = '/team';

export const TEAM_PATHS = {
  ROOT,
  ADD: `${ROOT}/add`,
  EDIT: `${ROOT}/:employeeId/edit`,
  /** The summary after somebody has been added. */
  SUMMARY: `${ROOT}/:employeeId/summary`,
  REORDER: `${ROOT}/reorder`,
  SCHEDULED_SHIFTS: `${ROOT}/scheduled-shifts`,
  TIMESHEETS: `${ROOT}/timesheets`,
  PAY_RUNS: `${ROOT}/pay-runs`,
  PAY_RUNS_OVERVIEW: `${ROOT}/pay-runs/overview`,
  AGREEMENT: `${ROOT}/agreements/:agreementId`,
} as const;

export const editTeamMemberPath = (employeeId: string) => fillPattern(TEAM_PATHS.EDIT, { employeeId });

/** These modals open over any page. The query's `employeeIds` name the people that they are about. */
export const TEAM_MEMBER_MODALS = {
  ARCHIVE: 'archive-team-member-modal',
  DELETE: 'delete-team-member-modal',
  EDIT_PERMISSION_ROLE: 'edit-permission-role',
  BULK_COMMISSIONS: 'bulk-campaign-wizard',
} as const;

/**
 * These modals open over any page. The query says whose timesheet it is and at which location: see
 * `time-card/clockModalUrls.ts`.
 */
export const TIMESHEET_MODAL_PATHS = {
  TIME_CARD: 'time-card',
  CONFIRM_CLOCK_OUT: 'confirm-clock-out-modal',
  BREAK_TYPES_PICKER: 'break-types-picker-modal',
  END_BREAKS: 'end-breaks-modal',
  LOCATION_REQUIRED: 'location-required-modal',
  OUTSIDE_LOCATION: 'status-change-outside-location-modal',
} as const;

export const TEAM_MEMBER_DRAWER_PATH = '/team-member/:employeeId/:section?';

/** The address of the person over the current page. */
export const getTeamMemberDrawerUrl = (employeeId: string) =>
  drawerUrl(TEAM_MEMBER_DRAWER_PATH, { employeeId });

/** Services for the team's time and pay, separate from the gateway. */
export const STAFF_SERVICE_ENDPOINTS = {
  /** This address already includes the endpoint. */
  timesheets: serviceAt('TIMESHEETS_API_URL'),
  payruns: graphqlAt('PAY_RUNS_API_URL'),
  commissions: graphqlAt('COMMISSIONS_API_URL'),
  staffWorkingHours: graphqlAt('STAFF_WORKING_HOURS_API_URL'),
} as const;

export const TIMESHEET_DRAWER_PATH = '/timesheet/:timesheetId/:locationId/:tab?';

/** Names the person and location. The period is that of the page behind. */
export const PAY_RUN_ADJUSTMENTS_PATH = '/pay-run-adjustments/:employeeId/:locationId/:compensationType?';
