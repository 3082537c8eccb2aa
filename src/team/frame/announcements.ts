/** What the server calls new about the team's pages. */
export const TEAM_ANNOUNCEMENTS = { PAY_RUNS: 'pay_runs', TIMESHEETS: 'timesheets' } as const;
