/*
 * Draws the draft sales page: its head, the filter bar and a table that loads more rows on
 * scrolling. A change of filters fetches the list into a store that lives outside the component.
 * Changes to orders merely mark that store as stale, and the reload waits until no drawer covers
 * the page. The store's rows are used only if its filters match the ones now asked for, so results
 * of an earlier search do not appear under a new one.
 */
import { useEffect } from 'react';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { newSaleUrl } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { orderChanges } from '#src/core/entities/orderChanges.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { useRepeat } from '#src/core/rest/openReads.ts';
import { hasDrawerPath } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { InfiniteScrollList } from '#src/shared-ui/scrolling/InfiniteScrollList.tsx';
import { OrderFilterBar } from './OrderFilterBar.tsx';
import {
  NARROWING_KEYS,
  OrderListFiltersProvider,
  useAskedFilters,
  useOrderListFilters,
} from './orderListFilters.tsx';
import { ordersRead, useOrdersListStore } from './ordersListStore.ts';
import { OrderTable } from './OrderTable.tsx';

/**
 * Taken from the store once, so their identity is stable and the effects below can leave them out
 * of their dependencies. They are called detached and must not rely on "this".
 */
const { fetchOrders, loadMoreOrders, refetchOrders, markStale } = useOrdersListStore;

const createSale = () => navigateTo(newSaleUrl());

/**
 * The provider has to sit above DraftSales, which reads the filters itself.
 */
export default function OrdersPage() {
  return (
    <OrderListFiltersProvider>
      <DraftSales />
    </OrderListFiltersProvider>
  );
}

function DraftSales() {
  const { canCheckoutSales } = usePermissions();
  const filters = useAskedFilters();
  const list = useOrdersListStore();
  const { hasFailed, hasNextPage, isFetchingOrders, isFetchingMoreOrders, isStale } = list;
  // Compares by content, since two filter objects can be equal without being the same object. The
  // order of the keys counts in this comparison.
  const isAsked = JSON.stringify(list.filters) === JSON.stringify(filters);
  const orders = isAsked ? list.orders : [];
  // Also true in the render before the effect has requested new filters, which keeps the empty
  // state from flashing up. Loading a further page does not count, so the table stays as it is.
  const isLoading = !isAsked || (isFetchingOrders && !isFetchingMoreOrders);
  const isCovered = useLocationValue(({ pathname }) => hasDrawerPath(pathname));

  useRepeat(ordersRead, markStale);
  useEffect(() => void fetchOrders({ filters }), [filters]);
  useEffect(() => orderChanges.on('changed', markStale), []);
  // A checkout changes an order many times, so the list is only reloaded once it is visible again.
  useEffect(() => {
    // Closing the drawer changes isCovered, which runs this effect again and triggers the
    // postponed reload.
    if (isStale && !isCovered) void refetchOrders();
  }, [isStale, isCovered]);

  // Without rows, a failure replaces the list; with rows, it adds a button below them that repeats
  // the next page or, if there is none, the whole list. A failure also turns hasMore off, so that
  // scrolling does not keep repeating the request.
  function rows() {
    if (!orders.length && !isLoading) return hasFailed ? <LoadFailure onRetry={fetchOrders} /> : <NoDrafts />;
    return (
      <div>
        <InfiniteScrollList
          hasMore={hasNextPage && !hasFailed && !isLoading}
          isLoadingMore={isFetchingMoreOrders}
          loadMore={loadMoreOrders}
          loader={<Skeleton height={48} css={{ marginBlockStart: '100' }} />}
        >
          <OrderTable orders={orders} isLoading={isLoading} />
        </InfiniteScrollList>
        {hasFailed && (
          <Button
            variant="secondary"
            css={{ marginBlockStart: '200' }}
            onAction={hasNextPage ? loadMoreOrders : refetchOrders}
          >
            {__('Retry')}
          </Button>
        )}
      </div>
    );
  }

  // The total is hidden while there are no rows, because the store's count may still belong to
  // other filters.
  return (
    <PageFrame qaType="orders-list">
      <PageHead title={__('Draft sales')} total={orders.length ? list.totalOrdersCount : undefined}>
        {canCheckoutSales && (
          <HeadButton qaType="new-sale" onAction={createSale}>
            {__('Create new sale')}
          </HeadButton>
        )}
      </PageHead>
      <OrderFilterBar />
      {rows()}
      <CutUnknownWords />
    </PageFrame>
  );
}

function NoDrafts() {
  const { canCheckoutSales } = usePermissions();
  const { filterValues, resetFilters } = useOrderListFilters();
  const picture = { about: 'sales', pictureName: __('Invoice illustration') } as const;
  // As text, an empty array and an empty string are both "", so one test covers lists and strings.
  // Resetting the same keys leaves the sorting and the canceled switch alone.
  if (NARROWING_KEYS.some((key) => String(filterValues[key]) !== ''))
    return (
      <EmptyState
        {...picture}
        header={__('No results found')}
        description={__('Try adjusting your search and filters.')}

        action={{ text: __('Show all draft sales'), onAction: () => resetFilters(NARROWING_KEYS) }}
      />
    );
  return (
    <EmptyState
      {...picture}
      header={__('No draft sales yet')}
      description={__('Sales saved as unpaid or part-paid appear here.')}
      action={canCheckoutSales && { text: __('Create new sale'), onAction: createSale }}
    />
  );
}
