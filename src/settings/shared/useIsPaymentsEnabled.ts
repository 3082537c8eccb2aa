import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { useIsAdyenPaymentsProvider } from '#src/core/entities/useIsAdyenPaymentsProvider.ts';
import { type PaymentsSetupStatus, usePaymentsSetupStatus } from './paymentsSetupStatus.ts';

const WITHOUT_CARDS: readonly (PaymentsSetupStatus | undefined)[] = [
  undefined,
  'Disabled',
  'ToSetUp',
  'IncompleteSetUp',
];

/** Whether the business takes cards through the platform. With Adyen, only people who may edit the billing know. */
export function useIsPaymentsEnabled() {
  const { editBillingInfo } = usePermissions();
  const { isAdyenPaymentsProvider } = useIsAdyenPaymentsProvider();
  const isEnabled = useSelector(providerSelectors.isQuorvelPayEnabled);
  const { status, legalEntities, fetching, error, retry } = usePaymentsSetupStatus({
    pause: !editBillingInfo,
  });
  return {
    isPaymentsEnabled: isAdyenPaymentsProvider
      ? editBillingInfo && !WITHOUT_CARDS.includes(status)
      : isEnabled,
    status,
    legalEntities,
    fetching,
    /** The reason why it isn't known. */
    error: status ? undefined : error,
    retry,
  };
}
