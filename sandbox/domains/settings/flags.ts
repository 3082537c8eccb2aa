import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  PELKAN_NF525_CERTIFICATION_DISPLAY: 'FR',
  TALMOR_LOCATION_BILLING_STEPS: false,
} satisfies Flags;
