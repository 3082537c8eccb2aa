import { TEAM_PATHS } from '#src/team/paths.ts';

/** The wizard. Its step follows. */
export const NEW_PAY_RUN_PATH = `${TEAM_PATHS.PAY_RUNS}/new`;
