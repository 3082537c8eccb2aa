import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { QUORVEL_PAY_STATUS } from '#src/core/entities/Provider.ts';

/** Until the business has been read, neither holds. */
export function usePaymentsAvailability() {
  const status = useSelector(providerSelectors.getQuorvelPayStatus);
  return {
    paymentsAvailable: status === QUORVEL_PAY_STATUS.ENABLED,
    paymentsDisabled: status === QUORVEL_PAY_STATUS.DISABLED || status === QUORVEL_PAY_STATUS.NOT_SET,
  };
}
