import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import {
  payableQuantityOf,
  type StockOrderEventType,
  type StockOrderStatus,
  type StockOrderType,
} from '#src/catalog/wire.ts';
import { addAmounts, multiplyAmount } from '#src/localisation/money/money.ts';

/** A line is received once. Of a product's lines, one at most is still open. */
export interface StockOrderLine {
  id: string;
  productId: string;
  costPrice: string;
  orderedQuantity: number;
  receivedQuantity: number;
  processed: boolean;
}

export interface StockOrderEvent {
  type: StockOrderEventType;
  at: string;
  employeeId: string | null;
  /** Whom it was sent to. */
  email?: string;
  /** What came with a receipt. */
  goods?: { productId: string; quantity: number }[];
}

/** Goods on their way to a location: bought from a supplier, or moved from another location. */
export interface StockOrder {
  id: string;
  businessId: string;
  referenceNumber: string;
  type: StockOrderType;
  status: StockOrderStatus;
  locationId: string;
  supplierId: string | null;
  sourceLocationId: string | null;
  expectedDate: string | null;
  lines: StockOrderLine[];
  /** In chronological order. */
  history: StockOrderEvent[];
  createdAt: string;
  updatedAt: string;
  deletedAt: string | null;
}

export const costOf = (line: StockOrderLine) => multiplyAmount(line.costPrice, payableQuantityOf(line));
export const totalCostOf = ({ lines }: StockOrder) => addAmounts(...lines.map(costOf));

export function createTables() {
  const stockOrders = new Table<StockOrder>('stockOrders');
  return {
    stockOrders,
    stockOrdersOf: stockOrders.by(ofBusiness),
    stockOrderList: stockOrders.list({
      group: (order) => (order.deletedAt ? '' : order.businessId),
      orders: {
        updated_at: ({ updatedAt }) => Date.parse(updatedAt),
        created_at: ({ createdAt }) => Date.parse(createdAt),
        expected_date: ({ expectedDate }) => expectedDate ?? '',
        // P9 comes before P10.
        reference_number: ({ referenceNumber }) =>
          referenceNumber.replace(/\d+/, (digits) => digits.padStart(9, '0')),
        total_price: (order) => Number(totalCostOf(order)),
      },
    }),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
