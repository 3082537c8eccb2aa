import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Discount, Item, ServiceCharge, Tax, Tip } from './orders.ts';

export interface TakenTax extends Tax {
  amount: string;
}

export interface TakenDiscount extends Discount {
  amount: string;
}

/** What was paid for something, after its share of every discount: what a refund gives back. */
export interface Taxed {
  net: string;
  gross: string;
  takenTaxes: TakenTax[];
}

/** Its id is the order item's. In a refund, quantity and amounts are negative. */
export interface SaleItem extends Item, Taxed {
  /** The price of one piece before any discount. */
  basePrice: string;
  /** All pieces, after the item's own discounts. */
  totalPrice: string;
  takenDiscounts: TakenDiscount[];
}

export interface SaleServiceCharge extends ServiceCharge, Taxed {}

/** In the order of time; one that was given back is negative. */
export interface TipMovement extends Tip {
  at: string;
}

/** What a paid order leaves behind. Its amounts are never calculated again; its payments are `paymentsOfSale`. */
export interface Sale {
  id: string;
  businessId: string;
  locationId: string;
  orderId: string;
  clientId: string | null;
  appointmentIds: string[];
  /** Who made it. */
  employeeId: string | null;
  /** With the location's prefix. */
  receiptNumber: string;
  createdAt: string;
  paymentStatus: 'PAID' | 'PART_PAID' | 'UNPAID' | 'PROCESSING';
  note: string;
  places: number;
  pricesIncludeTax: boolean;
  items: SaleItem[];
  /** Those on the whole. */
  discounts: TakenDiscount[];
  serviceCharges: SaleServiceCharge[];
  tips: TipMovement[];
  /** For a refund, the sale that it gives back from. Its parts have the ids of that sale's. */
  originalSaleId: string | null;
  voidance: { at: string; employeeId: string } | null;
}

export function createTables() {
  const sales = new Table<Sale>('sales');
  return {
    sales,
    salesOf: sales.by(ofBusiness),
    salesOfClient: sales.by((sale) => sale.clientId ?? ''),
    refundsOf: sales.by((sale) => sale.originalSaleId ?? ''),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
