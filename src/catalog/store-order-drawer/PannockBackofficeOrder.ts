import type { StorefrontDeliveryType, StorefrontOrderStatus } from '#src/checkout/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** An order that a client has placed in the online store. */
export interface PannockBackofficeOrder {
  id: string;
  /** The drawer's address contains this number, not the id. */
  orderNumber: string;
  status: StorefrontOrderStatus;
  deliveryType: StorefrontDeliveryType;
  customer: { id: string; name: string };
  locationName: string;
  shippingAddress: string | null;
  shippingPrice: string;
  /** Without what has been refunded since, unless the whole order was. */
  total: string;
  refundedAmount: string;
  saleId: string;
  receiptNumber: string;
  createdAt: string;
  items: readonly string[];
}
export const PannockBackofficeOrder = new ApiModel<PannockBackofficeOrder>({
  modelName: 'PannockBackofficeOrder',
  jsonApiType: 'pannock-backoffice-orders',
  fields: { items: relation('pannock-backoffice-order-items') },
});

export interface PannockBackofficeOrderItem {
  id: string;
  productId: string;
  name: string;
  quantity: number;
  /** The price of one unit. */
  price: string;
  /** These aren't handed over any more. */
  isRefunded: boolean;
}
export const PannockBackofficeOrderItem = new ApiModel<PannockBackofficeOrderItem>({
  modelName: 'PannockBackofficeOrderItem',
  jsonApiType: 'pannock-backoffice-order-items',
});

export const STORE_ORDER_MODELS = [PannockBackofficeOrder, PannockBackofficeOrderItem];
