import type { StockOrderStatus, StockOrderType, StockReason } from '#src/catalog/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

export interface ProductPhoto {
  id: string;
  url: string;
  /** The middle of its square, in percent. */
  crop: { x: number; y: number };
}

export interface InventoryProduct {
  id: string;
  name: string;
  sku: string;
  barcode: string;
  description: string;
  measureType: string | null;
  measureValue: string | null;
  /** What the supplier asks. Both costs come only for who has the right to products. */
  costPrice: string;
  /** What the pieces on the shelves have cost. */
  averageCostPrice?: string | null;
  /** What a client pays. */
  fullPrice: string;
  salesEnabled: boolean;
  unlimitedStock: boolean;
  /** Below 0 when more were sold than stood there. */
  totalQuantity: number;
  quantities?: readonly { location: string; quantity: number }[];
  reorderPoints?: readonly { location: string; threshold: number; quantity?: number | null }[];
  /** A location that is missing takes its default; null is "no tax". */
  taxRates?: readonly { location: string; taxRate: string | null }[];
  photos?: readonly ProductPhoto[];
  imageCollection?: string | null;
  brand: string | null;
  category: string | null;
  supplier?: string | null;
  deletedAt: string | null;
}
export const InventoryProduct = new ApiModel<InventoryProduct>({
  modelName: 'InventoryProduct',
  jsonApiType: 'inventory-products',
  fields: {
    brand: relation('inventory-product-brands'),
    category: relation('inventory-product-categories'),
    supplier: relation('inventory-product-suppliers'),
  },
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
  description?: string;
  firstName?: string;
  email?: string | null;
  phoneNumber?: string | null;
  productsCount?: number;
  deletedAt?: string | null;
}
export const InventoryProductSupplier = new ApiModel<InventoryProductSupplier>({
  modelName: 'InventoryProductSupplier',
  jsonApiType: 'inventory-product-suppliers',
});

export interface InventoryOrderItem {
  id: string;
  product: { id: string };
  costPrice: string;
  orderedQuantity: number;
  receivedQuantity: number;
  /** Received or closed: it doesn't change any more. */
  processed: boolean;
}

/** A stock order. */
export interface InventoryOrder {
  id: string;
  referenceNumber: string;
  type: StockOrderType;
  status: StockOrderStatus;
  location: { id: string; name: string };
  /** Where a transfer comes from. */
  sourceLocation: { id: string; name: string } | null;
  orderItems: readonly InventoryOrderItem[];
  expectedDate: string | null;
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

/** One line of a product's stock history. */
export interface InventoryQuantityAdjustment {
  id: string;
  quantity: number;
  /** What stood at its location afterwards. */
  stockAfter: number;
  reason: StockReason;
  locationId: string;
  /** The sale, order or stocktake behind it. */
  sourceId: string | null;
  customerId: string | null;
  customerName: string | null;
  employee: string | null;
  createdAt: string;
}
export const InventoryQuantityAdjustment = new ApiModel<InventoryQuantityAdjustment>({
  modelName: 'InventoryQuantityAdjustment',
  jsonApiType: 'inventory-quantity-adjustments',
  fields: { employee: relation('inventory-employees') },
});

export interface InventoryStocktake {
  id: string;
  name: string;
  status: 'in_progress' | 'completed' | 'cancelled';
  type: 'full' | 'partial';
  location: { id: string; name: string };
  createdAt: string;
  endedAt: string | null;
}
export const InventoryStocktake = new ApiModel<InventoryStocktake>({
  modelName: 'InventoryStocktake',
  jsonApiType: 'inventory-stocktakes',
});

export interface InventoryStocktakeItem {
  id: string;
  stocktakeId: string;
  product: string;
  /** The product's shelf at the stocktake's location. */
  stockId: string;
  /** What the ledger said when it was counted; until then, what it says now. */
  expectedQuantity: number;
  countedQuantity: number | null;
}
export const InventoryStocktakeItem = new ApiModel<InventoryStocktakeItem>({
  modelName: 'InventoryStocktakeItem',
  jsonApiType: 'inventory-stocktake-items',
  fields: { product: relation('inventory-products') },
});

/** Something that happened to a stock order or to an order of the online store. */
export interface ActivityFeedItem {
  id: string;
  type: string;
  at: string;
  employeeName: string | null;
  customerId?: string;
  locationId?: string;
  /** Whom a mail went to. */
  email?: string;
  goods?: readonly { name: string; quantity: number }[];
}
export const ActivityFeedItem = new ApiModel<ActivityFeedItem>({
  modelName: 'ActivityFeedItem',
  jsonApiType: 'activity-feed-items',
});

export const INVENTORY_MODELS = [
  ActivityFeedItem,
  InventoryQuantityAdjustment,
  InventoryStocktake,
  InventoryStocktakeItem,
  InventoryProduct,
  InventoryProductBrand,
  InventoryProductCategory,
  InventoryProductSupplier,
  InventoryOrder,
];
