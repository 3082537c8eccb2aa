/*
 * Puts the client list page together: head, duplicates banner, filter bar, rows with paging, and
 * the modals. The filter context supplies the filter values, useClientPage turns them into a page
 * of clients, and useBulkActions adds the selection and its dialogs. Wide screens get a table and
 * phones get a list of lines, both with the same selection, actions and paging. Turning a page
 * only writes a new offset into the filters, from which the next page is then read.
 */
import { use, useState } from 'react';
import { hasPermissions } from '#src/accounts/access/permissionMap.ts';
import { PermissionsContext } from '#src/accounts/access/PermissionsContext.tsx';
import { AddClientModal, EditClientModal } from '#src/clients/form/clientFormModals.tsx';
import { ListDuplicates } from '#src/clients/merge/DuplicatesBanner.tsx';
import { MERGE_ACCESS } from '#src/clients/merge/mergeAccess.ts';
import { clientDrawerPath } from '#src/clients/paths.ts';
import { ClientLine, ClientLineSkeleton } from '#src/clients/shared/ClientLine.tsx';
import { __ } from '#src/clients/texts.ts';
import { buildAppUrl } from '#src/core/routing/appUrl.ts';
import { navigateToWithSearch } from '#src/core/routing/navigation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { ListPaging } from '#src/shared-ui/list-table/ListPaging.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { HeadButton, PageFrame, PageHead } from '#src/shared-ui/page/PageFrame.tsx';
import { BulkActionsBar } from '#src/shared-ui/row-selection/BulkActionsBar.tsx';
import { MobileBulkActionWrapper } from '#src/shared-ui/row-selection/MobileBulkActionWrapper.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { ClientFilterBar } from './ClientFilterBar.tsx';
import {
  CLIENT_LIST_FILTER_KEYS,
  ClientListFiltersProvider,
  useClientListFilters,
} from './clientListFilters.tsx';
import { ClientListOptions } from './ClientListOptions.tsx';
import { ClientTable } from './ClientTable.tsx';
import { useBulkActions } from './useBulkActions.tsx';
import { useClientPage } from './useClientPage.ts';

/**
 * What can make the list shorter: the search text and the filters. Sorting and paging are left out
 * because they never hide a client from the result.
 */
const NARROWING_KEYS = ['query', ...CLIENT_LIST_FILTER_KEYS] as const;

// The placeholders are where the rows will be: below the head, beside the checkboxes.
const waitingRows = css({
  display: 'grid',
  gridAutoRows: '[57px]',
  alignItems: 'center',
  paddingBlockStart: '[56px]',
  paddingInlineStart: '[40px]',
  tablet: { gridAutoRows: '[56px]', paddingBlockStart: '[41px]', paddingInlineStart: '[56px]' },
});

const openClient = (id: string) => navigateToWithSearch(clientDrawerPath(id));

/**
 * Takes no arguments, so whatever a button passes to its handler doesn't reach the modal.
 */
const addClient = () => AddClientModal.navigateTo();

/**
 * Tells an empty client base from a search or filter that finds nobody, as the two need different
 * advice.
 */
function Nobody() {
  const { filterValues, resetFilters } = useClientListFilters();
  const { query } = filterValues;
  // Converting to text lets one comparison cover both kinds of value: an empty id list becomes ''
  // like an unset text, while ['a', 'b'] becomes 'a,b'.
  const isNarrowed = NARROWING_KEYS.some((key) => String(filterValues[key]) !== '');
  if (!isNarrowed)
    return (
      <EmptyState
        about="people"
        header={__('No clients yet')}
        description={__('Clients you add or book will appear here.')}
        action={{ text: __('Add your first client'), onAction: addClient }}
      />
    );
  // Adding a client is offered only if there is a search text, which the form then starts with.
  // Showing all clients resets the narrowing keys and leaves the sort order as it is.
  return (
    <EmptyState
      about="notFound"
      header={__('No clients found')}
      description={__('Try a different search or fewer filters.')}
      action={query && { text: __('Add as a new client'), onAction: addClient }}
      secondAction={{ text: __('Show all clients'), onAction: () => resetFilters(NARROWING_KEYS) }}
    />
  );
}

function List() {
  const isMobile = useIsMobile();
  const { filterValues, setFilterValue } = useClientListFilters();
  const found = useClientPage();
  const { clients, total, offset, limit, isLoading, error, reload } = found;
  // The page size is no part of what the bulk actions take as filters. The offset does stay in,
  // but readAllClientIds sets its own for each page that it reads.
  const { limit: _, ...narrowing } = filterValues;
  const { config, selection, dialogs } = useBulkActions(
    clients.map(({ id }) => id),
    found,
    narrowing,
  );
  const mayMerge = hasPermissions(use(PermissionsContext), MERGE_ACCESS);
  // Becomes true when the duplicates banner reports that it has settled, and never goes back.
  // Until then the rows are held back from users who may merge, as the banner sits above them and
  // could push them down.
  const [isSettled, setSettled] = useState(false);

  function turnTo(number: number) {
    // Pages count from 1 and offsets from 0: with 30 clients per page, page 3 starts at offset 60.
    setFilterValue('offset', (number - 1) * limit);
  }

  // The reverse of turnTo: offset 60 with a limit of 30 gives page 3. An offset of 45 from the
  // address is rounded down to page 2.
  const pagination = (
    <ListPaging
      page={Math.floor(offset / limit) + 1}
      pageSize={limit}
      total={total ?? 0}
      onPageChange={turnTo}
    />
  );

  function rows() {
    // This check must come before the one for an empty result. An undefined total means that no
    // answer has come yet, and as it is falsy too, it would otherwise show the empty state during
    // loading.
    if (total === undefined || (mayMerge && !isSettled))
      return (
        <div className={waitingRows} aria-busy>
          {Array.from({ length: 8 }, (_row, index) => (
            <ClientLineSkeleton key={index} />
          ))}
        </div>
      );
    if (!total) return <Nobody />;
    if (!isMobile)
      return (
        <div>
          <ClientTable clients={clients} selection={selection} isLoading={isLoading} />
          <BulkActionsBar selection={selection} bulkActionsConfig={config} />
          {pagination}
        </div>
      );
    // A phone row leads to the drawer in two ways: pressing it calls openClient, and its cell
    // holds a link to the same path.
    const lines = clients.map((client) => (
      <TableRow
        key={client.id}
        selectionId={client.id}
        removeLeftElementPadding
        onClick={() => openClient(client.id)}
      >
        <TableCell linkTo={buildAppUrl(clientDrawerPath(client.id), { keepQueryParams: true })}>
          <ClientLine client={client} />
        </TableCell>
      </TableRow>
    ));
    return (
      <MobileBulkActionWrapper noSidePadding selection={selection} bulkActionsConfig={config} rows={lines}>
        {pagination}
      </MobileBulkActionWrapper>
    );
  }

  // An error replaces the rows only while there is no total to show. Later failures put a notice
  // above the rows that are already there. The dialogs and modal routes stand outside this choice,
  // so they are rendered in either case.
  return (
    <>
      <PageFrame>
        <PageHead title={__('Clients')} total={total}>
          <ClientListOptions />
          <HeadButton onAction={addClient}>{__('Add client')}</HeadButton>
        </PageHead>
        {mayMerge && <ListDuplicates onSettled={() => setSettled(true)} />}
        <ClientFilterBar />
        {error && total === undefined ? (
          <LoadFailure error={error} onRetry={reload} />
        ) : (
          <>
            {Boolean(error) && <ReloadFailure onRetry={reload} />}
            {rows()}
          </>
        )}
      </PageFrame>
      {dialogs}
      {/* Only after a search without results does the form start with the search text. */}
      <AddClientModal.Route searchText={total ? '' : filterValues.query} />
      <EditClientModal.Route />
    </>
  );
}

/**
 * List reads the filters from the context, so the provider has to be above it and can't be
 * rendered by List itself.
 */
export const CustomerList = () => (
  <ClientListFiltersProvider>
    <List />
  </ClientListFiltersProvider>
);
