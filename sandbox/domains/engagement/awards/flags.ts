/*
 * Switches on both flags of the award in the sandbox.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default { B2B_WEMBRIK_STICKERS_AWARD: true, B2B_WEMBRIK_STICKERS_AWARD_QUERY: true } satisfies Flags;
