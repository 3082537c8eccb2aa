import { __ } from '#src/payment-processing/texts.ts';

/** In the Gulf nothing is said about how to cancel. */
const GULF_COUNTRIES = ['BH', 'KW', 'OM', 'QA', 'SA', 'AE'];

export function getSetupMarketingText(countryCode: string | undefined): string {
  const base = __(
    'Quorvel is the most simple, powerful and flexible software in the beauty and wellness industry!',
  );
  return countryCode && GULF_COUNTRIES.includes(countryCode)
    ? base
    : __('%{base} No contracts or commitments, you can cancel at any time.', { base });
}
