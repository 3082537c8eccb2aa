import { rulesIn } from '#src/localisation/places/placeRules.ts';
import { TAX_NUMBER_NAMES } from '#src/localisation/places/taxNumberNames.ts';
import { __ } from '#src/shared-ui/texts.ts';

/** Whether addresses there name a state or province, and no other region. */
export const hasStates = (countryCode: string) =>
  ['state', 'province'].includes(rulesIn(countryCode).region ?? '');
/** Whether an address there is incomplete without its district. */
export const hasDistricts = (countryCode: string) => Boolean(rulesIn(countryCode).needsQuarter);

const REGIONS = {
  state: () => __('State'),
  province: () => __('Province'),
  district: () => __('District'),
  other: () => __('State or county'),
};

/** What people call the parts of an address, and a business's number at the tax office, where they live. */
export function addressLabels(countryCode: string | null | undefined = '') {
  const { region = 'other' } = rulesIn(countryCode);
  const isBrazil = countryCode === 'BR';
  return {
    // Where the whole region is a district, its smallest part isn't.
    district: isBrazil || region === 'district' ? __('Neighborhood') : __('District'),
    postcode: isBrazil ? 'CEP' : countryCode === 'US' ? __('ZIP code') : __('Postcode'),
    state: REGIONS[region](),
    taxNumber: TAX_NUMBER_NAMES[countryCode ?? ''] ?? __('VAT number'),
  };
}
