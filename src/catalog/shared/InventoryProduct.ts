import type { StockOrderStatus, StockOrderType, StockReason } from '#src/catalog/wire.ts';
import { ApiModel, relation } from '#src/core/store/ApiModel.ts';

export interface ProductPhoto {
  id: string;
  url: string;
  /** The centre of the chosen square, in percent. */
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
  /** The supplier's price. Both costs are missing for people without the right to see products. */
  costPrice: string;
  /** The average cost of the items in stock. */
  averageCostPrice?: string | null;
  /** The price for clients. */
  fullPrice: string;
  salesEnabled: boolean;
  unlimitedStock: boolean;
  /** Negative if more were sold than there were in stock. */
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
  /** The line has been received or closed, and can't change any more. */
  processed: boolean;
}

/** A stock order. */
export interface InventoryOrder {
  id: string;
  referenceNumber: string;
  type: StockOrderType;
  status: StockOrderStatus;
  location: { id: string; name: string };
  /** For a transfer: the location that sends the goods. */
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
  /** The stock at the location after this change. */
  stockAfter: number;
  reason: StockReason;
  locationId: string;
  /** The sale, order or stocktake that caused the change. */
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
  /** The product's stock at the location of the stocktake. */
  stockId: string;
  /** The recorded stock when it was counted; before that, the current one. */
  expectedQuantity: number;
  countedQuantity: number | null;
}
export const InventoryStocktakeItem = new ApiModel<InventoryStocktakeItem>({
  modelName: 'InventoryStocktakeItem',
  jsonApiType: 'inventory-stocktake-items',
  fields: { product: relation('inventory-products') },
});

/** An entry in the activity of a stock order or an online store order. */
export interface ActivityFeedItem {
  id: string;
  type: string;
  at: string;
  employeeName: string | null;
  customerId?: string;
  locationId?: string;
  /** The recipient of an email. */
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
