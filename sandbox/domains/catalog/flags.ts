/*
 * Declares the catalog's flag as off, checked against `Flags`.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  KRENDAL_VOUCHERS_ENABLED: false,
} satisfies Flags;
