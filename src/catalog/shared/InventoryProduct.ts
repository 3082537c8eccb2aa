import type { StockOrderStatus } from '#src/catalog/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

export interface InventoryProduct {
  id: string;
  name: string;
  sku: string;
  barcode: string;
  description: string;
  measureType: string | null;
  measureValue: string | null;
  /** What the supplier asks. */
  costPrice: string;
  /** What a client pays. */
  fullPrice: string;
  salesEnabled: boolean;
  unlimitedStock: boolean;
  /** Below 0 when more were sold than stood there. */
  totalQuantity: number;
  quantities?: readonly { location: string; quantity: number }[];
  reorderPoints?: readonly { location: string; threshold: number; quantity?: number }[];
  imageCollection?: string | null;
  brand: string | null;
  category: string | null;
  deletedAt: string | null;
}
export const InventoryProduct = new ApiModel<InventoryProduct>({
  modelName: 'InventoryProduct',
  jsonApiType: 'inventory-products',
  fields: { brand: relation('inventory-product-brands'), category: relation('inventory-product-categories') },
});

export interface ProductLabel {
  id: string;
  name: string;
}
export const InventoryProductBrand = new ApiModel<ProductLabel>({
  modelName: 'InventoryProductBrand',
  jsonApiType: 'inventory-product-brands',
});
export const InventoryProductCategory = new ApiModel<ProductLabel>({
  modelName: 'InventoryProductCategory',
  jsonApiType: 'inventory-product-categories',
});

export interface InventoryProductSupplier extends ProductLabel {
  email?: string | null;
  phoneNumber?: string | null;
  deletedAt?: string | null;
}
export const InventoryProductSupplier = new ApiModel<InventoryProductSupplier>({
  modelName: 'InventoryProductSupplier',
  jsonApiType: 'inventory-product-suppliers',
});

/** A stock order. */
export interface InventoryOrder {
  id: string;
  referenceNumber: string;
  type: 'purchase' | 'transfer';
  status: StockOrderStatus;
  location: { id: string; name: string };
  supplier: string | null;
  createdAt: string;
  totalPrice: string;
  deletedAt?: string | null;
}
export const InventoryOrder = new ApiModel<InventoryOrder>({
  modelName: 'InventoryOrder',
  jsonApiType: 'inventory-orders',
  fields: { supplier: relation('inventory-product-suppliers') },
});

export const INVENTORY_MODELS = [
  InventoryProduct,
  InventoryProductBrand,
  InventoryProductCategory,
  InventoryProductSupplier,
  InventoryOrder,
];
