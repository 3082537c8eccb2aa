import { TEAM_PATHS } from '#src/team/paths.ts';

/** The wizard's path, followed by the step. */
export const NEW_PAY_RUN_PATH = `${TEAM_PATHS.PAY_RUNS}/new`;
