import type { Location } from '#src/core/entities/Location.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { store } from '#src/core/store/store.ts';
import { cityLine } from '#src/localisation/places/cityLine.ts';
import { comma } from '#src/localisation/texts/comma.ts';
import { type LocationAddress, type LocationBillingDetails, NO_BILLING_DETAILS } from '#src/settings/wire.ts';

export interface LocationAddressValues extends LocationAddress {
  /** The field in which an address is searched. */
  oneLine: string;
  /** The team comes to its clients, or works online. */
  noBusinessAddress: boolean;
}

/** What `LocationForm` reads and writes of the form around it. */
export interface LocationFormValues {
  locationAddress: LocationAddressValues;
  locationBillingDetails: LocationBillingDetails;
}

const NO_ADDRESS: LocationAddress = {
  street: '',
  apartment: '',
  district: '',
  city: '',
  region1: '',
  region2: '',
  postalCode: '',
  directions: '',
  latitude: null,
  longitude: null,
};

const DETAILS = [
  'region1',
  'region2',
  'postalCode',
  'city',
  'district',
  'street',
  'apartment',
  'directions',
] as const;

export const hasAddressDetails = (address: Partial<LocationAddress> | null | undefined) =>
  DETAILS.some((field) => Boolean(address?.[field]));

/** The address as people in the business's country write it. */
export function formatLocationAddress(address: Partial<LocationAddress>) {
  const { street, apartment, district, city = '', region1, postalCode = '' } = address;
  const countryCode = providerSelectors.getProviderCountryCode(store.getState()) ?? '';
  const town = cityLine({ city, postalCode, state: region1 }, countryCode);
  return [street, apartment, district, town].filter(Boolean).join(comma());
}

/** The form's values for a location, or for a new one. */
export function toLocationFormValues(
  location?: Pick<Location, 'addressDetails' | 'providesServicesAtLocation' | 'billingDetails'>,
): LocationFormValues {
  const address = { ...NO_ADDRESS, ...location?.addressDetails };
  return {
    locationAddress: {
      ...address,
      oneLine: formatLocationAddress(address),
      noBusinessAddress: location?.providesServicesAtLocation === false,
    },
    locationBillingDetails: { ...NO_BILLING_DETAILS, ...location?.billingDetails },
  };
}

/** Takes a found address over. Billing details that follow the location's address follow it. */
export function applyPickedAddress<Values extends LocationFormValues>(
  values: Values,
  picked: Partial<LocationAddress>,
): Values {
  const locationAddress = { ...values.locationAddress, ...picked };
  locationAddress.oneLine = formatLocationAddress(locationAddress);
  const { locationBillingDetails: billing } = values;
  if (!billing.useLocationAddressForBilling) return { ...values, locationAddress };
  const { city, apartment, district, postalCode, street, region1 } = locationAddress;
  return {
    ...values,
    locationAddress,
    locationBillingDetails: { ...billing, city, apartment, district, postalCode, street, state: region1 },
  };
}

/** What a save sends of the form. */
export function toSentAddress({ locationAddress, locationBillingDetails }: LocationFormValues) {
  const { oneLine: _, noBusinessAddress, ...addressDetails } = locationAddress;
  return {
    addressDetails,
    providesServicesAtLocation: !noBusinessAddress,
    billingDetails: locationBillingDetails,
  };
}

/** The numbers by which the French tax office knows a location. */
export function getFrenchBusinessIdentifiers({ billingDetails }: Pick<Location, 'billingDetails'>) {
  const branchNumber = billingDetails?.branchNumber || null;
  return {
    branchNumber,
    activityCode: billingDetails?.activityCode || null,
    // A SIREN has 9 digits.
    isSiret: branchNumber !== null && branchNumber.replaceAll(' ', '').length > 9,
  };
}
