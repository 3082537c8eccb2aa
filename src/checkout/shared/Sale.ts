import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

/** A sale as the business API tells it. */
export interface Sale {
  id: string;
  invoiceDate: string;
  saleItems: readonly string[];
}

export const Sale = new ApiModel<Sale>({
  modelName: 'Sale',
  jsonApiType: 'sales',
  fields: { saleItems: relation('sale-items') },
});

/** Names a product or a service. */
export interface SaleItem {
  id: string;
  product?: string | null;
  servicePricingLevel?: string | null;
}

export const SaleItem = new ApiModel<SaleItem>({ modelName: 'SaleItem', jsonApiType: 'sale-items' });
