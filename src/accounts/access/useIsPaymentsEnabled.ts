import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useIsAdyenPaymentsProvider } from '#src/core/entities/useIsAdyenPaymentsProvider.ts';
import { usePermissions } from './PermissionsContext.tsx';

/** Whether the business takes cards through the platform. With Adyen, only who may edit the billing is told. */
export function useIsPaymentsEnabled(): { isPaymentsEnabled: boolean; fetching: boolean } {
  const { editBillingInfo } = usePermissions();
  const { isAdyenPaymentsProvider } = useIsAdyenPaymentsProvider();
  const isSetUp = useSelector(providerSelectors.isQuorvelPaySetUp);
  const isEnabled = useSelector(providerSelectors.isQuorvelPayEnabled);
  return {
    isPaymentsEnabled: isEnabled && (!isAdyenPaymentsProvider || (editBillingInfo && isSetUp)),
    fetching: false,
  };
}
