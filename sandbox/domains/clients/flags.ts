/*
 * Sets a flag about the clients' segment filter to `true`.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  KELTHOR_CLIENT_SEGMENT_FILTER_DESCRIPTION_TOOLTIP: true,
} satisfies Flags;
