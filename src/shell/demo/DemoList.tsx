/*
 * Runs the demo client list. DemoList sets up the filter context; List, inside it, turns the
 * filter values into the clients found, cuts out one page and builds a selection over that page.
 * Wide screens get the Table passed in as a prop, with a bar for bulk actions, and mobile ones get
 * simple rows in a wrapper. Bulk actions and exports are only noted as lines under the list, and
 * the select at the bottom decides whether a bulk action succeeds, takes long or fails.
 */
import { type ComponentType, useMemo, useState } from 'react';
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Select } from '#src/design-system/select/Select.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { TitleBlock } from '#src/design-system/title-block/TitleBlock.tsx';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { hasActiveFilters } from '#src/shared-ui/filters/filterValues.ts';
import { ListPagination } from '#src/shared-ui/list-table/ListPagination.tsx';
import { TableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import { TableEmptyState } from '#src/shared-ui/list-table/TableEmptyState.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import { ExportOptionsDropdown } from '#src/shared-ui/list-toolbar/ExportOptionsDropdown.tsx';
import { BulkActionButton, type BulkActionsConfig } from '#src/shared-ui/row-selection/BulkActions.tsx';
import { BulkActionsBar } from '#src/shared-ui/row-selection/BulkActionsBar.tsx';
import { MobileBulkActionWrapper } from '#src/shared-ui/row-selection/MobileBulkActionWrapper.tsx';
import type { RowsConfig } from '#src/shared-ui/row-selection/rowsConfig.ts';
import { type MultiSelection, useMultiSelection } from '#src/shared-ui/row-selection/useMultiSelection.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { page, row } from './demoLook.ts';
import { ClientName } from './ClientName.tsx';
import {
  CLIENTS,
  DEFAULT_FILTERS,
  type DemoClient,
  DemoFiltersContext,
  findClients,
  makeClients,
  openClient,
  useDemoFilters,
} from './demoClients.ts';
import { DemoFilterBar, NoMatches } from './DemoFilterBar.tsx';
import { BRACKET_LIST_PATH, LIST_PARTS_PATH, LISTS_PATH } from './demoPaths.ts';

/**
 * The clients are those of the current page only, and the selection is built from the ids of these
 * same rows.
 */
export interface DemoTableProps {
  clients: DemoClient[];
  selection: MultiSelection;
}

interface DemoListProps {
  Table: ComponentType<DemoTableProps>;
  useQsImplementation?: boolean;
  minLength?: number;
}

/**
 * The path serves as both the key and the target of an entry, so each path may appear only once.
 */
const OTHER_PAGES = [
  { key: LISTS_PATH, label: 'Plain addresses' },
  { key: BRACKET_LIST_PATH, label: 'Bracket addresses' },
  { key: LIST_PARTS_PATH, label: 'More parts' },
].map((entry) => ({ ...entry, onAction: () => navigateTo(entry.key) }));

/**
 * A minimum of 0 lets the column become narrower than its content, which a plain 1fr would not, so
 * a wide table cannot stretch the page.
 */
const narrowable = css({ gridTemplateColumns: 'minmax(0, 1fr)', gap: '250' });

function List({ Table, minLength }: DemoListProps) {
  const isMobile = useIsMobile();
  const { filterValues, setFilterValue } = useDemoFilters();
  const { dateFrom, dateTo } = useDateRange(filterValues);
  const [outcome, setOutcome] = useState('quick');
  const [requests, setRequests] = useState<string[]>([]);

  // A missing, NaN, zero or negative page size becomes 1, which keeps the divisions for the page
  // numbers below from dividing by zero.
  const pageSize = Math.max(filterValues.pageSize || 0, 1);
  // A missing or NaN offset becomes 0, and so does a negative one, since slice would count a
  // negative start from the end of the list.
  const offset = Math.max(filterValues.offset || 0, 0);
  // A page size above the number of CLIENTS takes its list from makeClients, so large pages can be
  // tried as well. The resolved dates come after the spread so that they win over dates among the
  // filter values. The memo spares a new search when only the selection, the outcome or the notes
  // change.
  const found = useMemo(
    () =>
      findClients(pageSize > CLIENTS.length ? makeClients(pageSize) : CLIENTS, {
        ...filterValues,
        dateFrom,
        dateTo,
      }),
    [filterValues, pageSize, dateFrom, dateTo],
  );
  // With an offset of 20 and a page size of 20 this takes the indexes 20 to 39, the second page.
  const clients = useMemo(() => found.slice(offset, offset + pageSize), [found, offset, pageSize]);

  // The updater form appends to the latest list, so notes made in quick succession do not
  // overwrite each other.
  const note = (request: string) => setRequests((earlier) => [...earlier, request]);
  // Notes the request before the outcome is known, so that a failing action leaves its line under
  // the list too.
  function act(name: string, { allSelected, included, excluded }: RowsConfig) {
    note(`${name} ${JSON.stringify({ allSelected, included, excluded })}`);
    // 'failing' rejects at once, 'slow' resolves after five seconds, and 'quick' resolves through
    // a timer of 0, thus still asynchronously.
    const answer = new Promise((resolve, reject) => {
      if (outcome === 'failing') reject(new Error('The gallery was told to fail'));
      else setTimeout(resolve, outcome === 'slow' ? 5000 : 0);
    });
    return withOutcome(answer, { done: 'The action is noted under the list.', failed: 'The action failed.' });
  }

  // The total counts the clients found on all pages, and the filters go along with it, because a
  // selection may reach beyond the rows on screen. Both the selection and the action bars read
  // this one config and so agree on it.
  const bulkActionsConfig: BulkActionsConfig = {
    totalCount: found.length,
    filters: filterValues,
    selectAllMode: isMobile ? 'all' : 'visible',
    dropdownActions: [{ label: 'Assign tags', onAction: (rowsConfig) => act('Assign tags', rowsConfig) }],
    actions: [
      <BulkActionButton key="block" onAction={(rowsConfig) => act('Block', rowsConfig)}>
        Block
      </BulkActionButton>,
    ],
  };
  // Only the ids of the current page are given here, next to the total count from the config.
  const selection = useMultiSelection({ ...bulkActionsConfig, rowIds: clients.map(({ id }) => id) });

  // With 45 clients found and 20 to a page there are 3 pages; an offset of 40 is page 3, and
  // choosing page 2 sets the offset to 20. With nothing found the count is 0 and no pagination is
  // drawn.
  const pageCount = Math.ceil(found.length / pageSize);
  const pagination = pageCount > 0 && (
    <ListPagination
      currentPage={Math.floor(offset / pageSize) + 1}
      numberOfPages={pageCount}
      numberOfPagesLabel={`of ${pageCount}`}
      onPageChange={(next) => setFilterValue('offset', (next - 1) * pageSize)}
    />
  );

  // The empty state gets all clients found, not the current page, and both list layouts need at
  // least one found client. The select for outcomes and the notes stay visible either way.
  return (
    <div className={`${page} ${narrowable}`}>
      <TitleBlock
        title="Clients"
        description={`${found.length} found`}
        suffix={
          <ExportOptionsDropdown
            buttonSize="m"
            showInHeader={isMobile}
            actions={OTHER_PAGES}
            exportFormats={['pdf', 'xlsx', 'csv']}
            enqueue={(format) => note(`Export ${format}`)}
          />
        }
      />
      <DemoFilterBar minLength={minLength} />
      <TableEmptyState
        items={found}
        filtersSelected={hasActiveFilters(filterValues)}
        noItemsFoundEmptyState={<NoMatches />}
      />
      {found.length > 0 && isMobile && (
        <MobileBulkActionWrapper
          noSidePadding
          selection={selection}
          bulkActionsConfig={bulkActionsConfig}
          rows={clients.map((client) => (
            <TableRow
              key={client.id}
              selectionId={client.id}
              removeLeftElementPadding
              onClick={() => openClient(client)}
            >
              <TableCell>
                <ClientName client={client} />
              </TableCell>
            </TableRow>
          ))}
        >
          {pagination}
        </MobileBulkActionWrapper>
      )}
      {found.length > 0 && !isMobile && (
        <div>
          <Table clients={clients} selection={selection} />
          <BulkActionsBar selection={selection} bulkActionsConfig={bulkActionsConfig} />
          {pagination}
        </div>
      )}
      <div className={row}>
        <Select
          label="Bulk actions are"
          size="small"
          css={{ flex: 'none' }}
          value={outcome}
          onChange={({ target }) => setOutcome(target.value)}
        >
          {['quick', 'slow', 'failing'].map((name) => (
            <Select.Option key={name} value={name}>
              {name}
            </Select.Option>
          ))}
        </Select>
      </div>
      {requests.map((request, index) => (
        <Text key={index} qaType="request" color="neutralFaded" overflow="break">
          {request}
        </Text>
      ))}
    </div>
  );
}

/**
 * The provider has to sit above List, which reads the filters through useDemoFilters and could not
 * do so in the component that renders the provider. The page's choice of useQsImplementation is
 * used here, the other props in List.
 */
export const DemoList = (props: DemoListProps) => (
  <FiltersProvider
    ContextInstance={DemoFiltersContext}
    prefix="demo-list"
    defaultValues={DEFAULT_FILTERS}
    persistentFilters={{ offset: 0 }}
    useQsImplementation={props.useQsImplementation}
  >
    <List {...props} />
  </FiltersProvider>
);
