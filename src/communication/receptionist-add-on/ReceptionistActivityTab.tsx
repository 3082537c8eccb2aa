/*
 * Lists the calls in a table that can be searched, filtered and extended page by page. The filter
 * values live in a context that the tab provides; the list reads them, passes them to useCalls and
 * gets back the flattened calls together with the state of the read. Later pages are held apart
 * from the first one and are shown only while they belong to it. A row opens its call through a
 * modal route that is drawn at the end of the list.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { useReachableLocations } from '#src/accounts/access/useReachableLocations.ts';
import { __ } from '#src/communication/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { readOrThrow } from '#src/core/graphql/queryAnew.ts';
import type { ReceptionistCallFragment } from '#src/core/graphql/types.ts';
import { useNewestRead } from '#src/core/hooks/useNewestRead.ts';
import { reportAndToastError } from '#src/core/notices/reportAndToastError.ts';
import { CutUnknownWords } from '#src/core/routing/CutUnknownWords.tsx';
import { Button } from '#src/design-system/actions/Button.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { createFiltersContext } from '#src/shared-ui/filters/createFiltersContext.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FiltersProvider } from '#src/shared-ui/filters/FiltersProvider.tsx';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { CallModal } from './CallModal.tsx';
import { CALL_OUTCOMES, callerOf, sayLength } from './callOutcomes.ts';
import { OutcomeTags } from './OutcomeTags.tsx';
import { receptionist_calls } from './calls.graphql.ts';

const PAGE_SIZE = 50;
/**
 * An empty string stands for "no filter" throughout: readPage turns it into null, and the list
 * tests it to choose between its two empty states. The shape of this object is also the type of
 * the filter context.
 */
const DEFAULTS = { search: '', outcome: '', location: '' };

const { Context, useContext } = createFiltersContext<typeof DEFAULTS>();
const binding = { useFiltersContext: useContext };

type Call = ReceptionistCallFragment;
const lines = css({ display: 'grid', minWidth: '0' });

/**
 * The single choices travel as lists of one. With an empty search and outcome and the location
 * 'a', the filter is search null, outcomes null and locationIds ['a']. Without `after`, reading
 * starts at the first page.
 */
async function readPage({ search, outcome, location }: typeof DEFAULTS, after: string | null = null) {
  const filter = {
    search: search || null,
    outcomes: outcome ? [outcome] : null,
    locationIds: location ? [location] : null,
  };
  return (await readOrThrow(receptionist_calls, { first: PAGE_SIZE, after, filter })).calls;
}
type Page = Awaited<ReturnType<typeof readPage>>;

/** The newest first, page by page. */
function useCalls(filter: typeof DEFAULTS) {
  // The wrapper hands on the filter alone, so that no further argument of the hook can end up as
  // the `after` cursor.
  const first = useNewestRead(filter, (asked) => readPage(asked));
  // Later pages count only as long as the first page is the one that they continue.
  const [later, setLater] = useState<{ first?: Page; pages: Page[] }>({ pages: [] });
  // The comparison is by identity. A changed filter or a reload that brings a new first page makes
  // the kept pages drop out in that same render, with no effect needed to clear them.
  const laterPages = later.first === first.data ? later.pages : [];
  const pages = first.data ? [first.data, ...laterPages] : [];
  // The last page shown holds the cursor for the next one. Before the first page has arrived this
  // is undefined, and so is the loadMore that is returned below.
  const end = pages.at(-1)?.pageInfo;

  async function loadMore() {
    try {
      const next = await readPage(filter, end?.endCursor);
      // Files the new page under the first page that was current when the button was pressed. If
      // the filter changes meanwhile, the two no longer match and the late answer stays hidden.
      // Because the list is built from this render's laterPages, two overlapping presses ask for
      // the same cursor and the second result replaces the first instead of repeating its rows.
      setLater({ first: first.data, pages: [...laterPages, next] });
    } catch (error) {
      // The pages already loaded are untouched, so the button stays and asks for the same cursor
      // again.
      reportAndToastError(error, __('We couldn’t load more calls. Try again.'));
    }
  }
  const calls = pages.flatMap(({ edges }) => edges.map(({ node }) => node));
  // `loadMore` is a function when another page exists and falsy otherwise, so the list can use it
  // both as the condition for the button and as its action.
  return { ...first, calls, loadMore: end?.hasNextPage && loadMore };
}

const ReceptionistCallsEmptyState = () => (
  <EmptyState
    about="notFound"
    pictureName={__('No calls')}
    header={__('No calls found')}
    description={__('Try adjusting your search or filters')}
  />
);

/**
 * On a phone there are two columns, 152 + 166 = 318 in size, and the date moves below the caller's
 * name. Otherwise five columns add up to 220 + 190 + 160 + 90 + 180 = 840. Location and length are
 * absent from the narrow form.
 */
function columnsWith(
  writeDate: (date: string) => string,
  placeOf: (id: string) => string,
  isMobile: boolean,
): TableColumnDef<Call>[] {
  const outcome: TableColumnDef<Call> = {
    id: 'outcome',
    header: __('Outcome'),
    size: isMobile ? 166 : 180,
    alignment: isMobile ? 'end' : undefined,
    // The call itself is the props object of OutcomeTags, hence the spread.
    cell: ({ row }) => <OutcomeTags {...row.original} />,
  };
  const caller: TableColumnDef<Call> = {
    id: 'caller',
    header: __('Caller'),
    size: isMobile ? 152 : 220,
    cell: ({ row: { original } }) => (
      <div className={lines}>
        <Text font="body-s-semibold" overflow="ellipsis">
          {callerOf(original)}
        </Text>
        {isMobile && (
          <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
            {writeDate(original.startedAt)}
          </Text>
        )}
      </div>
    ),
  };
  if (isMobile) return [caller, outcome];
  return [
    caller,
    { id: 'date', header: __('Date'), size: 190, cell: ({ row }) => writeDate(row.original.startedAt) },
    {
      id: 'location',
      header: __('Location'),
      size: 160,
      importance: 1,
      cell: ({ row }) => placeOf(row.original.locationId),
    },
    {
      id: 'length',
      header: __('Length'),
      size: 90,
      importance: 2,
      cell: ({ row }) => sayLength(row.original.durationInSeconds),
    },
    outcome,
  ];
}

const getRowId = ({ id }: Call) => id;
const openCall = ({ original }: { original: Call }) => CallModal.navigateTo([original.id]);

function CallsList() {
  const { filterValues, setFilterValue } = useContext();
  const { search, outcome, location } = filterValues;
  const { calls, data, error, isLoading, reload, retry, loadMore } = useCalls({ search, outcome, location });
  const isMobile = useIsMobile();
  const { dayCommaTime } = useBusinessFormats();
  const locations = useReachableLocations();
  // The columns keep their identity until the date format, the locations or the width class
  // change. A call whose location isn't among the reachable ones gets an empty cell.
  const columns = useMemo(
    () =>
      columnsWith(
        (date) => dayCommaTime(date, 'auto'),
        (id) => locations.find((one) => one.id === id)?.name ?? '',
        isMobile,
      ),
    [dayCommaTime, locations, isMobile],
  );
  const table = useTableModel({ columns, data: calls, getRowId });

  function content(): ReactNode {
    // The failure replaces the table only if there is no data to show. When data is still at hand,
    // the list stays and the reload notice appears above it.
    if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
    // While the read is running, an empty list falls through to the table with its loading state,
    // so "No calls yet" isn't claimed too early. The test below tells a filter without matches
    // from a business without calls.
    if (!calls.length && !isLoading) {
      if (search || outcome || location) return <ReceptionistCallsEmptyState />;
      return (
        <EmptyState
          about="activity"
          header={__('No calls yet')}
          description={__('Every call DI Vezavoriz answers will appear here, with a transcript.')}
        />
      );
    }
    return (
      <Table
        aria-label={__('Calls')}
        table={table}
        rowHeight={isMobile ? 'l' : undefined}
        loading={isLoading}
        onRowAction={openCall}
      />
    );
  }
  return (
    <Flex direction="vertical" gap="200">
      <ListToolbar
        prefix={
          <>
            <FilterSearch {...binding} searchKey="search" placeholder={__('Name, number or keyword')} />
            <FilterSelect
              label={__('Outcome')}
              value={outcome}
              onChange={({ target }) => setFilterValue('outcome', target.value)}
            >
              <Select.Option value="">{__('All outcomes')}</Select.Option>
              {Object.entries(CALL_OUTCOMES).map(([value, { label }]) => (
                <Select.Option key={value} value={value}>
                  {label()}
                </Select.Option>
              ))}
            </FilterSelect>
            {locations.length > 1 && (
              <LocationSelect
                {...FILTER_LOOK}
                label={__('Location')}
                allLabel={__('All locations')}
                locations={locations}
                value={location}
                onChange={(id) => setFilterValue('location', id)}
              />
            )}
          </>
        }
      />
      {Boolean(error && data) && <ReloadFailure onRetry={reload} />}
      {content()}
      {loadMore && (
        <Button variant="secondary" css={{ alignSelf: 'center' }} onAction={loadMore}>
          {__('Load more')}
        </Button>
      )}
      <CallModal.Route />
      <CutUnknownWords />
    </Flex>
  );
}

/** Every call that a receptionist has taken. */
export default function ReceptionistActivityTab() {
  // CallsList is a component of its own because it reads the filter context, which exists only
  // below this provider.
  return (
    <FiltersProvider ContextInstance={Context} prefix="calls" defaultValues={DEFAULTS}>
      <CallsList />
    </FiltersProvider>
  );
}
