// The business's online store, and what clients have ordered there. On the wire the store is "Pannock".
import { Table } from '#sandbox/world/Table.ts';
import type { StorefrontDeliveryType, StorefrontOrderStatus } from '#src/checkout/wire.ts';

/** It goes by its business's id. */
export interface Shop {
  id: string;
  name: string;
  createdAt: string;
  updatedAt: string;
  publishedAt: string | null;
  shippingOptions: { name: string; price: string }[];
  clickAndCollectLocationIds: string[];
  onlineShippingLocationIds: string[];
}

export interface StoreOrder {
  id: string;
  businessId: string;
  /** Its drawer is opened with this, not with the id. */
  orderNumber: string;
  clientId: string;
  locationId: string;
  /** The sale that paid for it. */
  saleId: string;
  status: StorefrontOrderStatus;
  deliveryType: StorefrontDeliveryType;
  /** Nothing for a pick-up. */
  shippingAddress: string | null;
  shippingPrice: string;
  /** `price` is that of one piece. */
  items: { id: string; productId: string; name: string; quantity: number; price: string }[];
  total: string;
  createdAt: string;
  /** Every status that it has had, the first first. */
  history: { status: StorefrontOrderStatus; at: string; employeeId: string | null }[];
}

export function createTables() {
  const storeOrders = new Table<StoreOrder>('storeOrders');
  return {
    shops: new Table<Shop>('shops'),
    storeOrders,
    storeOrdersOf: storeOrders.by(({ businessId }) => businessId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
