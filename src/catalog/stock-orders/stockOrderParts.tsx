import { useSelector } from 'react-redux';
import { useInventoryChanges } from '#src/catalog/inventory/inventoryChanges.ts';
import { productSupplierSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import {
  getStockOrderStatusBadgeVariant,
  getStockOrderStatusLabel,
} from '#src/catalog/inventory/inventoryStatuses.ts';
import { returnToList } from '#src/catalog/lists/returnToList.ts';
import { CATALOG_PATHS, stockOrderDrawerUrl } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { useRecord } from '#src/core/store/useRecord.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';

export const returnToStockOrders = () => returnToList(CATALOG_PATHS.STOCK_ORDERS);

/** Replaces the flow with the order's drawer over the list. */
export const leaveForOrder = (orderId: string) =>
  redirectTo(stockOrderDrawerUrl({ pathname: CATALOG_PATHS.STOCK_ORDERS, search: location.search }, orderId));

/** Loads a stock order, and keeps it up to date with other people's changes. */
export function useStockOrder(orderId: string) {
  const answer = useRecord(InventoryOrder, orderId, inventoryApi.readInventoryStockOrder);
  const { data: order } = answer;
  // If this fails, the order stays on the screen. The server checks the next write anyway.
  useInventoryChanges(
    () => void (order && !order.deletedAt && inventoryApi.readInventoryStockOrder(orderId).catch(() => {})),
  );
  return answer;
}

/** Also finds a supplier that has been deleted. */
export const useSupplierOf = (order: InventoryOrder | null) =>
  useSelector((state: StoreState) =>
    productSupplierSelectors.getInventoryProductSupplier(state, order?.supplier ?? ''),
  );

/** Where the goods come from: a supplier or a location. */
export const useSourceName = (order: InventoryOrder) =>
  useSupplierOf(order)?.name ?? order.sourceLocation?.name ?? '';

export const StockOrderStatusTag = ({ status }: Pick<InventoryOrder, 'status'>) => (
  <Tag variant={getStockOrderStatusBadgeVariant(status)} qaType="status" css={{ whiteSpace: 'nowrap' }}>
    {getStockOrderStatusLabel(status)}
  </Tag>
);
