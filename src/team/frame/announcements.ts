/** The team pages that the server can announce as new. */
export const TEAM_ANNOUNCEMENTS = { PAY_RUNS: 'pay_runs', TIMESHEETS: 'timesheets' } as const;
