import { readCustomerV2 } from '#src/clients/shared/customersApi.ts';
import { customerV2Selectors } from '#src/clients/shared/customerV2Selectors.ts';
import { clientNotificationsApi } from '#src/communication/shared/clientNotificationsApi.ts';
import type { Thunk } from '#src/core/store/store.ts';

/** The record with the client who referred them, and the ways on which their online account takes messages. */
export const loadCustomerForEditing =
  (id: string): Thunk<Promise<void>> =>
  async (_dispatch, getState) => {
    await readCustomerV2(id, { include: 'referred_by_customer' });
    const authId = customerV2Selectors.getCustomerMarketplaceProfile(getState(), id)?.authId;
    if (authId) await clientNotificationsApi.readCustomerAvailableChannels(authId);
  };
