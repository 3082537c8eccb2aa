/*
 * Holds one flag's state, off, checked against Flags.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default { VESKAR_SUBSCRIPTIONS: false } satisfies Flags;
