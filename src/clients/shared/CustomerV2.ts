import { ApiModel } from '#src/core/store/ApiModel.ts';
import { wrapSelectors } from '#src/core/store/ormSelectors.ts';

/** A client of the business. */
export interface CustomerV2 {
  id: string;
  /** First and last name. */
  name: string;
  firstName: string;
  lastName: string;
  email: string | null;
  contactNumber: string | null;
  blocked: boolean;
  createdAt: string;
}

export const CustomerV2 = new ApiModel<CustomerV2>({ modelName: 'CustomerV2', jsonApiType: 'customers' });

export const customerV2Selectors = wrapSelectors({
  getCustomerV2: (session, id: string | null | undefined) => session.get(CustomerV2, id) ?? null,
});
