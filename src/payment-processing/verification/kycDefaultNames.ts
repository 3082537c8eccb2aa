import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';
import { billingInformationSelectors } from '#src/settings/shared/billingInformation.ts';

/** What the business and its owner are probably called. */
export function useKycDefaultNames() {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const name = useSelector(providerSelectors.getProviderName) ?? '';
  // Whoever is billed is likelier to be the owner than whoever is signed in.
  const billed = useSelector(billingInformationSelectors.getProviderBillingInformation);
  return {
    firstName: billed?.firstName || account?.firstName || '',
    lastName: billed?.lastName || account?.lastName || '',
    name,
  };
}
