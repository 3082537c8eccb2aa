/*
 * Gives a picker its products page by page and keeps the typed search apart from the search whose
 * results are held. Typing updates `search` at once, while the request goes out debounced through
 * `useIncrementalList`, which calls `fetchPage` and reports the filters through `setShown`. Until
 * both texts agree, the hook returns no items and counts as loading.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import { useIncrementalList, type PageReply } from './useIncrementalList.ts';

const PAGE_SIZE = 20;
const TYPING_PAUSE = 300;
const FIRST_PAGE = { search: '', page: 1 };

/** The products for a picker, from all categories or one. They can be searched, and more load while scrolling. */
export function useProductPages(onlyForSale: boolean, categoryId?: string) {
  const products = useSelector(productSelectors.getInventoryListProductsDict);
  const [search, setSearch] = useState('');
  const [shown, setShown] = useState(FIRST_PAGE);
  const [failedSearch, setFailedSearch] = useState<string>();
  /** The number of products, whatever is searched for. */
  const [total, setTotal] = useState(0);

  async function fetchPage(filters: typeof FIRST_PAGE) {
    const params = {
      ...filters,
      pageSize: PAGE_SIZE,
      ...(onlyForSale && { salesEnabled: true }),
      ...(categoryId && { categoryIds: categoryId }),
    };
    // A new request clears the old failure first, so a retry of the same search shows as loading
    // again.
    setFailedSearch(undefined);
    const reply = await inventoryApi
      .readInventoryInventoryList<PageReply['body']>(params)
      .catch((error: unknown) => {
        // Remembers the text that failed, so that typing something else ends the failed state
        // without a reset. The error is thrown on for the caller of `fetchPage`.
        setFailedSearch(filters.search);
        throw error;
      });
    // Only a reply without a search text may set the total, and the first count above zero stays:
    // 42 remains 42 after a search that finds 3.
    if (!filters.search) setTotal((known) => known || reply.body.meta.totalEntries);
    return reply;
  }

  const list = useIncrementalList(fetchPage, products, setShown, undefined, undefined, true);
  const request = list.handleFiltersChange.current;
  const requestSoon = useMemo(
    () => rateLimit(request, { interval: TYPING_PAUSE, debounce: true }),
    [request],
  );

  // Keeps the first request to one, even if the effect runs again. The cleanup drops a debounced
  // request that is still waiting.
  const hasAsked = useRef(false);
  useEffect(() => {
    if (!hasAsked.current) void request(FIRST_PAGE);
    hasAsked.current = true;
    return requestSoon.abort;
  }, [request, requestSoon]);

  const isCurrent = shown.search === search;
  // Empty while the typed text is ahead of the loaded one, which also makes `loadNext` ask for
  // page 1 instead of the next page of the old search.
  const items = isCurrent ? list.items : [];
  const hasFailed = failedSearch === search;
  return {
    search,
    setSearch(text: string) {
      setSearch(text);
      requestSoon({ search: text, page: 1 });
    },
    items,
    total,
    hasFailed,
    initialLoading: list.initialLoading,
    isLoading: !hasFailed && (list.initialLoading || list.loadingMore || !isCurrent),
    page: shown.page,
    hasMore: shown.page < list.totalPages,
    /** The page after the last one that was loaded, which may be the one that failed. */
    loadNext: () => request({ search, page: items.length ? shown.page + 1 : 1 }),
  };
}
