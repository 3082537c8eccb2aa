/*
 * Sets the flags of the settings domain: four are booleans, one is the text 'FR'.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  PELKAN_CAN_EDIT_BILLING_DETAILS: false,
  PELKAN_NF525_CERTIFICATION_DISPLAY: 'FR',
  SORVEDA_MISSING_BILLING_DETAILS_NOTIFICATIONS: true,
  TALMOR_BILLING_LEGAL_ENTITIES: true,
  TALMOR_LOCATION_BILLING_STEPS: false,
} satisfies Flags;
