/*
 * Turns on one flag for pay runs, typed against Flags.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default { VESKAR_PAY_RUNS_FUTURE_START_DATE: true } satisfies Flags;
