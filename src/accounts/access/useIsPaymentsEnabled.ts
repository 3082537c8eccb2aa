import { useSelector } from 'react-redux';
import { paymentsProviderSelectors } from '#src/core/entities/paymentsProviderSelectors.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { PAYMENTS_PROVIDER } from '#src/payment-processing/wire.ts';
import { usePermissions } from './PermissionsContext.tsx';

/** Whether the business takes cards through the platform. With Adyen, only who may edit the billing is told. */
export function useIsPaymentsEnabled(): { isPaymentsEnabled: boolean; fetching: boolean } {
  const { editBillingInfo } = usePermissions();
  const isAdyen = useSelector(paymentsProviderSelectors.getPaymentsProvider) === PAYMENTS_PROVIDER.ADYEN;
  const isSetUp = useSelector(providerSelectors.isQuorvelPaySetUp);
  const isEnabled = useSelector(providerSelectors.isQuorvelPayEnabled);
  return { isPaymentsEnabled: isEnabled && (!isAdyen || (editBillingInfo && isSetUp)), fetching: false };
}
