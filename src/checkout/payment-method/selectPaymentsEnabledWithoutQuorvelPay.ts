import { QUORVEL_PAY_STATUS } from '#src/core/entities/Provider.ts';
import { providerSelectors } from '#src/core/entities/providerSelectors.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { QUORVEL_SETTING } from '#src/payment-processing/wire.ts';

/** Card payments are switched on for the business, which hasn't set them up. */
export const selectPaymentsEnabledWithoutQuorvelPay = (state: StoreState) =>
  providerSelectors.getQuorvelSetting(state) === QUORVEL_SETTING.PAYMENTS_ENABLED &&
  providerSelectors.getQuorvelPayStatus(state) === QUORVEL_PAY_STATUS.NOT_SET;
