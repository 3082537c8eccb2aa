/*
 * Shows the list of stock orders, with the flows for creating, editing and receiving an order
 * opening as sub-routes over it. The filters live in a provider around both, so the list stays
 * mounted and keeps its search and page while a flow is open. The list request yields ids, and the
 * rows are looked up in the store by those ids, so an order that changes in the store also changes
 * in the list.
 */
import { useSelector } from 'react-redux';
import { stockOrderSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { ListBody, ListPageFrame, PageTurner } from '#src/catalog/inventory/listPageParts.tsx';
import {
  STOCK_ORDER_FILTER_KEYS,
  StockOrdersFiltersProvider,
  useStockOrdersFilters,
} from '#src/catalog/inventory/stockOrderFilters.tsx';
import { type ListDocument, useListPage, useRowsOf } from '#src/catalog/inventory/useListPage.ts';
import { useStockLocations } from '#src/catalog/inventory/useStockLocations.ts';
import { INVENTORY_PATHS } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { __ } from '#src/catalog/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { StockOrderFilterBar } from './StockOrderFilterBar.tsx';
import { StockOrderMobileRow, StockOrderTable } from './stockOrderRows.tsx';

const StockOrderFlow = loadableWithRetry(() => import('#src/catalog/stock-order-flow/StockOrderFlow.tsx'));

/**
 * Defined outside the component so that each `Component` stays the same function between renders.
 * A new function on each render would make React unmount the open flow and lose what was typed in
 * it.
 */
const OVER_THE_LIST = [
  {
    path: INVENTORY_PATHS.NEW_STOCK_ORDER,
    Component: loadableWithRetry(() => import('#src/catalog/stock-order-flow/NewStockOrder.tsx')),
  },
  { path: INVENTORY_PATHS.EDIT_STOCK_ORDER, Component: () => <StockOrderFlow isReceive={false} /> },
  { path: INVENTORY_PATHS.RECEIVE_STOCK_ORDER, Component: () => <StockOrderFlow isReceive /> },
];
/**
 * Used both to decide which empty state to show and to reset the filters. With two different
 * lists, the button could leave the filter that hides the orders in place.
 */
const NARROWING_KEYS = ['search', ...STOCK_ORDER_FILTER_KEYS] as const;

/**
 * Shared by the button in the page head and the one in the empty state.
 */
const start = () => navigateToWithSearch(INVENTORY_PATHS.NEW_STOCK_ORDER);

export default function StockOrdersPage() {
  return (
    <StockOrdersFiltersProvider>
      <StockOrderList />
      <RoutePageContainer>
        <SubRoutes routes={OVER_THE_LIST} />
      </RoutePageContainer>
    </StockOrdersFiltersProvider>
  );
}

/**
 * Calls the filter hook itself, so it has to be a child of the provider and can't be merged into
 * the page component.
 */
function StockOrderList() {
  const isMobile = useIsMobile();
  const filters = useStockOrdersFilters();
  // `<ListDocument>` only fixes the type of the answer. The function is passed on, not called
  // here.
  const list = useListPage(filters, inventoryApi.readInventoryStockOrdersList<ListDocument>);
  const orders = useRowsOf(list.ids, useSelector(stockOrderSelectors.getInventoryOrdersDict));
  // With a single location every order is delivered to the same place, so rows name the location
  // only from two upwards.
  const hasLocations = useStockLocations().length > 1;
  const add = <HeadButton onAction={start}>{__('New order')}</HeadButton>;
  return (
    <ListPageFrame title={__('Stock orders')} total={list.total} actions={add}>
      <StockOrderFilterBar />
      <ListBody list={list} empty={<NoOrders isNarrowed={filters.hasEffectiveFilters(NARROWING_KEYS)} />}>
        <div>
          {isMobile ? (
            orders.map((order) => (
              <StockOrderMobileRow key={order.id} order={order} hasLocations={hasLocations} />
            ))
          ) : (
            <StockOrderTable orders={orders} hasLocations={hasLocations} isLoading={list.isLoading} />
          )}
          <PageTurner list={list} />
        </div>
      </ListBody>
    </ListPageFrame>
  );
}

/**
 * An empty list has two meanings. If a search or filter is active, orders may exist behind it, so
 * the action clears the filters. Otherwise the action starts the first order.
 */
function NoOrders({ isNarrowed }: { isNarrowed: boolean }) {
  const { resetFilters } = useStockOrdersFilters();
  return isNarrowed ? (
    <EmptyState
      about="notFound"
      header={__('No orders found')}
      description={__('Try a different search or fewer filters.')}
      action={{ text: __('Clear all filters'), onAction: () => resetFilters(NARROWING_KEYS) }}
    />
  ) : (
    <EmptyState
      about="products"
      header={__('No orders here yet.')}
      description={__('Order from a supplier, or move stock between your locations.')}
      action={{ text: __('New order'), onAction: start }}
    />
  );
}
