import { useSelector } from 'react-redux';
import { useIsWorkspaceOwner } from '#src/accounts/access/useIsWorkspaceOwner.ts';
import { readEmployeeList } from '#src/core/entities/employeesApi.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useFlag } from '#src/core/flags/useFlag.ts';
import { mainGraphqlClient } from '#src/core/graphql/mainGraphqlClient.ts';
import { useLoadOnMount } from '#src/core/hooks/useLoadOnMount.ts';
import { overview_updateTaxConsent } from './overview.graphql.ts';

const COUNTRIES = ['US', 'PR'];

/** Whether the owner is asked how the 1099-K tax forms are to come. */
export function useShow1099k() {
  // A team member's record says whether they are the owner.
  useLoadOnMount(() => readEmployeeList());
  const countryCode = useSelector(providerSelectors.getProviderCountryCode) ?? '';
  const isOwner = useIsWorkspaceOwner();
  const isOffered = useFlag('TALMOR_ADYEN_1099K');
  return { show1099k: COUNTRIES.includes(countryCode) && isOwner && isOffered };
}

/** Never rejects: the answer says what went wrong. */
export function useUpdateTaxDeliveryConsent() {
  async function updateConsent(rootLegalEntityId: string, agreedToElectronic: boolean) {
    const { data, error } = await mainGraphqlClient
      .mutation(overview_updateTaxConsent, { input: { rootLegalEntityId, agreedToElectronic } })
      .toPromise();
    return error ? { error } : { data: data?.updated.taxElectronicDeliveryConsent, error: null };
  }
  return { updateConsent };
}
