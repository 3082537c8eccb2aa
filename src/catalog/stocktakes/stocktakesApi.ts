import { tellInventoryChanged } from '#src/catalog/inventory/inventoryChanges.ts';
import type { ListDocument } from '#src/catalog/inventory/useListPage.ts';
import { inventoryApi, inventoryRequest } from '#src/catalog/shared/inventoryApi.ts';
import type { ProductSelection } from '#src/catalog/shared/productSelection.ts';
import type { StocktakeStatistics } from '#src/catalog/wire.ts';

type StocktakeItems = ListDocument<{ countedQuantity: number | null }, { statistics: StocktakeStatistics }>;

export type StocktakeItemParams = Parameters<typeof inventoryApi.readInventoryStocktakeItemList>[0];

export const readStocktakeItems = (stocktakeId: string, params: StocktakeItemParams) =>
  inventoryApi.readInventoryStocktakeItemList<StocktakeItems>({ ...params, stocktakeId });

export interface StocktakeStart {
  name: string;
  locationId: string;
  type: 'full' | 'partial';
  products: ProductSelection;
}

export async function startStocktake(start: StocktakeStart, idempotencyKey: string) {
  const { body } = await inventoryApi.createInventoryStocktake<{ data: { id: string } }>(
    inventoryRequest('inventory-stocktakes', { ...start, idempotencyKey }),
  );
  tellInventoryChanged();
  return body.data.id;
}

export async function endStocktake(id: string, status: 'completed' | 'cancelled', idempotencyKey: string) {
  await inventoryApi.patchInventoryStocktake(
    id,
    inventoryRequest('inventory-stocktakes', { status, idempotencyKey }),
  );
  tellInventoryChanged();
}

export async function saveStocktakeItem(
  stocktakeId: string,
  productId: string,
  countedQuantity: number | null,
) {
  const request = inventoryRequest('inventory-submit-stocktake-item-request', { productId, countedQuantity });
  const { body } = await inventoryApi.createInventoryStocktakeItem<{
    meta: { statistics: StocktakeStatistics };
  }>(request, { stocktakeId });
  return body.meta.statistics;
}
