import { ApiModel } from '#src/core/store/ApiModel.ts';
import { bindDispatchers, createOrmActions } from '#src/core/store/ormActions.ts';
import { store } from '#src/core/store/store.ts';

/** A membership as its client's record lists it. */
export interface CustomerPaidPlanEntry {
  id: string;
  name: string;
  status: string;
  sortingId: number;
}
export const CustomerPaidPlanEntry = new ApiModel<CustomerPaidPlanEntry>({
  modelName: 'CustomerPaidPlanEntry',
  jsonApiType: 'customer-paid-plan-entries',
});

export const { updateCustomerPaidPlanStatus } = bindDispatchers(
  store,
  createOrmActions({
    updateCustomerPaidPlanStatus: (session, id: string, status: string) =>
      session.update(CustomerPaidPlanEntry, id, { status }),
  }),
);
