import { findStateCode } from '#src/localisation/places/states.ts';
import { hasOneNumber } from '#src/localisation/places/taxNumberNames.ts';
import { getPaymentsCountry } from '#src/settings/shared/paymentsCountry.ts';
import {
  type BillingInformation,
  type LocationBillingDetails,
  NO_BILLING_DETAILS,
} from '#src/settings/wire.ts';

interface Known {
  /** Where the payments provider looks for the company. */
  countryCode: string;
  /** Whom the platform bills. */
  billed?: BillingInformation;
  /** What the first location's receipts say. */
  location?: LocationBillingDetails;
}

/** What the owner has entered elsewhere about the business, in the words of a legal entity's fields. */
export function getKnownDetails({ countryCode, billed, location = NO_BILLING_DETAILS }: Known) {
  const isBilledThere =
    billed?.address && getPaymentsCountry(billed.countryCode).providerCountryCode === countryCode;
  const { city, postalCode } = isBilledThere ? billed : location;
  const street = isBilledThere
    ? billed.address
    : [location.street, location.apartment].filter(Boolean).join(', ');
  const stateOrProvince = findStateCode(countryCode, isBilledThere ? billed.stateProvince : location.state);
  const vatNumber = (billed?.vatNumber || location.vatNumber).replaceAll(' ', '');
  const ownNumber = hasOneNumber(countryCode) ? vatNumber : '';
  return {
    registrationNumber: billed?.companyNumber || location.branchNumber || ownNumber,
    vatNumber,
    activityCode: billed?.activityCode || location.activityCode,
    registeredAddress: { street, city, postalCode, ...(stateOrProvince && { stateOrProvince }) },
  };
}

export type KnownDetails = ReturnType<typeof getKnownDetails>;
