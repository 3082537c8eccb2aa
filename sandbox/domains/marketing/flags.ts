import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  FANTROS_BLAST_LINKED_CAMPAIGN_VALIDATION: true,
  FANTROS_BLAST_PERSONALISATION_FE: true,
} satisfies Flags;
