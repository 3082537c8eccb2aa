/*
 * Shows the vouchers with search, reordering and row actions, and opens the wizard over its own
 * sub-route. Vouchers passes the search text to readList, which answers with ids only; List then
 * picks the matching templates from the store, so a change to the store shows without another
 * read. Saving, duplicating and deleting are followed by reload, while a new order is shown at
 * once and saved in the background. Without the manageVouchers permission the rows have no link,
 * menu or drag handle, and the page has no button for adding.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { useSelector } from 'react-redux';
import { PermissionGate } from '#src/accounts/access/PermissionGate.tsx';
import { usePermissions } from '#src/accounts/access/PermissionsContext.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { RecordRow } from '#src/catalog/lists/RecordRow.tsx';
import { SortableRows } from '#src/catalog/menu-order/GroupedSortableList.tsx';
import {
  CatalogListItemSkeleton,
  NoSearchResultsPlaceholder,
} from '#src/catalog/prepaid/catalogListParts.tsx';
import { RowPrice } from '#src/catalog/prepaid/RowPrice.tsx';
import { CATALOG_PATHS } from '#src/catalog/paths.ts';
import { linkGeneratorNavigation } from '#src/catalog/shared/linkGeneratorNavigation.ts';
import type { VoucherTemplate } from '#src/catalog/shared/prepaidModels.ts';
import { describeValidity } from '#src/catalog/shared/validityPeriods.ts';
import { voucherTemplateSelectors } from '#src/catalog/shared/voucherSelectors.ts';
import { VoucherThumbnail } from '#src/catalog/shared/VoucherThumbnail.tsx';
import { __ } from '#src/catalog/texts.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { navigateTo, navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { SubRoutes } from '#src/core/routing/SubRoutes.tsx';
import { LinkIcon } from '#src/design-icons/LinkIcon.tsx';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { confirmDeletion } from '#src/settings/shared/confirmDeletion.ts';
import { ActionsMenu } from '#src/shared-ui/actions-menu/ActionsMenu.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { RoutePageContainer } from '#src/shared-ui/page/RoutePageContainer.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useVoucherFilters, VoucherFiltersProvider } from './voucherFilters.tsx';
import { describeDiscount, VOUCHER_WIZARD_PATH, voucherWizardPath } from './voucherForm.ts';
import {
  deleteVoucherTemplate,
  duplicateVoucherTemplate,
  readVoucherTemplates,
  reorderVoucherTemplates,
} from './voucherTemplates.ts';
import { getRedeemOnServicesLabel } from './voucherTerms.ts';

/**
 * The module is fetched through a dynamic import, so the list doesn't need the wizard's code to
 * render.
 */
const VoucherWizard = loadableWithRetry(() => import('./VoucherWizard.tsx'));

interface RowProps {
  template: VoucherTemplate;
  /**
   * False when the order can't be changed; the row then starts with its thumbnail.
   */
  handle: ReactNode;
  /**
   * Chained with then after a delete or a copy, so a promise it returns is waited for. A rejected
   * delete skips it, but a failed copy resolves without an id and still leads here.
   */
  onChanged: () => unknown;
}

function Row({ template, handle, onChanged }: RowProps) {
  const { id, name, value, color, isUsed } = template;
  const { manageVouchers } = usePermissions();
  const { formatPrice } = usePriceFormatter();
  const isMobile = useIsMobile();
  // A function because two places need it: the row's link and the Edit action, which calls it when
  // chosen.
  const address = () => buildAppUrl(voucherWizardPath(id), { keepQueryParams: true });
  const remove = () =>
    confirmDeletion({
      title: __('Delete %{name}?', { name }),
      content: __(
        'You won’t be able to sell it anymore. Clients who have already bought it can still use it.',
      ),
      doomed: { kind: 'voucher-templates', ids: [id] },
      // The store entry is removed within deleteVoucherTemplate, so the row disappears even before
      // the reload has finished. A rejection is passed on to confirmDeletion.
      onDelete: (isConfirmed) => deleteVoucherTemplate(id, isConfirmed).then(onChanged),
      done: __('Voucher deleted'),
      failed: __('The voucher couldn’t be deleted. Please try again.'),
    });
  const terms = [
    __('Worth %{value}', { value: formatPrice({ price: value }) }),
    getRedeemOnServicesLabel(template.servicesCount),
    describeValidity(template.expirationPeriod),
  ];
  // On a phone the drag handle takes the place of the thumbnail; elsewhere both are shown. A used
  // voucher gets a gray thumbnail whatever its color.
  return (
    <RecordRow
      title={name}
      description={terms.join(DotCharacter)}
      prefix={
        <>
          {handle}
          {!(handle && isMobile) && <VoucherThumbnail color={isUsed ? 'gray' : color} />}
        </>
      }
      linkTo={manageVouchers ? address : undefined}
    >
      <RowPrice price={template.retailPrice} note={describeDiscount(template)} />
      {manageVouchers && (
        <ActionsMenu
          label={name}
          actions={[
            { label: __('Edit'), onAction: () => navigateTo(address()) },
            { label: __('Duplicate'), onAction: () => duplicateVoucherTemplate(template).then(onChanged) },
            { label: __('Delete'), isDestructive: true, onAction: remove },
          ]}
        />
      )}
    </RecordRow>
  );
}

function List({
  ids,
  isWhole,
  onChanged,
}: {
  /**
   * Decides which vouchers are shown, not their order.
   */
  ids: readonly string[];
  /**
   * True if the ids come from a read without a search text.
   */
  isWhole: boolean;
  onChanged: () => unknown;
}) {
  const { manageVouchers } = usePermissions();
  const stored = useSelector(voucherTemplateSelectors.getVoucherTemplatesList);
  // The tables are updated only once the order has been saved.
  const [unsaved, setUnsaved] = useState<VoucherTemplate[]>();
  // The order is that of the unsaved list or the store. With ids a and b and a stored order of b,
  // c, a, the rows are b, a.
  const rows = (unsaved ?? stored).filter(({ id }) => ids.includes(id));
  // The rows as they were before the move go along with the new order, so that
  // reorderVoucherTemplates can work out what was moved and apply it to the order stored by then.
  function reorder(templates: VoucherTemplate[]) {
    // Only the latest move may clear the state. If a second move is made while the first is being
    // saved, the end of the first leaves the second order on screen.
    const end = () => setUnsaved((latest) => (latest === templates ? undefined : latest));
    setUnsaved(templates);
    // The same handler serves success and failure. After a failure the rows return to the stored
    // order, and the rejection ends here because the toast has already been shown.
    reorderVoucherTemplates(rows, templates).then(end, end);
  }
  // A search result holds only some of the vouchers and a single row has nowhere to go, so neither
  // gets handles.
  const canReorder = manageVouchers && isWhole && ids.length > 1;
  return (
    <div>
      <SortableRows rows={rows} idOf={({ id }) => id} nameOf={({ name }) => name} onReorder={reorder}>
        {(template, handle) => (
          <Row template={template} onChanged={onChanged} handle={canReorder && handle} />
        )}
      </SortableRows>
    </div>
  );
}

/**
 * The flag is returned together with the ids it describes. Taking it from the current search text
 * instead could pair an old list with a new search. A search of only spaces counts as whole.
 */
async function readList(search: string) {
  return { ids: (await readVoucherTemplates(search)).map(({ id }) => id), isWhole: !search.trim() };
}

/**
 * Leads to the wizard path ending in new/new/create-voucher.
 */
const addVoucher = () => navigateToWithSearch(voucherWizardPath());

function Vouchers() {
  const { manageVouchers } = usePermissions();
  const { filterValues } = useVoucherFilters();
  const { lastData: data, error, reload } = useNewestRead(filterValues.search, readList);
  // Memoized because React treats a new function as a different component: creating it on each
  // render would remount the wizard and lose its state.
  const routes = useMemo(() => {
    const Component = () => (
      <PermissionGate keys="manage_vouchers">
        <VoucherWizard onSaved={reload} />
      </PermissionGate>
    );
    return [{ path: VOUCHER_WIZARD_PATH, Component }];
  }, [reload]);
  // False until something has loaded, so it can only be true when data is set. That is why the
  // conditions below may read data.isWhole after it.
  const isEmpty = data?.ids.length === 0;

  // An empty whole list hides the search and offers to add a voucher. An empty search result keeps
  // the search field, so that the text can be changed. An error doesn't hide a list that has
  // already loaded.
  return (
    <PageFrame>
      <PageHead
        title={__('Vouchers')}
        description={__('Credit that clients buy in advance and spend on services.')}
      >
        {data && !isEmpty && (
          <HeadButton
            variant="secondary"
            icon={LinkIcon}
            onAction={() => linkGeneratorNavigation.vouchers(CATALOG_PATHS.VOUCHERS)}
          >
            {__('Create booking link')}
          </HeadButton>
        )}
        {manageVouchers && <HeadButton onAction={addVoucher}>{__('Add')}</HeadButton>}
      </PageHead>
      {!(isEmpty && data.isWhole) && (
        <ListToolbar
          prefix={
            <FilterSearch
              useFiltersContext={useVoucherFilters}
              searchKey="search"
              placeholder={__('Search by voucher name')}
            />
          }
        />
      )}
      {Boolean(error) && <LoadFailure error={error} onRetry={reload} />}
      {!data && !error && (
        <div aria-busy>
          {[0, 1, 2].map((id) => (
            <CatalogListItemSkeleton key={id} id={id} itemType="voucher" />
          ))}
        </div>
      )}
      {isEmpty && !data.isWhole && <NoSearchResultsPlaceholder />}
      {isEmpty && data.isWhole && (
        <EmptyState
          about="prepaid"
          header={__('No vouchers yet')}
          description={__('Add a voucher type, then sell it at checkout.')}
          action={manageVouchers && { text: __('Add'), onAction: addVoucher }}
        />
      )}
      {data && !isEmpty && <List {...data} onChanged={reload} />}
      <RoutePageContainer>
        <SubRoutes routes={routes} />
      </RoutePageContainer>
    </PageFrame>
  );
}

/**
 * The provider has to be outside Vouchers, which itself calls useVoucherFilters.
 */
export default function VouchersPage() {
  return (
    <VoucherFiltersProvider>
      <Vouchers />
    </VoucherFiltersProvider>
  );
}
