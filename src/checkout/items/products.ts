/*
 * Reads products from the server page by page and joins the pages into one growing list. The first
 * page depends on the filter alone; later pages are kept in state together with the first page
 * they were loaded after. Asking for more moves what has arrived into that state and raises the
 * wanted page number, which starts the next read.
 */
import { useState } from 'react';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryProduct } from '#src/catalog/shared/InventoryProduct.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import type { JsonApiDocument, JsonApiResource } from '#src/core/json-api/jsonApiDocument.ts';
import { toRow } from '#src/core/store/resourceRows.ts';
import type { Found } from './Found.ts';
import { BLOCK_SIZE } from './TileGrid.tsx';

/**
 * Applies only when there is a search text. A filter by category alone is sent without a pause.
 */
const TYPING_PAUSE = 150;

const PRODUCT_LIST_DEFAULTS = {
  salesEnabled: true,
  sortBy: 'updated_at',
  sortOrder: 'desc',
  pageSize: BLOCK_SIZE,
  // Products only shown in a search needn't be stored in the tables.
  updateStore: false,
};

interface ProductFilter {
  search?: string;
  categoryIds?: string;
}

async function readProducts(question: ProductFilter & { page?: number }) {
  // The question is spread last, so its page replaces the 1, which serves the first read.
  const { body } = await inventoryApi.readInventoryInventoryList<
    JsonApiDocument<JsonApiResource[], { totalEntries: number }>
  >({ ...PRODUCT_LIST_DEFAULTS, page: 1, ...question });
  return { items: body.data.map(toRow) as InventoryProduct[], count: body.meta?.totalEntries ?? 0 };
}

/** The server searches and pages. Without a filter nothing is asked. */
export function useFoundProducts(filter: ProductFilter | undefined): Found<InventoryProduct> {
  const first = useNewestRead(filter, readProducts, filter?.search ? TYPING_PAUSE : 0);
  // `after` holds the first page's data object itself and is compared by identity, so a reload
  // with equal contents still discards the later pages.
  const [more, setMore] = useState<{ after?: object; items: InventoryProduct[]; wanted: number }>();

  // Later pages belong to one particular first page, and are dropped when that is loaded again.
  const { items: later = [], wanted = 1 } = more?.after === first.data ? (more ?? {}) : {};
  const nextPage = first.data && wanted > 1 ? { ...filter, page: wanted } : undefined;
  const next = useNewestRead(nextPage, readProducts);
  const items = [...(first.data?.items ?? []), ...later, ...(next.data?.items ?? [])];
  // Has no value until the wanted page has data, and then no loadMore is offered.
  const last = wanted > 1 ? next.data : first.data;
  // The first page is cut off because `first` still supplies it. If a block were 20 and the count
  // 45, more would be offered after pages 1 and 2 (20 and 40 are below 45) but not after page 3
  // (60).
  const loadMore = () => setMore({ after: first.data, items: items.slice(BLOCK_SIZE), wanted: wanted + 1 });
  return {
    items,
    count: first.data?.count,
    error: first.error ?? next.error,
    retry: first.error ? first.retry : next.retry,
    loadMore: last && wanted * BLOCK_SIZE < last.count ? loadMore : undefined,
  };
}
