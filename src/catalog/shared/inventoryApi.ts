/*
 * Declares the inventory REST calls as a table of resources and binds the resulting actions to the
 * application's store. Each entry pairs a path with its operations, and an operation is either a
 * bare name or a name with options such as the query parameters it takes. The lists of parameter
 * names are shared by several entries. Two operations build their address with `stockOrderUrl`
 * instead of relying on the entry's path alone. `inventoryRequest` wraps a type and its attributes
 * in a `data` object for request bodies.
 */
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { bindApiActions, createApiActions } from '#src/core/rest/createApiActions.ts';
import { settings } from '#src/core/startup/settings.ts';
import { store } from '#src/core/store/store.ts';
import { paramNames } from '#src/core/rest/paramNames.ts';
import type { StockOrderListFilters } from '#src/catalog/inventory/stockOrderFilters.tsx';
import type { ProductFilters } from '#src/catalog/wire.ts';

/**
 * Used alone by the two lists that belong to one product, quantity adjustments and sales, which
 * take paging but no search or sorting.
 */
const PAGE = ['page', 'pageSize'] as const;
/**
 * Spread into the longer parameter lists below, so a name added here reaches stocktakes,
 * suppliers, import previews, products and stock orders at once.
 */
const LIST = ['search', ...PAGE, 'sortBy', 'sortOrder'] as const;
/**
 * The keys are tied to `ProductFilters`, so a filter that is renamed there shows up here as a type
 * error instead of silently missing from the request.
 */
const PRODUCT_FILTERS = paramNames<ProductFilters>({
  barcode: true,
  salesEnabled: true,
  locationIds: true,
  categoryIds: true,
  brandIds: true,
  supplierIds: true,
  outOfStockOnly: true,
  lowStock: true,
  productIds: true,
});
/**
 * The names in `LIST` are left out of the type because the stock order list spreads both, and each
 * name should occur once.
 */
const ORDER_FILTERS = paramNames<Omit<StockOrderListFilters, (typeof LIST)[number]>>({
  locationIds: true,
  supplierIds: true,
  orderType: true,
  status: true,
  productId: true,
});

/**
 * Encodes the order's id and each further segment separately, so a slash inside an id can't split
 * the path: `stockOrderUrl('a/b', 'items', '7')` ends in `/inventory/stock-orders/a%2Fb/items/7`.
 * The base address is joined as it is.
 */
export const stockOrderUrl = (orderId: string, ...rest: string[]) =>
  [`${settings.API_URL}/inventory/stock-orders`, ...[orderId, ...rest].map(encodeURIComponent)].join('/');

/**
 * Entries are told apart by their key, not their path: `inventoryStockOrders` lists orders and
 * `inventoryStockOrder` handles single ones, both at `inventory/stock-orders`. Adjustments and
 * sales are declared as `read` because their path holds a product's id, so each sets an
 * `actionName` ending in `List`.
 */
export const inventoryApi = bindApiActions(
  store,
  createApiActions(
    [
      [
        {
          inventoryInventory: {
            url: 'inventory/inventory',
            operations: [['list', { queryParams: [...LIST, ...PRODUCT_FILTERS] }]],
          },
          inventoryProduct: {
            url: 'inventory/products',
            operations: ['read', 'create', 'patch', ['delete', { queryParams: ['isConfirmed'] }]],
          },
          inventoryBulkOperation: { url: 'inventory/bulk-operations', operations: ['create'] },
          inventoryPhotoPresign: { url: 'inventory/photo-presigns', operations: ['create'] },
          inventoryCategory: {
            url: 'inventory/categories',
            operations: [['list', { queryParams: ['salesEnabled'] }]],
          },
          inventoryBrand: { url: 'inventory/brands', operations: ['list'] },
          inventoryCount: { url: 'inventory/count', operations: ['single-read'] },

          inventoryQuantityAdjustment: {
            url: 'inventory/products/:id/quantity-adjustments',
            operations: [['read', { actionName: 'readInventoryQuantityAdjustmentList', queryParams: PAGE }]],
          },
          inventoryStockCorrection: { url: 'inventory/stock-corrections', operations: ['create'] },
          inventoryProductSale: {
            url: 'inventory/products/:id/sales',
            operations: [['read', { actionName: 'readInventoryProductSaleList', queryParams: PAGE }]],
          },

          inventoryProductImportPresign: { url: 'inventory/import-presigns', operations: ['create'] },
          inventoryProductImportAvailableHeaders: {
            url: 'inventory/import-headers',
            operations: [['single-read', { queryParams: ['filePath'] }]],
          },
          inventoryProductImportPreview: {
            url: 'inventory/import-previews',
            operations: [['create', { queryParams: LIST }]],
          },
          inventoryProductImport: { url: 'inventory/imports', operations: ['create'] },

          inventoryStocktake: {
            url: 'inventory/stocktakes',
            operations: [['list', { queryParams: LIST }], 'read', 'create', 'patch'],
          },
          inventoryStocktakeItem: {
            url: 'inventory/stocktakes/:stocktakeId/items',
            operations: [['list', { queryParams: [...LIST, 'status', 'barcode', 'productId'] }], 'create'],
          },

          inventoryProductSupplier: {
            url: 'inventory/suppliers',
            operations: [['list', { queryParams: LIST }], 'read', 'create', 'patch', 'delete'],
          },
          inventoryStockOrders: {
            url: 'inventory/stock-orders',
            operations: [['list', { queryParams: [...LIST, ...ORDER_FILTERS] }]],
          },
          inventoryStockOrder: {
            url: 'inventory/stock-orders',
            operations: ['read', 'create', 'patch', 'delete'],
          },
          inventoryStockOrderStatus: { url: 'inventory/stock-orders/:id/status', operations: ['update'] },
          inventoryStockOrderItems: { url: 'inventory/stock-orders/:id/items', operations: ['update'] },
          inventoryStockOrderItem: {
            url: 'inventory/stock-orders/:id/items',
            operations: [
              [
                'delete',
                {
                  // The path template has room for the order's id only, while deleting an item
                  // needs two ids. The caller passes them as a pair, the order first and the item
                  // second; both are strings, so the compiler won't notice if they are swapped.
                  makeUrl: ([orderId, itemId]: readonly [string, string]) =>
                    stockOrderUrl(orderId, 'items', itemId),
                },
              ],
            ],
          },
          inventoryStockOrderReceipt: {
            url: 'inventory/stock-orders/:orderId/receipts',
            operations: ['create'],
          },
          inventoryStockOrderFeed: { url: 'inventory/stock-orders/:id/feed', operations: ['read'] },
          inventoryStockOrderEmail: {
            url: 'inventory/stock-orders/:id/emails',
            operations: [
              [
                'create',
                {
                  actionName: 'sendInventoryOrder',
                  // The order's id is the second element here, not the first as in the item
                  // deletion above. The first element plays no part in the address and is skipped.
                  makeUrl: ([, orderId]: readonly [unknown, string]) => stockOrderUrl(orderId, 'emails'),
                },
              ],
            ],
          },
        },
        { rootUrl: settings.API_URL, adapter: 'jsonapi' },
      ],
    ],
    'inventory-api',
  ),
);

/** The body of a write. */
export const inventoryRequest = (type: string, attributes: object) => ({ data: { type, attributes } });

/**
 * Takes exactly one argument, so it can be passed directly as a callback without further arguments
 * reaching `reportAndToastError`.
 */
export const handleInventoryError = (error: unknown) => reportAndToastError(error);
