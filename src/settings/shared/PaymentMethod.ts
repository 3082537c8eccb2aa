import { ApiModel } from '#src/core/store/ApiModel.ts';

/** A way to pay that the checkout offers. */
export interface PaymentMethod {
  id: string;
  name: string;
  sortingId: number;
  /** Mostly a value of PAYMENT_CHANNEL. */
  channel: string;
}

export const PaymentMethod = new ApiModel<PaymentMethod>({
  modelName: 'PaymentMethod',
  jsonApiType: 'payment-methods',
});
