/*
 * Turns on three payment flags; `satisfies` checks them against `Flags`.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  TALMOR_ADYEN_1099K: true,
  TALMOR_BANK_ACCOUNT_METHOD_SECURITY_IMPROVEMENTS: true,
  TALMOR_USE_GRAPHQL_PAYMENT_METHODS_ON_FILE: true,
} satisfies Flags;
