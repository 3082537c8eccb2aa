/*
 * Shows the searchable, paged list of suppliers, with the editor and the delete dialog opening
 * over it. The filters provider wraps the whole page and holds the page number, page size and
 * search text, which the list turns into a request. That request yields ids, and the rows are then
 * looked up by id in the Redux store. The editor and the dialog are rendered beside the list, not
 * in its place, so the list stays mounted while they are open.
 */
import { useSelector } from 'react-redux';
import { formatProductsCount } from '#src/catalog/inventory/InventoryItemRow.tsx';
import { productSupplierSelectors } from '#src/catalog/inventory/inventorySelectors.ts';
import { ListBody, ListPageFrame, PageTurner } from '#src/catalog/inventory/listPageParts.tsx';
import { type ListDocument, useListPage, useRowsOf } from '#src/catalog/inventory/useListPage.ts';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { editSupplierPath, INVENTORY_PATHS, supplierDrawerUrl } from '#src/catalog/paths.ts';
import { inventoryApi } from '#src/catalog/shared/inventoryApi.ts';
import type { InventoryProductSupplier } from '#src/catalog/shared/InventoryProduct.ts';
import { __ } from '#src/catalog/texts.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { CutText } from '#src/design-system/text/CutText.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { HeadButton } from '#src/shared-ui/page/PageFrame.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import { DeleteSupplierModal } from './DeleteSupplierModal.tsx';
import { SupplierAvatar } from './SupplierAvatar.tsx';

/**
 * The dynamic import leaves loading the editor's code until it is needed, so the list doesn't have
 * to wait for it.
 */
const SupplierEditor = loadableWithRetry(() => import('./SupplierEditor.tsx'));
/**
 * Both paths use the same component, which tells adding from editing by whether the route has a
 * supplierId.
 */
const OVER_THE_LIST = [
  { path: INVENTORY_PATHS.NEW_SUPPLIER, Component: SupplierEditor },
  { path: INVENTORY_PATHS.EDIT_SUPPLIER, Component: SupplierEditor },
];

/**
 * Also the source of the filter types: a key added here becomes part of the context's type through
 * typeof.
 */
const DEFAULTS = { page: 1, pageSize: 20, search: '' };
/**
 * Created once at module level, because the provider, the list and the search box must all use the
 * same context. Creating it during a render would give a new context each time.
 */
const listFilters = createFiltersContext<typeof DEFAULTS>();

const addSupplier = () => navigateToWithSearch(INVENTORY_PATHS.NEW_SUPPLIER);

/**
 * The list has to stay inside the provider, since it and its search box read the filters from
 * context.
 */
export default function SuppliersPage() {
  return (
    <FiltersProvider
      ContextInstance={listFilters.Context}
      prefix="supplier-list"
      useQsImplementation
      defaultValues={DEFAULTS}
      persistentFilters={{ page: 1 }}
    >
      <SupplierList />
      <DeleteSupplierModal.Route />
      <RoutePageContainer>
        <SubRoutes routes={OVER_THE_LIST} />
      </RoutePageContainer>
    </FiltersProvider>
  );
}

/**
 * Separate from SuppliersPage because a component can't read a context from a provider that it
 * renders itself.
 */
function SupplierList() {
  const filters = listFilters.useContext();
  const list = useListPage(filters, inventoryApi.readInventoryProductSupplierList<ListDocument>);
  // The request decides which suppliers are on the page and the store supplies their data, so a
  // supplier changed in the store is redrawn under the same id.
  const suppliers = useRowsOf(
    list.ids,
    useSelector(productSupplierSelectors.getInventoryProductSuppliersDict),
  );
  const add = <HeadButton onAction={addSupplier}>{__('Add supplier')}</HeadButton>;
  // An empty result has two meanings. With a search text, nothing matched it; without one, there
  // are no suppliers to show and the user is invited to add the first.
  const empty = filters.filterValues.search ? (
    <EmptyState about="notFound" header={__('No suppliers found')} />
  ) : (
    <NoSuppliers />
  );
  return (
    <ListPageFrame title={__('Suppliers')} total={list.total} actions={add}>
      <ListToolbar
        prefix={
          <FilterSearch
            useFiltersContext={listFilters.useContext}
            searchKey="search"
            placeholder={__('Name or email')}
          />
        }
      />
      <ListBody list={list} empty={empty}>
        <Flex direction="vertical" gap="100">
          {suppliers.map((supplier) => (
            <SupplierRow key={supplier.id} supplier={supplier} />
          ))}
          <PageTurner list={list} />
        </Flex>
      </ListBody>
    </ListPageFrame>
  );
}

const NoSuppliers = () => (
  <EmptyState
    about="products"
    header={__('No suppliers yet')}
    description={__('Add your suppliers and send them orders from here.')}
    action={{ text: __('Add supplier'), onAction: addSupplier }}
  />
);

/**
 * Children of a flex container lose the spaces at their edges, so white space is preserved to keep
 * any around the separator.
 */
const details = css({ display: 'flex', whiteSpace: 'pre' });

/**
 * A missing product count is shown as 0. The separator depends on the email, so a supplier without
 * one shows just the count and no trailing dot. The link is a function, so the current location is
 * read when the link is asked for and not when the row is drawn.
 */
const SupplierRow = ({
  supplier: { id, name, email, productsCount = 0 },
}: {
  supplier: InventoryProductSupplier;
}) => (
  <RecordRow
    prefix={<SupplierAvatar name={name} size="m" />}
    title={name}
    description={
      <span className={details}>
        {formatProductsCount(productsCount)}
        {email && DotCharacter}
        {email && <CutText>{email}</CutText>}
      </span>
    }
    linkTo={() => supplierDrawerUrl(location, id)}
  >
    <ActionsMenu
      label={name}
      actions={[
        { label: __('Edit supplier'), onAction: () => navigateToWithSearch(editSupplierPath(id)) },
        {
          label: __('Delete supplier'),
          isDestructive: true,
          // The modal takes a list of ids, so a single supplier is passed as a list of one.
          onAction: () => DeleteSupplierModal.navigateTo([id]),
        },
      ]}
    />
  </RecordRow>
);
