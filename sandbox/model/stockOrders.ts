import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { StockOrderStatus } from '#src/catalog/wire.ts';

export interface StockOrderLine {
  id: string;
  productId: string;
  costPrice: string;
  orderedQuantity: number;
}

/** Goods on their way to a location: bought from a supplier, or moved from another location. */
export interface StockOrder {
  id: string;
  businessId: string;
  referenceNumber: string;
  type: 'purchase' | 'transfer';
  status: StockOrderStatus;
  locationId: string;
  supplierId: string | null;
  lines: StockOrderLine[];
  createdAt: string;
  updatedAt: string;
}

export function createTables() {
  const stockOrders = new Table<StockOrder>('stockOrders');
  return {
    stockOrders,
    stockOrderList: stockOrders.list({
      group: ofBusiness,
      words: ({ referenceNumber }) => referenceNumber,
      orders: { updatedAt: ({ updatedAt }) => updatedAt },
    }),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
