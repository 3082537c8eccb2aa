import { ORDER_BY_SORTING_ID } from '#src/core/entities/orderBySortingId.ts';
import { ApiModel } from '#src/core/store/ApiModel.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';
import { store } from '#src/core/store/store.ts';

/** A membership as its client's record lists it. */
export interface CustomerPaidPlanEntry {
  id: string;
  name: string;
  status: string;
  sortingId: number;
  /** Null is no limit. */
  sessions: number | null;
  sessionsLeft: number | null;
  /** Its last day. */
  validUntil: string | null;
}
export const CustomerPaidPlanEntry = new ApiModel<CustomerPaidPlanEntry>({
  modelName: 'CustomerPaidPlanEntry',
  jsonApiType: 'customer-paid-plan-entries',
});

export const { getCustomerPaidPlanEntryList, getCustomerPaidPlanEntry } = wrapSelectors({
  getCustomerPaidPlanEntryList: (session) => session.all(CustomerPaidPlanEntry).toSorted(ORDER_BY_SORTING_ID),
  getCustomerPaidPlanEntry: (session, id: string) => session.get(CustomerPaidPlanEntry, id),
});

export const { updateCustomerPaidPlanStatus } = bindDispatchers(
  store,
  createOrmActions({
    updateCustomerPaidPlanStatus: (session, id: string, status: string) =>
      session.update(CustomerPaidPlanEntry, id, { status }),
  }),
);
