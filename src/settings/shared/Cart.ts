import { ApiModel } from '#src/core/store/ApiModel.ts';

/** The sale that is being put together, as far as lists outside the checkout need to know it. */
export interface Cart {
  id: string;
  serviceCharges?: readonly { templateId: string }[];
}

export const Cart = new ApiModel<Cart>({ modelName: 'Cart', jsonApiType: 'carts' });

export const getAppliedServiceChargesIds = (cart: Cart | undefined) =>
  cart?.serviceCharges?.map(({ templateId }) => templateId) ?? [];
