import { useSelector } from 'react-redux';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import { productSupplierSelectors } from '#src/catalog/shared/inventorySelectors.ts';
import {
  getStockOrderStatusBadgeVariant,
  getStockOrderStatusLabel,
} from '#src/catalog/shared/inventoryStatuses.ts';
import { CATALOG_PATHS, stockOrderDrawerUrl } from '#src/core/paths/catalogPaths.ts';
import { redirectTo } from '#src/core/routing/navigation.ts';
import type { StoreState } from '#src/core/store/store.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { returnToList } from '#src/catalog/shared/returnToList.ts';

export const returnToStockOrders = () => returnToList(CATALOG_PATHS.STOCK_ORDERS);

/** The order's drawer, over the list, takes the flow's place. */
export const leaveForOrder = (orderId: string) =>
  redirectTo(stockOrderDrawerUrl({ pathname: CATALOG_PATHS.STOCK_ORDERS, search: location.search }, orderId));

/** Also one that has been deleted since. */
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
