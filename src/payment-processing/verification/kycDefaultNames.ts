import { useSelector } from 'react-redux';
import { locationSelectors } from '#src/core/entities/locationSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { fullNameOf } from '#src/core/values/fullNameOf.ts';
import { billingInformationSelectors } from '#src/settings/shared/billingInformation.ts';
import { usePaymentsCountry } from '#src/settings/shared/paymentsCountry.ts';
import { getKnownDetails } from './knownDetails.ts';
import { useKycRoute } from './verificationAddress.ts';

/** What the business and its owner are probably called, and how to reach the owner. */
export function useKycDefaultNames() {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const name = useSelector(providerSelectors.getProviderName) ?? '';
  // The person who is billed is more likely to be the owner than the person who is signed in.
  const billed = useSelector(billingInformationSelectors.getProviderBillingInformation);
  const { merchantId } = useKycRoute();
  const { firstName = '', lastName = '', email, mobileNumber } = account ?? {};
  const signedIn = { firstName, lastName, email, mobileNumber };
  const ownName = fullNameOf(signedIn);
  if (merchantId) return { ...signedIn, name: ownName };
  if (!billed || ['', ownName].includes(fullNameOf(billed))) return { ...signedIn, name };
  return { firstName: billed.firstName, lastName: billed.lastName, name };
}

/** Address and numbers of the business, unless the open verification is about somebody who works there. */
export function useKnownDetails() {
  const { providerCountryCode: countryCode = '' } = usePaymentsCountry();
  const billed = useSelector(billingInformationSelectors.getProviderBillingInformation);
  const [location] = useSelector(locationSelectors.getExistingLocationList);
  const { merchantId } = useKycRoute();
  return merchantId
    ? undefined
    : getKnownDetails({ countryCode, billed, location: location?.billingDetails });
}
