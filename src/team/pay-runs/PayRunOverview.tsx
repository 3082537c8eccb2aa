/*
 * Shows what each person is owed for a pay period as a table, with filters for name, period and
 * location. Period and location are part of the item request, while the name is matched in memory
 * against the rows already loaded. The matching rows also feed the column builder, so the footer
 * totals cover just the people on show. Selecting a row opens that person's adjustments in a
 * drawer.
 */
import { useMemo } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { matcherOf } from '#src/core/values/foldText.ts';
import { Tag } from '#src/design-system/badges/Tag.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { addAmounts } from '#src/localisation/money/money.ts';
import { FilterSearch } from '#src/shared-ui/list-toolbar/FilterSearch.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { ReloadFailure } from '#src/shared-ui/loading/ReloadFailure.tsx';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { PAY_RUN_ADJUSTMENTS_PATH } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { COMPENSATION_TYPES } from '#src/team/wire.ts';
import { LocationSelect } from '#src/shared-ui/pickers/LocationPicker.tsx';
import { FILTER_LOOK } from '#src/shared-ui/list-toolbar/filterLook.ts';
import { usePayRunFilters } from './payRunFilters.tsx';
import { amountOf, isPaidOut, totalOf } from './payRunItems.ts';
import { PayRunPeriodFilter, usePayRunPeriod } from './PayRunPeriodFilter.tsx';
import { PersonAtLocation } from './PayRunPerson.tsx';
import { type PayRunItem, usePayRunItems } from './payRuns.ts';
import { compensationTypeLabels } from './payWords.ts';
import { ClosedLocationsMissing, usePayRunLocations } from './payRunLocations.tsx';

const waitingRows = css({ display: 'grid', gap: '100' });
const atEnd = css({ display: 'grid', justifyItems: 'end', gap: '25' });

/**
 * Kept at module level so that the table model gets the same function on each render.
 */
const getRowId = ({ id }: PayRunItem) => id;

/** What a person is owed, including corrections. */
export const openPayOf = ({ employeeId, locationId }: Pick<PayRunItem, 'employeeId' | 'locationId'>) =>
  navigateTo(drawerUrl(PAY_RUN_ADJUSTMENTS_PATH, { employeeId, locationId }));

/**
 * Also appears when a period has no items at all, since the overview just sees an empty list and
 * can't tell that from a search without matches.
 */
export const NobodyFound = () => (
  <EmptyState
    about="notFound"
    header={__('No team members found')}
    description={__('Try adjusting your search criteria')}
  />
);

const PaidTag = ({ size }: { size?: 's' }) => (
  <Tag variant="positive" size={size}>
    {__('Paid')}
  </Tag>
);

type Money = (amount: string) => string;
type Column = TableColumnDef<PayRunItem>;

/**
 * Builds the columns for the current screen. Footer sums are worked out here and stored as
 * finished text, so the result is out of date as soon as the rows change.
 */
function columnsWith(money: Money, isMobile: boolean, rows: readonly PayRunItem[]): Column[] {
  // Amounts are strings and go through addAmounts instead of being added as numbers. Only the rows
  // passed in count: with a search that leaves one person owed 80, the footer says 80 too.
  const sum = (pick: (row: PayRunItem) => string) => money(addAmounts(...rows.map(pick)));
  const person: Column = {
    id: 'teamMember',
    header: __('Team member'),
    size: isMobile ? 188 : 220,
    footer: __('Total'),
    cell: ({ row }) => <PersonAtLocation item={row.original} size={isMobile ? 's' : 'm'} />,
  };
  // On a mobile screen the paid tag sits under the amount, because the status column isn't there
  // to show it.
  const total: Column = {
    id: 'total',
    header: __('Total'),
    size: 130,
    alignment: 'end',
    footer: sum(totalOf),
    cell: ({ row: { original } }) => (
      <div className={atEnd}>
        <strong>{money(totalOf(original))}</strong>
        {isMobile && isPaidOut(original) && <PaidTag size="s" />}
      </div>
    ),
  };
  // Returning early drops the columns per compensation type and the status, which leaves two
  // columns.
  if (isMobile) return [person, total];
  const labels = compensationTypeLabels();
  return [
    person,
    ...COMPENSATION_TYPES.map((type, index): Column => {
      // Somebody without an entry for this type counts as zero, in the cell and in the footer
      // alike.
      const amount = (row: PayRunItem) => amountOf(row, type)?.total ?? '0';
      // Importance falls with the position: 3 for the first type, 2 for the second and so on, all
      // below the 4 of the status column.
      return {
        id: type,
        header: labels[type],
        size: 120,
        importance: 3 - index,
        alignment: 'end',
        footer: sum(amount),
        cell: ({ row }) => money(amount(row.original)),
      };
    }),
    {
      id: 'status',
      header: __('Status'),
      size: 110,
      importance: 4,
      cell: ({ row: { original } }) => isPaidOut(original) && <PaidTag />,
    },
    total,
  ];
}

function PayRunTable({ rows }: { rows: PayRunItem[] }) {
  const isMobile = useIsMobile();
  const { money } = useBusinessFormats();
  // The rows are a dependency because of the footers. Between other renders the memo keeps the
  // columns the same, so the table model isn't handed new ones each time.
  const columns = useMemo(() => columnsWith(money, isMobile, rows), [money, isMobile, rows]);
  const table = useTableModel({ columns, data: rows, getRowId });
  return (
    <Table
      aria-label={__('Pay runs')}
      table={table}
      rowHeight="l"
      stickyHeader
      stickyHeaderMode="js"
      onRowAction={({ original }) => openPayOf(original)}
    />
  );
}

function LocationFilter({ locations }: Pick<ReturnType<typeof usePayRunLocations>, 'locations'>) {
  const { filterValues, setFilterValue } = usePayRunFilters();
  // With fewer than two locations there is nothing to choose between.
  if (locations.length < 2) return null;
  return (
    <LocationSelect
      {...FILTER_LOOK}
      label={__('Location')}
      allLabel={__('All locations')}
      locations={locations}
      value={filterValues.locationId}
      onChange={(id) => setFilterValue('locationId', id)}
    />
  );
}

export function PayRunOverview() {
  const { query, periodId, locationId } = usePayRunFilters().filterValues;
  const { data, error, reload, retry } = usePayRunItems({ periodId, locationId });
  // The part named waiting is split off because the period filter doesn't take it. It is false
  // once periods exist and otherwise holds the error and the retry function.
  const { waiting, ...periodChoice } = usePayRunPeriod();
  const { locations, onRetry } = usePayRunLocations(periodId);
  // Stays undefined until data arrives, and content relies on that to tell loading from an empty
  // result. Trimming makes a search of blanks the same as no search.
  const rows = useMemo(() => {
    const matches = matcherOf(query.trim());
    return data?.filter(({ employeeName }) => matches(employeeName));
  }, [data, query]);

  // The order of the checks matters. Rows win over an error, so a list that is already there stays
  // visible. An empty array means nobody matched, a missing one with an error means there is
  // nothing to show, and a missing one without an error gives eight placeholders.
  function content() {
    if (rows?.length) return <PayRunTable rows={rows} />;
    if (rows) return <NobodyFound />;
    if (error) return <LoadFailure error={error} onRetry={retry} />;
    return (
      <div className={waitingRows} aria-busy>
        {Array.from({ length: 8 }, (_row, index) => (
          <Skeleton key={index} height={56} />
        ))}
      </div>
    );
  }
  // An error beside existing rows gets its own notice with reload, whereas content offers retry
  // when there are no rows. Failures of the periods and of closed locations are reported
  // separately and don't hide the table.
  return (
    <>
      <ListToolbar
        prefix={
          <>
            <FilterSearch useFiltersContext={usePayRunFilters} placeholder={__('Search by name')} />
            <PayRunPeriodFilter {...periodChoice} />
            <LocationFilter locations={locations} />
          </>
        }
      />
      {waiting && Boolean(waiting.error) && (
        <ReloadFailure onRetry={waiting.retry} description={__('We couldn’t load the pay periods.')} />
      )}
      {onRetry && <ClosedLocationsMissing onRetry={onRetry} />}
      {Boolean(error && rows) && <ReloadFailure onRetry={reload} />}
      {content()}
    </>
  );
}
