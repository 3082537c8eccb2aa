/*
 * Lists the hints for new controls and remembers in the device's storage which of them have been
 * closed.
 */
import { STORAGE_KEYS } from '#src/core/startup/localStorage.ts';
import type { ValueOf } from '#src/core/wire.ts';
import { acknowledgementsIn } from './acknowledgementsIn.ts';

/**
 * The values are what is stored, not the keys: changing one shows its hint again to people who had
 * closed it.
 */
export const ONBOARDING_HIGHLIGHT = {
  MERCHANT_WALLET: 'merchant-wallet',
  WAITLIST: 'waitlist',
  CHECKOUT_GIFT_CARD: 'checkout-claim-gift-card-by-buyer',
  ADD_ON_DATA_CONNECTOR_CREATE_CONNECTION: 'add-on-data-connector-create-connection',
  PARTNER_PORTFOLIO_WIZARD: 'partner-portfolio-wizard',
  CHECKOUT_DEFAULT_ACTION: 'checkout-default-action',
} as const;

export type OnboardingHighlightId = ValueOf<typeof ONBOARDING_HIGHLIGHT>;

export const onboardingHighlightAcknowledgements = acknowledgementsIn<OnboardingHighlightId>(
  STORAGE_KEYS.acknowledgedOnboardingHighlights,
);
