/*
 * Reads the inventory categories and adds an entry of its own for products without one, whose
 * count comes from the response's `meta`.
 */
import { __ } from '#src/catalog/texts.ts';
import { WITHOUT_LABEL } from '#src/catalog/wire.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import type { ProductLabel } from './InventoryProduct.ts';
import { inventoryApi } from './inventoryApi.ts';

export type ProductCategory = ProductLabel & { productsCount: number };

/** The categories that have products to sell. The last one contains products without a category. */
export async function readProductCategories(): Promise<ProductCategory[]> {
  const { body } = await inventoryApi.readInventoryCategoryList<
    JsonApiDocument<JsonApiResource[], { uncategorizedCount: number }>
  >({ salesEnabled: true, updateStore: false });
  // Without `meta` the count is 0, and the filter below removes this entry again.
  const others = {
    id: WITHOUT_LABEL,
    name: __('No category'),
    productsCount: body.meta?.uncategorizedCount ?? 0,
  };
  // Filtering comes after the append, so it covers both sources: counts of 3 and 0 with 2
  // uncategorized give two entries.
  return [...(body.data.map(toRow) as ProductCategory[]), others].filter(
    ({ productsCount }) => productsCount > 0,
  );
}
