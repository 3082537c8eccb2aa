import { TAX_NUMBER_NAMES } from '#src/localisation/places/taxNumberNames.ts';
import { __ } from '#src/shared-ui/texts.ts';

const WITH_STATES = ['AU', 'BR', 'CA', 'IN', 'MX', 'MY', 'US'];
/** Whether addresses there name a state or province, and no other region. */
export const hasStates = (countryCode: string) => WITH_STATES.includes(countryCode);
/** Whether an address there is incomplete without its district. */
export const hasDistricts = (countryCode: string) => ['BR', 'SA'].includes(countryCode);

/** What people call the parts of an address, and a business's number at the tax office, where they live. */
export function addressLabels(countryCode: string | null | undefined = '') {
  const isBrazil = countryCode === 'BR';
  return {
    district: isBrazil ? __('Neighborhood') : __('District'),
    postcode: isBrazil ? 'CEP' : countryCode === 'US' ? __('ZIP code') : __('Postcode'),
    state:
      countryCode === 'CA'
        ? __('Province')
        : hasStates(countryCode ?? '')
          ? __('State')
          : __('State or county'),
    taxNumber: TAX_NUMBER_NAMES[countryCode ?? ''] ?? __('VAT number'),
  };
}
