// The business's online store, and what clients have ordered there. On the wire the store is "Pannock".
import { Table } from '#sandbox/world/Table.ts';
import type { StorefrontDeliveryType, StorefrontOrderStatus } from '#src/checkout/wire.ts';
import { type CategoryOffers, DEFAULT_STORE_SORT, type StoreSorting } from '#src/marketing/wire.ts';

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
  /** A category that is missing isn't offered. Nothing at all means that everything is. */
  filters: readonly CategoryOffers[] | null;
  /** Those that somebody has put in order. */
  categoryIds: readonly string[];
  defaultSort: StoreSorting;
}

/** What a store offers until somebody decides about it: everything, in the usual order. */
export const WHOLE_OFFER: Pick<Shop, 'filters' | 'categoryIds' | 'defaultSort'> = {
  filters: null,
  categoryIds: [],
  defaultSort: { allProducts: DEFAULT_STORE_SORT, categories: [] },
};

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
    shops: new Table<Shop>('shops', WHOLE_OFFER),
    storeOrders,
    storeOrdersOf: storeOrders.by(({ businessId }) => businessId),
    storeOrdersOfSale: storeOrders.by(({ saleId }) => saleId),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
