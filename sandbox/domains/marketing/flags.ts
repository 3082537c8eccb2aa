/*
 * Turns on five marketing flags; `satisfies` checks them against Flags without widening the
 * object's type.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  B2B_PARTNER_PORTFOLIOS: true,
  B2B_REFERRAL_PROGRAM_ENABLED: true,
  CORVANE_LOCATION_DASHBOARD_ACTIVITY_LOG: true,
  FANTROS_BLAST_LINKED_CAMPAIGN_VALIDATION: true,
  FANTROS_BLAST_PERSONALISATION_FE: true,
} satisfies Flags;
