import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { QUORVEL_PAY_STATUS } from '#src/core/entities/Provider.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';

/** Card payments are switched on for the business, but not set up. */
const selectPaymentsEnabledWithoutQuorvelPay = (state: StoreState) =>
  providerSelectors.getQuorvelSetting(state) === QUORVEL_SETTING.PAYMENTS_ENABLED &&
  providerSelectors.getQuorvelPayStatus(state) === QUORVEL_PAY_STATUS.NOT_SET;

/** The business could take cards, and this person could see to it. */
export function useLacksCardPayments() {
  const { editBillingInfo } = usePermissions();
  const areLacking = useSelector(selectPaymentsEnabledWithoutQuorvelPay);
  return Boolean(editBillingInfo && areLacking);
}
