import type { CombinedError } from '@urql/core';
import { __ } from '#src/checkout/texts.ts';
import { queryAnew } from '#src/core/graphql/queryAnew.ts';
import { reportError } from '#src/core/monitoring/reportError.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { askFor, createRead } from '#src/core/rest/openReads.ts';
import { createResettableStore } from '#src/core/store/createResettableStore.ts';
import { type OrderListFilters, toOrdersVariables } from './orderFilters.ts';
import { orders as ordersQuery } from './orderList.graphql.ts';
import { mapOrderListNode, type OrderRow } from './OrderRow.ts';

interface Load {
  fromCursor?: string | null;
  numberOfOrdersToLoad?: number;
  filters?: OrderListFilters;
  supressFetchingIndicator?: boolean;
}

const NO_ROWS = {
  orders: [] as OrderRow[],
  totalOrdersCount: 0,
  cursor: null as string | null,
  hasNextPage: false,
};

/** Without rows the page itself shows the error. */
function tellOf({ networkError, graphQLErrors, message }: CombinedError, hasRows: boolean) {
  if (hasRows)
    toastService.addErrorToast(networkError ? __('Network error') : __('Failed to fetch order list'));
  if (graphQLErrors.length) reportError(new Error(message), {}, { area: 'orders' });
}

/** The list from its start, whoever asks for it. */
export const ordersRead = createRead();

export const useOrdersListStore = createResettableStore(
  () => ({
    ...NO_ROWS,
    filters: {} as OrderListFilters,
    numberOfOrdersToLoad: 100,
    isFetchingOrders: false,
    isFetchingMoreOrders: false,
    /** Whether the last request failed. */
    hasFailed: false,
    /** A draft has been changed since the rows were asked for. */
    isStale: false,
  }),
  ({ get, set, getGeneration }) => {
    // Each load from the start begins a new list. Answers for an earlier list are dropped.
    let lists = 0;

    async function fetchOrders({
      fromCursor,
      numberOfOrdersToLoad = 0,
      filters = {},
      supressFetchingIndicator = false,
    }: Load = {}) {
      if (Object.keys(filters).length && JSON.stringify(filters) !== JSON.stringify(get().filters))
        set({ ...NO_ROWS, filters });
      if (!fromCursor) set({ isStale: false, isFetchingMoreOrders: false });
      set({ hasFailed: false, ...(!supressFetchingIndicator && { isFetchingOrders: true }) });
      const [list, generation] = [fromCursor ? lists : ++lists, getGeneration()];

      const ask = () =>
        queryAnew(ordersQuery, {
          first: numberOfOrdersToLoad > 0 ? numberOfOrdersToLoad : get().numberOfOrdersToLoad,
          after: fromCursor ?? undefined,
          ...toOrdersVariables(get().filters),
        });
      const { data, error } = await (fromCursor ? ask() : askFor(ordersRead, ask));
      if (list !== lists || generation !== getGeneration()) return;

      const done = { isFetchingOrders: false, ...(fromCursor && { isFetchingMoreOrders: false }) };
      if (error) {
        tellOf(error, get().orders.length > 0);
        return set({ ...done, hasFailed: true });
      }
      // The list has been reloaded in the meantime and now ends elsewhere.
      if (fromCursor && fromCursor !== get().cursor) return set(done);
      if (!data?.orders) return set({ ...done, ...NO_ROWS });
      const { edges, totalCount, pageInfo } = data.orders;
      const rows = edges.flatMap(({ node }) => mapOrderListNode(node) ?? []);
      // A draft whose amount has changed may come again on a later page.
      const earlier = fromCursor ? get().orders.filter(({ id }) => !rows.some((row) => row.id === id)) : [];
      set({
        ...done,
        orders: [...earlier, ...rows],
        totalOrdersCount: totalCount,
        cursor: pageInfo.endCursor,
        hasNextPage: pageInfo.hasNextPage,
      });
    }

    return {
      fetchOrders,
      async loadMoreOrders() {
        const { hasNextPage, isFetchingMoreOrders, cursor } = get();
        if (!hasNextPage || isFetchingMoreOrders) return;
        set({ isFetchingMoreOrders: true });
        await fetchOrders({ fromCursor: cursor });
      },
      /** Reloads all visible rows in one request, so that the list keeps its length and scroll position. */
      refetchOrders: () =>
        fetchOrders({
          numberOfOrdersToLoad: Math.max(get().numberOfOrdersToLoad, get().orders.length),
          supressFetchingIndicator: true,
        }),
      markStale: () => set({ isStale: true }),
    };
  },
);
