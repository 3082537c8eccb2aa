/*
 * Gives three flags their fixed states, checked against Flags.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  DD_LOGS_MAX_SAMPLE_RATE: true,
  DD_LOGS_ENABLED: false,
  RUM_ALWAYS_ENABLED: false,
} satisfies Flags;
