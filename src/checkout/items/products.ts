import { useState } from 'react';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryProduct, ProductLabel } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/checkout/texts.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import type { Found } from './Found.ts';
import { BLOCK_SIZE } from './TileGrid.tsx';
import { TYPING_PAUSE, useLatestAnswer } from './useLatestAnswer.ts';

const PRODUCT_LIST_DEFAULTS = {
  salesEnabled: true,
  sortBy: 'updated_at',
  sortOrder: 'desc',
  pageSize: BLOCK_SIZE,
  // What somebody has scrolled past needn't stay in the tables.
  updateStore: false,
};

const NO_CATEGORY = 'none';

export type ProductCategory = ProductLabel & { productsCount: number };

/** Those with something to sell. */
export async function readProductCategories(): Promise<ProductCategory[]> {
  const { body } = await inventoryApi.readInventoryCategoryList<
    JsonApiDocument<JsonApiResource[], { uncategorizedCount: number }>
  >({ salesEnabled: true, updateStore: false });
  const others = {
    id: NO_CATEGORY,
    name: __('No category'),
    productsCount: body.meta?.uncategorizedCount ?? 0,
  };
  return [...(body.data.map(toRow) as ProductCategory[]), others].filter(
    ({ productsCount }) => productsCount > 0,
  );
}

interface ProductFilter {
  search?: string;
  categoryIds?: string;
}

async function readProducts(filter: ProductFilter, page: number) {
  const { body } = await inventoryApi.readInventoryInventoryList<
    JsonApiDocument<JsonApiResource[], { totalEntries: number }>
  >({ ...PRODUCT_LIST_DEFAULTS, ...filter, page });
  return { items: body.data.map(toRow) as InventoryProduct[], count: body.meta?.totalEntries ?? 0 };
}

/** The server searches and pages. Without a filter nothing is asked. */
export function useFoundProducts(filter: ProductFilter | null): Found<InventoryProduct> {
  const key = filter && JSON.stringify(filter);
  const first = useLatestAnswer(key, () => readProducts(filter!, 1), filter?.search ? TYPING_PAUSE : 0);
  const [more, setMore] = useState<{ after?: object; items: InventoryProduct[]; wanted: number }>();

  // Later pages belong to the very first page that they follow.
  const { items: later = [], wanted = 1 } = more?.after === first.answer ? (more ?? {}) : {};
  const next = useLatestAnswer(first.answer && wanted > 1 ? `${key} ${wanted}` : null, () =>
    readProducts(filter!, wanted),
  );
  const items = [...(first.answer?.items ?? []), ...later, ...(next.answer?.items ?? [])];
  const last = wanted > 1 ? next.answer : first.answer;
  const loadMore = () => setMore({ after: first.answer, items: items.slice(BLOCK_SIZE), wanted: wanted + 1 });
  return {
    items,
    count: first.answer?.count,
    error: first.error ?? next.error,
    retry: first.error ? first.retry : next.retry,
    loadMore: last && wanted * BLOCK_SIZE < last.count ? loadMore : undefined,
  };
}
