// The catalog's terms, as used in the services' requests and answers.
import type { ValueOf } from '#src/core/wire.ts';

/** A resource doesn't go, and isn't moved, while appointments are to come; the error's meta has their `count`. */
export const RESOURCE_IS_BOOKED = 'resource-is-booked';

/** The kinds of time that a service is made of. */
export const TIME_SEGMENT_TYPE = {
  ProcessingTime: 'PROCESSING_TIME',
  BlockedTime: 'BLOCKED_TIME',
  ServicingTime: 'SERVICING_TIME',
} as const;
export type TimeSegmentType = ValueOf<typeof TIME_SEGMENT_TYPE>;

/** The periods for which a membership is valid, shortest first. */
export const PAID_PLAN_VALIDITY_PERIOD = {
  days_7: 'days_7',
  days_14: 'days_14',
  months_1: 'months_1',
  months_2: 'months_2',
  months_3: 'months_3',
  months_4: 'months_4',
  months_6: 'months_6',
  months_8: 'months_8',
  years_1: 'years_1',
  months_18: 'months_18',
  years_2: 'years_2',
  years_3: 'years_3',
  years_5: 'years_5',
} as const;
export type PaidPlanValidityPeriod = ValueOf<typeof PAID_PLAN_VALIDITY_PERIOD>;

export const PAID_PLAN_TYPE = { RECURRING: 'recurring', ONE_TIME: 'one-time' } as const;
export type PaidPlanType = ValueOf<typeof PAID_PLAN_TYPE>;

export const STOCK_ORDER_STATUSES = {
  DRAFT: 'draft',
  ORDERED: 'ordered',
  PARTIALLY_RECEIVED: 'partially_received',
  RECEIVED: 'received',
  CANCELLED: 'cancelled',
} as const;
export type StockOrderStatus = ValueOf<typeof STOCK_ORDER_STATUSES>;

export const STOCK_ORDER_TYPES = { PURCHASE: 'purchase', TRANSFER: 'transfer' } as const;
export type StockOrderType = ValueOf<typeof STOCK_ORDER_TYPES>;

/** The order has been placed but hasn't completely arrived. */
export const isAwaited = (status: string) => status === 'ordered' || status === 'partially_received';
export const isOpenStockOrder = (status: string) => status === 'draft' || isAwaited(status);

/** The quantity that counts towards the order's total: what was received, or what is still expected. */
export const payableQuantityOf = (line: {
  processed: boolean;
  receivedQuantity: number;
  orderedQuantity: number;
}) => (line.processed ? line.receivedQuantity : line.orderedQuantity);

export type StockOrderEventType = 'created' | 'updated' | 'sent' | Exclude<StockOrderStatus, 'draft'>;

/** The reasons for a manual stock correction. */
export const STOCK_CORRECTION_REASONS = {
  increase: ['new_stock', 'return', 'adjustment', 'other'],
  decrease: ['internal_use', 'damaged', 'out_of_date', 'lost', 'adjustment', 'other'],
} as const;
export type StockDirection = keyof typeof STOCK_CORRECTION_REASONS;
export type StockReason =
  | (typeof STOCK_CORRECTION_REASONS)[StockDirection][number]
  | ('sale' | 'refund' | 'void' | 'stock_order' | 'transfer' | 'import' | 'stocktake');

/** The highest stock, correction or count that can be entered. */
export const LARGEST_QUANTITY = 999_999;
export const MOST_PRODUCT_PHOTOS = 10;
/** In a filter: the products without a category, a brand or a supplier. */
export const WITHOUT_LABEL = 'none';

export const PRODUCT_IMPORT_COLUMNS = [
  'product_name',
  'brand',
  'category',
  'barcode',
  'sku',
  'description',
  'measure_type',
  'measure_value',
  'supply_price',
  'retail_price',
  'supplier',
  'quantity',
  'reorder_point',
  'reorder_quantity',
] as const;
export type ProductImportColumn = (typeof PRODUCT_IMPORT_COLUMNS)[number];
export const REQUIRED_PRODUCT_COLUMNS: readonly ProductImportColumn[] = ['product_name', 'brand', 'category'];

/** One row of an imported file. `place` counts like a spreadsheet, where the header is row 1. */
export interface ProductImportRow {
  place: number;
  cells: { column: ProductImportColumn; text: string; fault: 'missing' | 'invalid' | 'taken' | null }[];
}

/** The totals of a stocktake. The higher the `revision`, the newer they are. */
export interface StocktakeStatistics {
  revision: number;
  total: number;
  counted: number;
  unmatched: number;
  quantityDifference: number;
  costDifference: string;
}

export const MEASUREMENT_UNITS = [
  'milliliters',
  'liters',
  'fluid_ounces',
  'grams',
  'kilograms',
  'gallons',
  'ounces',
  'pounds',
  'centimeters',
  'feet',
  'inches',
  'whole',
] as const;
export type MeasurementUnit = (typeof MEASUREMENT_UNITS)[number];

export const PACKAGE_EXPIRATION_UNIT = {
  DAYS: 'days',
  WEEKS: 'weeks',
  MONTHS: 'months',
  YEARS: 'years',
} as const;
export type PackageExpirationUnit = ValueOf<typeof PACKAGE_EXPIRATION_UNIT>;
export const PACKAGE_EXPIRATION_VALUE_MIN = 1;
export const PACKAGE_EXPIRATION_VALUE_MAX = 999;

export const PACKAGE_THEMES = {
  BLUE_RICH: 'blue_rich',
  GREEN_ALGUE: 'green_algue',
  GREEN_RICH: 'green_rich',
  NEUTRAL_RICH: 'neutral_rich',
  ORANGE_RICH: 'orange_rich',
  PINK_RICH: 'pink_rich',
  PURPLE_BLOOD: 'purple_blood',
  PURPLE_RICH: 'purple_rich',
  PURPLE_VEIL: 'purple_veil',
  SUDDEN_SKY: 'sudden_sky',
  TURQUOISE_RICH: 'turquoise_rich',
  YELLOW_SUNRISE: 'yellow_sunrise',
} as const;
export type PackageTheme = ValueOf<typeof PACKAGE_THEMES>;

export const GIFT_CARD_CONSTANTS = {
  SALE_CHANNEL: { IN_STORE: 'in_store', ALL: 'all', ONLINE: 'online' },
  STATUS: { INITIALISED: 'initialised', SOLD: 'sold', REFUNDED: 'refunded', VOIDED: 'voided' },
  /** Shortest first. A limited period consists of its unit and its number. */
  VALIDITY_PERIOD: {
    DAYS_14: 'days_14',
    MONTHS_1: 'months_1',
    MONTHS_2: 'months_2',
    MONTHS_3: 'months_3',
    MONTHS_4: 'months_4',
    MONTHS_6: 'months_6',
    YEARS_1: 'years_1',
    YEARS_2: 'years_2',
    YEARS_3: 'years_3',
    YEARS_5: 'years_5',
    NEVER: 'never',
  },
  EXPIRY: { EXPIRED: 'expired', VALID: 'valid' },
  USAGE: { NOT_USED: 'not_used', PARTIALLY_USED: 'partially_used', USED: 'used' },
  VALIDITY_TYPE: { NEVER_ENDING: 'never_ending', LIMITED: 'limited' },
  VALIDITY_UNIT: { DAYS: 'days', MONTHS: 'months', YEARS: 'years' },
} as const;

/** The same periods as for vouchers. */
export const GIFT_CARD_VALIDITY_PERIODS: readonly string[] = Object.values(
  GIFT_CARD_CONSTANTS.VALIDITY_PERIOD,
);

export const ITEM_PRICING_RULE = {
  CATALOG_PRICE: 'catalog_price',
  CUSTOM_PRICE: 'custom_price',
  PERCENTAGE_DISCOUNT: 'percentage_discount',
  FREE: 'free',
} as const;

export const SERVICE_ORDER_MODE = { SEQUENTIAL: 'sequential', PARALLEL: 'parallel' } as const;
export const SERVICE_AUDIENCE = { EVERYONE: 'everyone', FEMALE: 'female', MALE: 'male' } as const;
export const EXTRA_TIME_TYPES = ['processing', 'blocking'] as const;

export const VOUCHER_STATUS = {
  UNPAID: 'unpaid',
  ACTIVE: 'active',
  EXPIRED: 'expired',
  REDEEMED: 'redeemed',
  REFUNDED_SALE: 'refunded_sale',
  VOIDED_SALE: 'voided_sale',
} as const;

export const VOUCHER_EXPIRY = {
  end_of_month: 'end_of_month',
  custom: 'custom',
  months_1: 'months_1',
  months_2: 'months_2',
  months_3: 'months_3',
  months_4: 'months_4',
  months_6: 'months_6',
  years_1: 'years_1',
  years_3: 'years_3',
  years_5: 'years_5',
  never: 'never',
} as const;

export const VOUCHER_USAGE = { MULTIPLE_USE: 'multiple-use', SINGLE_USE: 'single-use' } as const;

export const VOUCHER_COLOUR = {
  BLUE: 'blue',
  GREEN: 'green',
  DARK: 'dark',
  PURPLE: 'purple',
  ORANGE: 'orange',
  METALLIC: 'metallic',
} as const;

/** What a list of products can be filtered by. The request names all of these, and the sandbox applies them. */
export interface ProductFilters {
  locationIds: readonly string[];
  categoryIds: readonly string[];
  brandIds: readonly string[];
  supplierIds: readonly string[];
  productIds: readonly string[];
  barcode: string;
  salesEnabled: boolean;
  outOfStockOnly: boolean;
  lowStock: boolean;
}

declare module '#src/core/wire.ts' {
  interface WireTables {
    catalog:
      | 'addOnGroups'
      | 'bundles'
      | 'giftCardSettings'
      | 'membershipTemplates'
      | 'packageCategories'
      | 'packageTemplates'
      | 'productSuppliers'
      | 'products'
      | 'resourceTypes'
      | 'resources'
      | 'serviceGroups'
      | 'services'
      | 'stockMovements'
      | 'stockOrders'
      | 'stocktakes'
      | 'storeOrders'
      | 'voucherTemplates';
  }

  interface WireRecords {
    /** The id says which service the voucher covers, so there are no other fields. */
    'offer-items': object;
  }
}
