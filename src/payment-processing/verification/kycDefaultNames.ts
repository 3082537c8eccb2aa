import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { userAccountSelectors } from '#src/core/entities/userAccountSelectors.ts';

/** What the business and its owner are probably called. */
export function useKycDefaultNames() {
  const account = useSelector(userAccountSelectors.getUserAccountProfile);
  const name = useSelector(providerSelectors.getProviderName) ?? '';
  return { firstName: account?.firstName ?? '', lastName: account?.lastName ?? '', name };
}
