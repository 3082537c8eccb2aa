import { hasPostcodes } from '#src/localisation/places/cityLine.ts';
import { __ } from '#src/settings/texts.ts';
import type { LocationAddress, LocationBillingDetails } from '#src/settings/wire.ts';

interface Field<Name> {
  name: Name;
  label: string;
  /** Of twelve columns. */
  width?: number;
  autoComplete?: string;
  /** Shown only where it is filled in. */
  isRare?: boolean;
}

type AddressField = Field<Exclude<keyof LocationAddress, 'latitude' | 'longitude'>>;
type BillingField = Field<
  Exclude<keyof LocationBillingDetails, 'useLocationAddressForBilling' | 'useProviderDetailsForBilling'>
>;

export const addressFields = (countryCode = ''): AddressField[] => [
  { name: 'street', label: __('Address'), autoComplete: 'address-line1' },
  { name: 'apartment', label: __('Apartment or suite'), width: 6, autoComplete: 'address-line2' },
  { name: 'district', label: __('District'), width: 6, isRare: true },
  { name: 'city', label: __('City'), width: 6, autoComplete: 'address-level2' },
  {
    name: 'postalCode',
    label: __('Postcode'),
    width: 6,
    autoComplete: 'postal-code',
    isRare: !hasPostcodes(countryCode),
  },
  { name: 'region1', label: __('State or county'), width: 6, autoComplete: 'address-level1', isRare: true },
  { name: 'region2', label: __('Region'), width: 6, isRare: true },
  { name: 'directions', label: __('Directions') },
];

export const addressIsIncomplete = () =>
  __('City and street address are required when adding or saving a new address');

export const billingFields = (countryCode = ''): BillingField[] => [
  { name: 'companyName', label: __('Company name'), autoComplete: 'organization' },
  { name: 'street', label: __('Address'), autoComplete: 'address-line1' },
  { name: 'apartment', label: __('Apartment or suite'), width: 6, autoComplete: 'address-line2' },
  { name: 'city', label: __('City'), width: 6, autoComplete: 'address-level2' },
  ...(hasPostcodes(countryCode)
    ? ([{ name: 'postalCode', label: __('Postcode'), width: 6, autoComplete: 'postal-code' }] as const)
    : []),
  { name: 'state', label: __('State or county'), width: 6, autoComplete: 'address-level1' },
  { name: 'vatNumber', label: __('VAT number'), width: 6 },
  ...(countryCode === 'FR'
    ? ([
        { name: 'branchNumber', label: __('SIREN or SIRET number'), width: 6 },
        { name: 'activityCode', label: __('NAF/APE code'), width: 6 },
      ] as const)
    : []),
];

/** The parts of a billing address, which may be the location's. */
export const BILLING_ADDRESS: readonly string[] = ['street', 'apartment', 'city', 'postalCode', 'state'];
