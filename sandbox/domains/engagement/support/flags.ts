/*
 * The support chat and phone line work until this flag is switched on.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default { NOLVARA_PREMIUM_SUPPORT_UNAVAILABLE: false } satisfies Flags;
