/*
 * Holds the paid plan entries of clients as one model in the ORM store. The two selectors read
 * through a session: the list for overviews, the single entry by its id. The status action is
 * bound to the app's store, so callers invoke it directly with an id and a status and need no
 * dispatch of their own.
 */
import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';
import type { WireRow } from '#src/core/wire.ts';

export type CustomerPaidPlanEntry = WireRow<'customer-paid-plan-entries'>;
export const CustomerPaidPlanEntry = new ApiModel<CustomerPaidPlanEntry>({
  modelName: 'CustomerPaidPlanEntry',
  jsonApiType: 'customer-paid-plan-entries',
});

/** Without sessions, a pause still keeps a membership from being renewed. */
export const canBePaused = ({ status, renewal }: Pick<CustomerPaidPlanEntry, 'status' | 'renewal'>) =>
  status === 'active' || status === 'inactive' || (status === 'used' && renewal !== null);

export const { getCustomerPaidPlanEntryList, getCustomerPaidPlanEntry } = wrapSelectors({
  // `toSorted` builds a new array, so the one that the session returned keeps its order.
  getCustomerPaidPlanEntryList: (session) => session.all(CustomerPaidPlanEntry).toSorted(ORDER_BY_SORTING_ID),
  getCustomerPaidPlanEntry: (session, id: string) => session.get(CustomerPaidPlanEntry, id),
});

export const { updateCustomerPaidPlanStatus } = bindDispatchers(
  store,
  createOrmActions({
    // Patches the status alone; the other fields aren't part of the update.
    updateCustomerPaidPlanStatus: (session, id: string, status: CustomerPaidPlanEntry['status']) =>
      session.update(CustomerPaidPlanEntry, id, { status }),
  }),
);
