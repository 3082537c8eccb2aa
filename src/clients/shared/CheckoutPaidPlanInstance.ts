import { ApiModel } from '#src/core/store/ApiModel.ts';

/** A membership that a client has bought. */
export interface CheckoutPaidPlanInstance {
  id: string;
  /** Those of the type "service-pricing-levels" are the services that it covers. */
  membershipOfferItems: readonly { itemType: string; itemId: string }[];
  offerItemsCount: { servicePricingLevels: number | 'all' };
}

export const CheckoutPaidPlanInstance = new ApiModel<CheckoutPaidPlanInstance>({
  modelName: 'CheckoutPaidPlanInstance',
  jsonApiType: 'checkout-paid-plan-instances',
});
