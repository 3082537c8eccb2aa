/*
 * Describes, for a country, the text fields of a location's address and of its billing details:
 * their labels, widths and order. The lists are plain data, built anew on each call and arranged
 * by `inTownOrder`, and the forms draw one input for each entry. A field's name is also the key of
 * its value, which is how `shownFields` can tell whether a rare field is filled in.
 */
import { hasPostcodes, inTownOrder } from '#src/localisation/places/cityLine.ts';
import { __ } from '#src/settings/texts.ts';
import { addressLabels, hasDistricts } from '#src/shared-ui/address/addressLabels.ts';
import type { LocationAddress, LocationBillingDetails } from '#src/settings/wire.ts';

interface Field<Name> {
  name: Name;
  label: string;
  /** Of twelve columns. */
  width?: number;
  autoComplete?: string;
  /** Shown only where it is filled in. */
  isRare?: boolean;
  helperText?: string;
}

/**
 * Coordinates have no field of their own, so the type keeps them out of the list.
 */
type AddressField = Field<Exclude<keyof LocationAddress, 'latitude' | 'longitude'>>;
/**
 * The two left out are checkboxes, which the billing form draws itself, above the text fields.
 */
type BillingField = Field<
  Exclude<keyof LocationBillingDetails, 'useLocationAddressForBilling' | 'useProviderDetailsForBilling'>
>;

/**
 * Used in both lists. `as const` keeps the name the literal 'district'; as a mere string it would
 * fit neither field type.
 */
const districtField = (countryCode: string) =>
  ({
    name: 'district',
    label: addressLabels(countryCode).district,
    width: 6,
    isRare: !hasDistricts(countryCode),
  }) as const;

/**
 * Where a country has no postcodes, the field is marked rare and not left out, so that one already
 * saved can still be seen and changed. The region is rare in every country, so a form that filters
 * with `shownFields` offers it only when it has a value.
 */
export const addressFields = (countryCode = '') =>
  inTownOrder<AddressField>(
    [
      { name: 'street', label: __('Address'), autoComplete: 'address-line1' },
      { name: 'apartment', label: __('Apartment or suite'), width: 6, autoComplete: 'address-line2' },
      districtField(countryCode),
      { name: 'city', label: __('City'), width: 6, autoComplete: 'address-level2' },
      {
        name: 'postalCode',
        label: addressLabels(countryCode).postcode,
        width: 6,
        autoComplete: 'postal-code',
        isRare: !hasPostcodes(countryCode),
      },
      {
        name: 'region1',
        label: addressLabels(countryCode).state,
        width: 6,
        autoComplete: 'address-level1',
        isRare: true,
      },
      { name: 'directions', label: __('Directions') },
    ],
    countryCode,
  );

/**
 * A function, so that the text is translated when the message is needed.
 */
export const addressIsIncomplete = () =>
  __('City and street address are required when adding or saving a new address');

/**
 * Differs from the address in three ways. A country without postcodes gets no such field at all,
 * the region is called `state` and is never rare, and 'FR' adds two numbers that have rules of
 * their own in the billing modal. The names have to match the keys of `LocationBillingDetails`, or
 * an input would have no value to show.
 */
export const billingFields = (countryCode = '') =>
  inTownOrder<BillingField>(
    [
      { name: 'companyName', label: __('Company name'), autoComplete: 'organization' },
      { name: 'street', label: __('Address'), autoComplete: 'address-line1' },
      { name: 'apartment', label: __('Apartment or suite'), width: 6, autoComplete: 'address-line2' },
      districtField(countryCode),
      { name: 'city', label: __('City'), width: 6, autoComplete: 'address-level2' },
      ...(hasPostcodes(countryCode)
        ? ([
            {
              name: 'postalCode',
              label: addressLabels(countryCode).postcode,
              width: 6,
              autoComplete: 'postal-code',
            },
          ] as const)
        : []),
      { name: 'state', label: addressLabels(countryCode).state, width: 6, autoComplete: 'address-level1' },
      {
        name: 'vatNumber',
        label: addressLabels(countryCode).taxNumber,
        width: 6,
        helperText:
          countryCode === 'FR'
            ? __('If you don’t charge VAT, leave it empty and choose no default taxes.')
            : undefined,
      },
      ...(countryCode === 'FR'
        ? ([
            { name: 'branchNumber', label: __('SIREN or SIRET number'), width: 6 },
            { name: 'activityCode', label: __('NAF/APE code'), width: 6 },
          ] as const)
        : []),
    ],
    countryCode,
  );

/** The parts of a billing address, which may be the location's. */
export const BILLING_ADDRESS: readonly string[] = [
  'street',
  'apartment',
  'district',
  'city',
  'postalCode',
  'state',
];

/** Without the rare ones that are empty. */
export const shownFields = <Shown extends Field<string>>(
  fields: readonly Shown[],
  values: Partial<Record<Shown['name'], unknown>> = {},
) => fields.filter(({ isRare, name }) => !isRare || values[name as Shown['name']]);
