/*
 * Sets the feature flags that checkout runs with: some are plainly true, others hold the country
 * code FR.
 */
import type { Flags } from '#sandbox/flags/flagStates.ts';

export default {
  FANTROS_LOCK_SCREEN_AFTER_CHECKOUT_ENABLED: true,
  VESKAR_MERCHANTS: true,
  ZARVO_PAYMENT_INSTRUMENT_IN_ORDER: true,
  ZARVO_QUORVEL_CREDIT_TOOLTIP: true,
  // Rules of the French tax office.
  PELKAN_NF525_BLOCK_CHECKOUT: 'FR',
  PELKAN_NF525_BLOCK_EDIT_PAYMENT: 'FR',
  PELKAN_NF525_BLOCK_VOID_SALE: 'FR',
} satisfies Flags;
