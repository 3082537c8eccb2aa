// A client's purchases, as the business API returns them: with ids instead of the related records.
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

type Id = string | null;
type Ids = readonly string[];

export interface Sale {
  id: string;
  invoiceDate: string;
  /**
   * Ids of SaleItem records, which are resolved through the relation declared on the model below.
   */
  saleItems: Ids;
  location?: string | number;
  locationName?: string;
  receiptNumber?: string;
  /** Below 0 for a refund. */
  totalGross?: number;
  voided?: boolean;
  paymentStatus?: string;
  canEdit?: boolean;
  customer?: Id;
  booking?: Id;
  appointments?: Ids;
  payments?: Ids;
  tips?: Ids;
  refundSale?: Id;
  originalSale?: Id;
  saleVoidance?: Id;
  saleVoidanceWarnings?: Ids;
  appliedServiceCharges?: readonly { name: string; valueNet: string; valueGross: string }[];
  groupedTaxes?: readonly { name: string; rate: string; amount: string }[];
}

/**
 * The filled link tells what was sold: an item with `product` is listed among the products, one
 * with `servicePricingLevel` among the services.
 */
export interface SaleItem {
  id: string;
  product?: Id;
  servicePricingLevel?: Id;
  voucher?: { id: string; title?: string | null } | null;
  giftCard?: Id;
}

/**
 * Interface and model share a name, which TypeScript allows because types and values are separate.
 * The relation's name has to equal the jsonApiType of SaleItem, or the items wouldn't be linked.
 */
export const Sale = new ApiModel<Sale>({
  modelName: 'Sale',
  jsonApiType: 'sales',
  fields: { saleItems: relation('sale-items') },
});
export const SaleItem = new ApiModel<SaleItem>({ modelName: 'SaleItem', jsonApiType: 'sale-items' });
