/*
 * Derives two flags about card payments from the business in the store.
 */
import { useSelector } from 'react-redux';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import { QUORVEL_PAY_STATUS } from '#src/core/entities/Provider.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';

/** Until the business has been read, both are false. */
export function usePaymentsAvailability() {
  const setting = useSelector(providerSelectors.getQuorvelSetting);
  const status = useSelector(providerSelectors.getQuorvelPayStatus);
  // The flags come from different fields and aren't opposites: with payments enabled but the
  // status `NOT_SET`, both are true.
  return {
    paymentsAvailable: setting === QUORVEL_SETTING.PAYMENTS_ENABLED,
    paymentsDisabled: status === QUORVEL_PAY_STATUS.DISABLED || status === QUORVEL_PAY_STATUS.NOT_SET,
  };
}
