/*
 * Defines the store model for rows of the type checkout-paid-plan-instances, with type and model
 * sharing one name.
 */
import { ApiModel } from '#src/core/store/ApiModel.ts';
import type { WireRow } from '#src/core/wire.ts';

export type CheckoutPaidPlanInstance = WireRow<'checkout-paid-plan-instances'>;
export const CheckoutPaidPlanInstance = new ApiModel<CheckoutPaidPlanInstance>({
  modelName: 'CheckoutPaidPlanInstance',
  jsonApiType: 'checkout-paid-plan-instances',
});
