/*
 * Shows the paged list of stocktakes and, over it, the screens for starting, counting and
 * reviewing one. The filters provider wraps both, and the list stays rendered beside the
 * sub-routes instead of being replaced by them. The list hook takes its filters from that context
 * and gives ids, which are matched with the records in the Redux store. A row links to counting or
 * to review, depending on its status, and the query parameters are kept on the way.
 */
import { useSelector } from 'react-redux';
import { inventoryStocktakeSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import {
  getStocktakeStatusColor,
  getStocktakeStatusLabel,
  getStocktakeTypeLabel,
} from '#src/catalog/inventory/inventoryStatuses.ts';
import { ListBody, ListPageFrame, PageTurner } from '#src/catalog/inventory/listPageParts.tsx';
import { useInventoryDates } from '#src/catalog/inventory/useInventoryDates.ts';
import { type ListDocument, useListPage, useRowsOf } from '#src/catalog/inventory/useListPage.ts';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { countStocktakePath, INVENTORY_PATHS, reviewStocktakePath } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryStocktake } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';

/**
 * The dynamic imports let the code of these screens load separately from the page, when one of
 * them is needed.
 */
const OVER_THE_LIST = [
  { path: INVENTORY_PATHS.NEW_STOCKTAKE, Component: loadableWithRetry(() => import('./NewStocktake.tsx')) },
  {
    path: INVENTORY_PATHS.COUNT_STOCKTAKE,
    Component: loadableWithRetry(() => import('./CountingScreen.tsx')),
  },
  {
    path: INVENTORY_PATHS.REVIEW_STOCKTAKE,
    Component: loadableWithRetry(() => import('./ReviewScreen.tsx')),
  },
];

/**
 * The first page with ten rows. The type of the filters context is taken from this object too, so
 * a new filter needs a default here.
 */
const DEFAULTS = { page: 1, pageSize: 10 };
const listFilters = createFiltersContext<typeof DEFAULTS>();

/**
 * Shared by the head button and the action of the empty state, so both open the wizard in the same
 * way.
 */
const start = () => navigateToWithSearch(INVENTORY_PATHS.NEW_STOCKTAKE);
/**
 * Only in_progress leads to counting; any other status leads to the review, which then offers Done
 * in place of Complete.
 */
const addressOf = ({ id, status }: InventoryStocktake) =>
  buildAppUrl(status === 'in_progress' ? countStocktakePath(id) : reviewStocktakePath(id), {
    keepQueryParams: true,
  });

/**
 * StocktakeList has to stay inside the provider, as it reads the filters from its context.
 */
export default function StocktakesPage() {
  return (
    <FiltersProvider
      ContextInstance={listFilters.Context}
      prefix="stocktake-list"
      useQsImplementation
      defaultValues={DEFAULTS}
    >
      <StocktakeList />
      <RoutePageContainer>
        <SubRoutes routes={OVER_THE_LIST} />
      </RoutePageContainer>
    </FiltersProvider>
  );
}

function StocktakeList() {
  const list = useListPage(listFilters.useContext(), inventoryApi.readInventoryStocktakeList<ListDocument>);
  // The ids of the current page decide which stocktakes are shown; the records themselves come
  // from the store.
  const stocktakes = useRowsOf(list.ids, useSelector(inventoryStocktakeSelectors.getInventoryStocktakeDict));
  const { dayAndTime } = useInventoryDates();
  const add = <HeadButton onAction={start}>{__('New stocktake')}</HeadButton>;
  const empty = (
    <EmptyState
      about="products"
      header={__('No stocktakes yet')}
      description={__('Count what is on your shelves, and see where it differs from your records.')}
      action={{ text: __('Start counting'), onAction: start }}
    />
  );
  // The head button is outside ListBody, so it doesn't depend on what the list shows there.
  return (
    <ListPageFrame title={__('Stocktakes')} total={list.total} actions={add}>
      <ListBody list={list} empty={empty}>
        <Flex direction="vertical" gap="100">
          {stocktakes.map((stocktake) => (
            <RecordRow
              key={stocktake.id}
              title={stocktake.name}
              description={[
                stocktake.location.name,
                getStocktakeTypeLabel(stocktake.type),
                dayAndTime(stocktake.createdAt),
              ].join(DotCharacter)}
              linkTo={() => addressOf(stocktake)}
            >
              <Tag variant={getStocktakeStatusColor(stocktake.status)} css={{ marginInlineEnd: '100' }}>
                {getStocktakeStatusLabel(stocktake.status)}
              </Tag>
            </RecordRow>
          ))}
          <PageTurner list={list} />
        </Flex>
      </ListBody>
    </ListPageFrame>
  );
}
