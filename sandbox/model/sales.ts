import { ofBusiness } from '#sandbox/world/keys.ts';
import { Table } from '#sandbox/world/Table.ts';
import type { Discount, Item, Owned, ServiceCharge, Tax, Tip } from './orders.ts';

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
export interface SaleItem extends Item, Taxed, Partial<Owned> {
  /** The price of one piece before any discount. */
  basePrice: string;
  /** All pieces, after the item's own discounts. */
  totalPrice: string;
  takenDiscounts: TakenDiscount[];
  /** As the catalog had it on that day, with the cost of one piece. Sales from earlier versions lack it. */
  commissionTerms?: { isEnabled: boolean; cost: string };
  /** In a refund: which of the sold pieces came back, counted from 0. None when only money did. */
  units?: number[];
}

export interface SaleServiceCharge extends ServiceCharge, Taxed {}

/** In the order of time; one that was given back is negative. */
export interface TipMovement extends Tip, Partial<Owned> {
  at: string;
  /** Where a tip counts that was left after the sale. */
  locationId?: string;
}

/** Who sells, as receipts must say it. */
export interface Seller {
  /** Where the location is. */
  place: string;
  companyName: string;
  /** Unless it is the location's. */
  address: string;
  vatNumber: string;
  branchNumber: string;
  activityCode: string;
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
  /** As it was then. Older sales lack it. */
  seller?: Seller;
  /** Who sold on their own account then and issues their own invoices, by merchant account. Older sales lack it. */
  merchantSellers?: Record<string, Seller>;
  /** Whether the tax office has been sent it as an electronic invoice. */
  isReported?: boolean;
  places: number;
  pricesIncludeTax: boolean;
  items: SaleItem[];
  /** Discounts on the whole sale. */
  discounts: TakenDiscount[];
  serviceCharges: SaleServiceCharge[];
  tips: TipMovement[];
  /** For a refund, the sale that it gives back from. Its parts have the ids of that sale's. */
  originalSaleId: string | null;
  voidance: { at: string; employeeId: string } | null;
  /** For a refund: why, whose account it comes from, and the key of the write that made it. */
  refund?: { reason: string; merchantId: string | null; key: string | null };
}

export interface Reassignment {
  id: string;
  name: string;
  previousEmployeeId: string | null;
  newEmployeeId: string;
}

/** What happened to a sale and can't be read off its payments, refunds and voidance. */
export interface SaleEvent {
  id: string;
  businessId: string;
  saleId: string;
  kind: 'NOTE' | 'EMAIL_SENT' | 'REASSIGNED';
  /** Nobody for what is sent without the team. */
  employeeId: string | null;
  at: string;
  /** A note's words, or a mail's address. */
  text: string;
  reassigned?: Reassignment[];
}

/** The page on which a client can leave a tip for a sale. */
export interface TipInvitation {
  /** Also the secret in its address. */
  id: string;
  saleId: string;
  /** The visit whose client has got it. Older ones lack it. */
  appointmentId?: string;
  /** What was given. */
  amount?: string;
}

export function createTables() {
  const sales = new Table<Sale>('sales');
  const saleEvents = new Table<SaleEvent>('saleEvents');
  const salesHistories = new Table<{ id: string }>('salesHistories');
  // The past year is put among the sales only when somebody asks for more than one of them.
  const withHistory = (find: (key: string) => Sale[]) => (key: string) => {
    salesHistories.all();
    return find(key);
  };
  return {
    sales,
    /** By location and receipt number. */
    salesNumbered: sales.by(({ locationId, receiptNumber }) => `${locationId} ${receiptNumber}`),
    /** One row for each business whose past sales have been unpacked. */
    salesHistories,
    /** In no order of time. */
    salesOf: withHistory(sales.by(ofBusiness)),
    salesOfClient: withHistory(sales.by((sale) => sale.clientId ?? '')),
    saleEvents,
    tipInvitations: new Table<TipInvitation>('tipInvitations'),
    eventsOfSale: saleEvents.by((event) => event.saleId),
    refundsOf: sales.by((sale) => sale.originalSaleId ?? ''),
  };
}

declare module '#sandbox/world/tables.ts' {
  interface Tables extends ReturnType<typeof createTables> {}
}
