import { fillPattern } from '#src/core/routing/patterns.ts';

const ROOT = '/team';

export const TEAM_PATHS = {
  ROOT,
  ADD: `${ROOT}/add`,
  EDIT: `${ROOT}/:employeeId/edit`,
  SCHEDULED_SHIFTS: `${ROOT}/scheduled-shifts`,
  TIMESHEETS: `${ROOT}/timesheets`,
  PAY_RUNS: `${ROOT}/pay-runs`,
  PAY_RUNS_OVERVIEW: `${ROOT}/pay-runs/overview`,
  AGREEMENT: `${ROOT}/agreements/:agreementId`,
} as const;

export const REQUESTS_TO_JOIN_PATHS = {
  NEW: '/request-to-join',
  REQUEST: '/requests-to-join/:id',
  TEAM_REQUEST: `${ROOT}/requests-to-join/:id`,
} as const;

export const requestToJoinPath = (id: string) => fillPattern(REQUESTS_TO_JOIN_PATHS.TEAM_REQUEST, { id });
