import type { Thunk } from '#src/core/store/store.ts';
import { readCustomerV2 } from './customersApi.ts';
import { customerV2Selectors } from './customerV2Selectors.ts';
import { legacyCustomersApi } from './legacyCustomersApi.ts';

/** The record with the client who referred them, and the ways on which their online account takes messages. */
export const loadCustomerForEditing =
  (id: string): Thunk<Promise<void>> =>
  async (_dispatch, getState) => {
    await readCustomerV2(id, { include: 'referred_by_customer' });
    const authId = customerV2Selectors.getCustomerMarketplaceProfile(getState(), id)?.authId;
    if (authId) await legacyCustomersApi.readCustomerAvailableChannels(authId);
  };
