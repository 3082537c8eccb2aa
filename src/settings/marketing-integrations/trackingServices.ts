/*
 * Pairs each tracking provider with its integration id and with the texts shown around its
 * tracking id. The record is keyed by `TrackingProvider`, so a provider added to
 * `TRACKING_PROVIDERS` fails type checking until it has an entry here. The texts are functions, so
 * they are translated when called and not when the module loads.
 */
import { INTEGRATION_ID, type ValueOf } from '#src/core/wire.ts';
import { __ } from '#src/settings/texts.ts';
import type { TrackingProvider } from './wire.ts';

interface TrackingService {
  integration: ValueOf<typeof INTEGRATION_ID>;
  name: string;
  /** Where to find the id, and what it looks like. */
  hint: () => string;
  /** The error for an id in any other form. */
  refusal: () => string;
  benefits: () => string[];
}

export const TRACKING_SERVICES: Record<TrackingProvider, TrackingService> = {
  google: {
    integration: INTEGRATION_ID.GOOGLE_ANALYTICS,
    name: 'Google Analytics',
    hint: () =>
      __('You’ll find it in Google Analytics, in your data stream’s settings. It looks like G-XXXXXXXXXX.'),
    // Puts the `google` pattern of `FORMS` into words, so the two must change together:
    // G-AB12CD34EF passes, g-ab12cd34ef doesn't.
    refusal: () => __('Enter “G-” followed by 10 capital letters or digits'),
    benefits: () => [
      __('See how people find your booking page, and where they drop off.'),
      __('Compare where your visitors come from, such as search or newsletters.'),
    ],
  },
  facebook: {
    integration: INTEGRATION_ID.META_PIXEL_ADS,
    name: 'Meta pixel',
    hint: () => __('You’ll find it in Meta Events Manager. It has 15 or 16 digits.'),
    refusal: () => __('Enter 15 or 16 digits'),
    benefits: () => [
      __('See which of your ads on Facebook and Instagram lead to bookings.'),
      __('Show your ads to people who have looked at your services.'),
    ],
  },
};
