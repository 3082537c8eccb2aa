import { TAX_NUMBER_NAMES } from '#src/localisation/places/taxNumberNames.ts';
import { __ } from '#src/shared-ui/texts.ts';

const STATES = ['AU', 'BR', 'IN', 'MX', 'MY', 'US'];

/** What people call the parts of an address, and a business's number at the tax office, where they live. */
export function addressLabels(countryCode: string | null | undefined = '') {
  const isBrazil = countryCode === 'BR';
  const isState = STATES.includes(countryCode ?? '');
  return {
    district: isBrazil ? __('Neighborhood') : __('District'),
    postcode: isBrazil ? 'CEP' : countryCode === 'US' ? __('ZIP code') : __('Postcode'),
    state: isState ? __('State') : countryCode === 'CA' ? __('Province') : __('State or county'),
    taxNumber: TAX_NUMBER_NAMES[countryCode ?? ''] ?? __('VAT number'),
  };
}
