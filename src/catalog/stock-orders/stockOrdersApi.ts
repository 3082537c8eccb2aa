/*
 * Sends the writes for stock orders: create, delete, change lines or date, set the status and
 * receive goods. Each write goes through `told`, which announces the change once the request has
 * ended and passes its result or error on to the caller. Only the status update also shows its
 * error; callers of the other writes must handle a rejection themselves. The download of the
 * document changes nothing and so bypasses `told`.
 */
import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import { __ } from '#src/catalog/texts.ts';
import {
  handleInventoryError,
  inventoryApi,
  inventoryRequest,
  stockOrderUrl,
} from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import type { StockOrderStatus, StockOrderType } from '#src/catalog/wire.ts';
import { downloadFile } from '#src/core/files/downloadFile.ts';

export interface StockOrderRoute {
  type: StockOrderType;
  locationId: string;
  supplierId?: string;
  sourceLocationId?: string;
}

/**
 * The cost price is text when it comes from a field and a number when a new line gets the default
 * 0.
 */
export interface OrderedItem {
  productId: string;
  costPrice: string | number;
  orderedQuantity: number;
}

export interface Receipt {
  items: { id: string; costPrice: string; receivedQuantity: number }[];
  /** True if no more goods are expected. */
  completes: boolean;
}

/**
 * Every write returns the whole order, so the tables are up to date when it resolves. Open views also reload after a
 * failure, since a colleague may have been faster.
 */
const told = <Result>(write: Promise<Result>) => write.finally(tellInventoryChanged);

/**
 * The key comes from the caller, so that a repeated attempt at the same order can carry the same
 * key. Only the id of the new order is returned.
 */
export async function createStockOrder(route: StockOrderRoute, idempotencyKey: string) {
  const body = inventoryRequest('inventory-orders', { ...route, idempotencyKey });
  return (await told(inventoryApi.createInventoryStockOrder<{ data: { id: string } }>(body))).body.data.id;
}

export const deleteStockOrder = (orderId: string) => told(inventoryApi.deleteInventoryStockOrder(orderId));

export const saveStockOrderItems = (orderId: string, items: readonly OrderedItem[]) =>
  told(
    inventoryApi.updateInventoryStockOrderItems(
      orderId,
      inventoryRequest('inventory-purchase-order-update-item-request', { items }),
    ),
  );

export const deleteInventoryStockOrderItem = (orderId: string, itemId: string) =>
  told(inventoryApi.deleteInventoryStockOrderItem(orderId, itemId));

/**
 * `null` stands for no date and is sent as such, whereas an undefined field would be dropped from
 * the JSON.
 */
export const saveExpectedDate = (orderId: string, expectedDate: string | null) =>
  told(
    inventoryApi.patchInventoryStockOrder(orderId, inventoryRequest('inventory-orders', { expectedDate })),
  );

/** Shows an error and rejects, so that nothing continues as if it had worked. */
export function updateStockOrderStatus(orderId: string, status: StockOrderStatus) {
  const body = inventoryRequest('inventory-order-status-update-request', { status });
  const write = told(inventoryApi.updateInventoryStockOrderStatus(orderId, body));
  // Handles the error on a side branch. The promise returned below is still the original one, so
  // it rejects for the caller as well.
  write.catch(handleInventoryError);
  return write;
}

/**
 * The receipt and the key form the body, while the order is named separately by `orderId`. As with
 * creation, the caller owns the key.
 */
export const receiveStockOrder = (orderId: string, receipt: Receipt, idempotencyKey: string) =>
  told(
    inventoryApi.createInventoryStockOrderReceipt(
      inventoryRequest('inventory-order-receive-request', { ...receipt, idempotencyKey }),
      { orderId },
    ),
  );

/**
 * The browser sends its credentials along, and the file is named after the order's reference
 * number.
 */
export const downloadStockOrder = ({ id, referenceNumber }: InventoryOrder) =>
  downloadFile(stockOrderUrl(id, 'pdf'), {
    fileNameWithExtension: `${__('Stock order')} ${referenceNumber}.pdf`,
    withCredentials: true,
  });
