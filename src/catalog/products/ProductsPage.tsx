/*
 * Shows the product list and, on top of it, the routes for editing, importing and the low stock
 * redirect. The filters context feeds useListPage, whose ids are turned into products from the
 * Redux store and then shown as a table or, on phones, as rows. The same list and filters go to
 * useBulkProducts, which returns the selection, its actions and their dialogs. The list stays
 * mounted below the sub-routes, so it can pick up the state that the low stock redirect leaves in
 * the location.
 */
import { useSelector } from 'react-redux';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { productSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { ListBody, ListPageFrame, PageTurner } from '#src/catalog/inventory/listPageParts.tsx';
import { ProductLine } from '#src/catalog/inventory/ProductLine.tsx';
import { StockLevel } from '#src/catalog/inventory/StockLevel.tsx';
import { type ListDocument, useListPage, useRowsOf } from '#src/catalog/inventory/useListPage.ts';
import { useProductScanner } from '#src/catalog/inventory/useProductScanner.ts';
import {
  CATALOG_PATHS,
  INVENTORY_PATHS,
  PRODUCT_DRAWER_PATHS,
  productImportPath,
  productDrawerUrl,
} from '#src/catalog/paths.ts';
import { handleInventoryError, inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import { openProductDrawer } from '#src/catalog/shared/productDrawerRoutes.ts';
import { __ } from '#src/catalog/texts.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { useLocationValue } from '#src/core/routing/useRouterLocation.ts';
import { UploadIcon } from '#src/design-icons/UploadIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import { BulkActionsBar } from '#src/shared-ui/row-selection/BulkActionsBar.tsx';
import { MobileBulkActionWrapper } from '#src/shared-ui/row-selection/MobileBulkActionWrapper.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { LocationLowStockRedirect, useLowStockEntry } from './LocationLowStockRedirect.ts';
import { ProductFilterBar } from './ProductFilterBar.tsx';
import {
  PRODUCT_LIST_FILTER_KEYS,
  ProductListFiltersProvider,
  useProductListFilters,
} from './productListFilters.tsx';
import { ProductTable, RetailPrice } from './ProductTable.tsx';
import { useBulkProducts } from './useBulkProducts.tsx';

/**
 * Created once and used for two routes, so adding and editing share the same lazily loaded
 * component.
 */
const ProductEditor = loadableWithRetry(() => import('#src/catalog/product-form/ProductEditor.tsx'));

/**
 * Routes shown over the list rather than in place of it. The low stock entry renders nothing: it
 * redirects to the list with the location id in its state, and useLowStockEntry in ProductList
 * turns that into filters.
 */
const OVER_THE_LIST = [
  { path: INVENTORY_PATHS.NEW_PRODUCT, Component: ProductEditor },
  { path: INVENTORY_PATHS.EDIT_PRODUCT, Component: ProductEditor },
  {
    path: INVENTORY_PATHS.PRODUCT_IMPORT,
    Component: loadableWithRetry(() => import('#src/catalog/product-import/ProductImport.tsx')),
  },
  { path: PRODUCT_DRAWER_PATHS.LOW_STOCK, Component: LocationLowStockRedirect },
];
/**
 * Everything that can hide products. Sorting and paging are left out, since they can't be the
 * reason for an empty list.
 */
const NARROWING_KEYS = ['search', ...PRODUCT_LIST_FILTER_KEYS] as const;

const addProduct = () => navigateToWithSearch(INVENTORY_PATHS.NEW_PRODUCT);

/**
 * Provides the filters but can't read them itself, because a component doesn't see a context that
 * it renders. That is why the list is a component of its own.
 */
export default function ProductsPage() {
  // One trailing slash is ignored, so the list's address counts with or without it. The address of
  // an editor or import doesn't match, which unmounts the scanner while one of them is open.
  const isOnTop = useLocationValue(({ pathname }) => pathname.replace(/\/$/, '') === CATALOG_PATHS.PRODUCTS);
  return (
    <ProductListFiltersProvider>
      <ProductList />
      {isOnTop && <OpenWhatIsScanned />}
      <RoutePageContainer>
        <SubRoutes routes={OVER_THE_LIST} />
      </RoutePageContainer>
    </ProductListFiltersProvider>
  );
}

/**
 * A component without output, so that the scanner hook can be switched on and off by mounting it.
 * A hook can't be called conditionally.
 */
function OpenWhatIsScanned() {
  // The request holds the barcode and none of the list's filters, so a product can be found even
  // if the list currently hides it. Of several matches the first is opened, and an empty result
  // leaves "found" undefined, which leads to the warning. As the second argument of then,
  // handleInventoryError gets failed requests but not errors thrown while handling a reply.
  useProductScanner((barcode) =>
    inventoryApi.readInventoryInventoryList<ListDocument>({ barcode }).then(
      ({
        body: {
          data: [found],
        },
      }) => {
        if (found) openProductDrawer(found.id);
        else toastService.addWarningToast(__('No product has the barcode %{barcode}', { barcode }));
      },
      handleInventoryError,
    ),
  );
  return null;
}

/**
 * Must be rendered inside ProductListFiltersProvider. Loading, selection and low stock entry all
 * start from here, so they share one set of filters.
 */
function ProductList() {
  const isMobile = useIsMobile();
  const { productImport, inventoryBulkOperations: maySelect } = usePermissions();
  const filters = useProductListFilters();
  const list = useListPage(filters, inventoryApi.readInventoryInventoryList<ListDocument>);
  // The list holds ids and the store holds the records, so a product changed in the store shows up
  // here without loading the page again.
  const products = useRowsOf(list.ids, useSelector(productSelectors.getInventoryListProductsDict));
  // Gets all filter values, paging and sorting included. toBulkProductOperation removes those four
  // before they become part of an operation.
  const { config, selection, dialogs } = useBulkProducts(list, filters.filterValues);
  const { locationIds } = filters.filterValues;
  useLowStockEntry();

  const actions = (
    <>
      {productImport && (
        <HeadButton
          variant="secondary"
          icon={UploadIcon}
          onAction={() => navigateToWithSearch(productImportPath('start'))}
        >
          {__('Import')}
        </HeadButton>
      )}
      <HeadButton onAction={addProduct}>{__('Add product')}</HeadButton>
    </>
  );
  // A function, so the rows are built only on phones. Without the permission for bulk operations a
  // row gets no selectionId, matching the config that is withheld from the wrapper below.
  const phoneRows = () =>
    products.map((product) => (
      <TableRow
        key={product.id}
        selectionId={maySelect ? product.id : undefined}
        removeLeftElementPadding
        onClick={() => openProductDrawer(product.id)}
      >
        <TableCell linkTo={productDrawerUrl(product.id)}>
          <ProductLine
            product={product}
            detail={
              <Flex as="span" alignItems="center" justifyContent="space-between" gap="100">
                <span>
                  <RetailPrice product={product} />
                </span>
                <StockLevel product={product} locationIds={locationIds} />
              </Flex>
            }
          />
        </TableCell>
      </TableRow>
    ));

  // The dialogs stand outside ListBody, so they don't depend on whether it shows rows or the empty
  // state.
  return (
    <ListPageFrame title={__('Products')} total={list.total} actions={actions}>
      <ProductFilterBar />
      <ListBody list={list} empty={<NoProducts isNarrowed={filters.hasEffectiveFilters(NARROWING_KEYS)} />}>
        {isMobile ? (
          <MobileBulkActionWrapper
            noSidePadding
            selection={selection}
            bulkActionsConfig={maySelect ? config : undefined}
            rows={phoneRows()}
          >
            <PageTurner list={list} />
          </MobileBulkActionWrapper>
        ) : (
          <div>
            <ProductTable
              products={products}
              locationIds={locationIds}
              selection={selection}
              maySelect={maySelect}
              isLoading={list.isLoading}
            />
            <BulkActionsBar selection={selection} bulkActionsConfig={config} />
            <PageTurner list={list} />
          </div>
        )}
      </ListBody>
      {dialogs}
    </ListPageFrame>
  );
}

/**
 * Tells apart a list emptied by search or filters from one without products. The first offers to
 * reset exactly the keys that were checked, which leaves the chosen sorting alone; the second
 * offers to add a product.
 */
function NoProducts({ isNarrowed }: { isNarrowed: boolean }) {
  const { resetFilters } = useProductListFilters();
  return isNarrowed ? (
    <EmptyState
      about="notFound"
      header={__('No products found')}
      description={__('Try a different search or fewer filters.')}
      action={{ text: __('Show all products'), onAction: () => resetFilters(NARROWING_KEYS) }}
    />
  ) : (
    <EmptyState
      about="products"
      header={__('No products yet')}
      description={__('Add the products you sell and use, and always know what’s in stock.')}
      action={{ text: __('Add product'), onAction: addProduct }}
    />
  );
}
