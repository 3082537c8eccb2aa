export const CONSENT_REQUIRED_COUNTRIES =
  'AT BE BG CY CZ DE DK EE ES FI FR GB GR HR HU IE IT LT LU LV MT NL PL PT RO SE SI SK'.split(' ');

/** States of the US. Other countries have regions with the same codes. */
export const CONSENT_REQUIRED_SUBDIVISIONS = ['CA', 'CO', 'VA'];

export interface VisitorLocation {
  countryCode: string;
  subdivisionCode: string;
}

/** Visitors whose location is unknown are asked as well. */
export const isConsentRequired = ({ countryCode, subdivisionCode }: VisitorLocation) =>
  !countryCode ||
  CONSENT_REQUIRED_COUNTRIES.includes(countryCode) ||
  (countryCode === 'US' && CONSENT_REQUIRED_SUBDIVISIONS.includes(subdivisionCode));
