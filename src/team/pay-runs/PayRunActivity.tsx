/*
 * Shows the paged history of payments and adjustments, with filters, sorting and a row action that
 * opens the person's pay for that period. The filter provider is the shared state: the toolbar
 * writes to it and the list reads it to build its query, so neither passes props to the other.
 * Loaded items go to a table whose columns depend on the width of the screen. Choosing another
 * category, type or sort order also returns to page 1.
 */
import { useMemo } from 'react';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { drawerUrl } from '#src/core/routing/drawerPath.ts';
import { navigateTo } from '#src/core/routing/navigation.ts';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css } from '#src/design-system/foundations/css.ts';
import { Link } from '#src/design-system/links/Link.tsx';
import { Select } from '#src/design-system/select/Select.tsx';
import { CellEventShield } from '#src/design-system/table/CellEventShield.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { DotCharacter } from '#src/design-system/text/DotCharacter.ts';
import { Text } from '#src/design-system/text/Text.tsx';
import { comma } from '#src/localisation/texts/comma.ts';
import { DateRangeFilter } from '#src/shared-ui/date-range-filter/DateRangeFilter.tsx';
import { useDateRange } from '#src/shared-ui/date-range-filter/useDateRange.ts';
import { ListToolbar } from '#src/shared-ui/filters/filterFrames.tsx';
import { FilterSelect } from '#src/shared-ui/list-toolbar/FilterSelect.tsx';
import { FilterSortDropdown } from '#src/shared-ui/list-toolbar/FilterSortDropdown.tsx';
import { ListPagination } from '#src/shared-ui/list-table/ListPagination.tsx';
import { LoadFailure } from '#src/shared-ui/loading/LoadFailure.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { PAY_RUN_ADJUSTMENTS_PATH } from '#src/team/paths.ts';
import { __ } from '#src/team/texts.ts';
import { PayRunActivityFiltersProvider, usePayRunActivityFilters } from './payRunFilters.tsx';
import { type PayRunActivityItem, usePayRunActivity } from './payRuns.ts';
import { compensationTypeLabels, formatPayrunPeriod, labelOfCompensationType } from './payWords.ts';

/**
 * Lets the date filter and the sort menu work on the same filter state as the rest of the toolbar.
 * They call this hook themselves, so they have to be rendered inside the provider.
 */
const binding = { useFiltersContext: usePayRunActivityFilters };
const waiting = css({ display: 'grid', gap: '50' });
const lines = css({ display: 'grid', minWidth: '0' });
const atEnd = css({ display: 'grid', justifyItems: 'end' });

// On a phone the filters share a row with the icon for the sort order.
const THREE_ON_A_PHONE = {
  flex: '[1 1 96px]',
  minWidth: '0',
  tablet: { flex: 'none', width: 'auto', minWidth: '[180px]', maxWidth: '[280px]' },
} as const;

/**
 * Ties a row to its item rather than to its position, which changes with sorting and paging. Being
 * defined outside the component, it is the same function on every render.
 */
const getRowId = ({ id }: PayRunActivityItem) => id;

/**
 * The category is checked first, so an adjustment is named as such whether or not it has a pay
 * method. For the rest, a missing method means that no money was paid and the balance moved on:
 * category PAYMENT with paymentMethod null reads as carried over.
 */
function describe({ category, paymentMethod, employeeName: name }: PayRunActivityItem) {
  if (category === 'ADJUSTMENT') return __('Adjustment for %{name}', { name });
  return paymentMethod ? __('Payment to %{name}', { name }) : __('Carried over for %{name}', { name });
}

/**
 * One item can cover several kinds. WAGES and TIPS together give both labels, joined by the
 * localised comma.
 */
const describeKinds = ({ compensationTypes }: PayRunActivityItem) =>
  compensationTypes.map(labelOfCompensationType).join(comma());

/** Leaves out the name, which a phone shows separately. */
function describeKind({ category, paymentMethod }: PayRunActivityItem) {
  // Tests in the same order as describe. A new category has to be added to both, or phone and
  // desktop would name the same item differently.
  if (category === 'ADJUSTMENT') return __('Adjustment');
  return paymentMethod ? __('Payment') : __('Carried over');
}

/** Opens the person's pay for the period of the payment or correction. */
const openItem = ({
  employeeId,
  locationId,
  period,
  compensationTypes: [compensationType],
}: PayRunActivityItem) =>
  navigateTo(drawerUrl(PAY_RUN_ADJUSTMENTS_PATH, { employeeId, locationId, compensationType }), {
    queryParams: { 'payrun-period-id': period.startDate },
  });

/**
 * Brings together the formatters and sums that columnsWith needs, so that it can stay a plain
 * function without hooks and run inside useMemo. The two sums are raw amounts and are formatted
 * where they are used.
 */
interface Words {
  money: (amount: string) => string;
  /**
   * Date with time, for the wide table. The phone layout has less room and uses day instead.
   */
  moment: (at: string) => string;
  day: (at: string) => string;
  total: string;
  paid: string;
}

type Column = TableColumnDef<PayRunActivityItem>;

/**
 * Returns two columns for a phone and six for wider screens. The phone layout folds name, kind and
 * day into one cell and leaves out the period link, which is why the row itself has to open the
 * item.
 */
function columnsWith({ money, moment, day, total, paid }: Words, isMobile: boolean): Column[] {
  const paidColumn: Column = {
    id: 'paid',
    header: __('Paid'),
    size: 110,
    alignment: 'end',
    footer: money(paid),
    // A dash marks an item without a paid amount. A paid amount of zero is neither null nor
    // undefined, so it is still written as money and the two cases remain distinct.
    cell: ({ row: { original } }) =>
      original.paid === null || original.paid === undefined ? '–' : money(original.paid),
  };
  if (isMobile)
    return [
      {
        id: 'activity',
        header: __('Activity'),
        size: 190,
        footer: __('Total'),
        cell: ({ row: { original } }) => (
          <div className={lines}>
            <Text font="body-s-semibold" overflow="ellipsis">
              {original.employeeName}
            </Text>
            <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
              {`${describeKind(original)}${DotCharacter}${day(original.at)}`}
            </Text>
          </div>
        ),
      },
      {
        ...paidColumn,
        id: 'total',
        header: __('Total'),
        cell: ({ row: { original } }) => (
          <div className={atEnd}>
            <strong>{money(original.total)}</strong>
          </div>
        ),
      },
    ];
  return [
    {
      id: 'date',
      header: __('Date'),
      size: 150,
      footer: __('Total'),
      cell: ({ row }) => moment(row.original.at),
    },
    { id: 'activity', header: __('Activity'), size: 210, cell: ({ row }) => describe(row.original) },
    {
      id: 'referenceId',
      header: __('Reference'),
      size: 190,
      importance: 1,
      // The link and the row action both lead to openItem with the same item, so a change of
      // destination belongs there and not here.
      cell: ({ row: { original } }) => (
        <CellEventShield>
          <Link
            text={formatPayrunPeriod(original.period.startDate, original.period.endDate)}
            onAction={() => openItem(original)}
          />
        </CellEventShield>
      ),
    },
    {
      id: 'type',
      header: __('Type'),
      size: 150,
      importance: 2,
      cell: ({ row }) => describeKinds(row.original),
    },
    {
      id: 'total',
      header: __('Total'),
      size: 110,
      alignment: 'end',
      footer: money(total),
      cell: ({ row }) => money(row.original.total),
    },
    paidColumn,
  ];
}

function ActivityTable({ items, total, paid }: { items: PayRunActivityItem[]; total: string; paid: string }) {
  const isMobile = useIsMobile();
  const { money, day, dayCommaTime } = useBusinessFormats();
  // The columns are rebuilt when a formatter, a sum or the layout changes, not on every render.
  // Whatever else columnsWith comes to use must join the dependencies, or the table would keep
  // showing old values.
  const columns = useMemo(() => {
    // Created inside the memo on purpose: as a dependency, a function made during render would be
    // new each time and defeat the memo.
    const moment = (at: string) => dayCommaTime(at, 'auto');
    return columnsWith({ money, moment, day, total, paid }, isMobile);
  }, [money, day, dayCommaTime, total, paid, isMobile]);
  const table = useTableModel({ columns, data: items, getRowId });
  return (
    <Table
      aria-label={__('Activity')}
      table={table}
      rowHeight="l"
      stickyHeader
      stickyHeaderMode="js"
      onRowAction={({ original }) => openItem(original)}
    />
  );
}

/**
 * Builds one entry of the sort menu. The field, the direction and page 1 are set together, since a
 * page number means other rows once the order changes. TIMESTAMP with DESC gets the qaType
 * 'sort-TIMESTAMP-DESC'.
 */
const sorting = (label: string, sortBy: string, sortOrder: string) => ({
  label,
  qaType: `sort-${sortBy}-${sortOrder}`,
  values: { sortBy, sortOrder, page: 1 },
});

function Toolbar() {
  // Both selects below set page to 1 in the same call as their value. Someone on page 5 who
  // narrows the list to two pages would otherwise ask for a page that no longer exists.
  const { filterValues, setFilters } = usePayRunActivityFilters();
  return (
    <ListToolbar
      prefix={
        <>
          <FilterSelect
            label={__('Activity')}
            css={THREE_ON_A_PHONE}
            value={filterValues.category}
            onChange={({ target }) => setFilters({ category: target.value, page: 1 })}
          >
            <Select.Option value="">{__('All activity')}</Select.Option>
            <Select.Option value="PAYMENT">{__('Payments')}</Select.Option>
            <Select.Option value="ADJUSTMENT">{__('Adjustments')}</Select.Option>
          </FilterSelect>
          <FilterSelect
            label={__('Type')}
            css={THREE_ON_A_PHONE}
            value={filterValues.subcategory}
            onChange={({ target }) => setFilters({ subcategory: target.value, page: 1 })}
          >
            <Select.Option value="">{__('All types')}</Select.Option>
            {Object.entries(compensationTypeLabels()).map(([type, label]) => (
              <Select.Option key={type} value={type}>
                {label}
              </Select.Option>
            ))}
          </FilterSelect>
          <DateRangeFilter {...binding} />
        </>
      }
      suffix={
        <FilterSortDropdown
          {...binding}
          filters={[
            sorting(__('Date (newest first)'), 'TIMESTAMP', 'DESC'),
            sorting(__('Date (oldest first)'), 'TIMESTAMP', 'ASC'),
            sorting(__('Total (highest first)'), 'TOTAL', 'DESC'),
            sorting(__('Total (lowest first)'), 'TOTAL', 'ASC'),
          ]}
        />
      }
    />
  );
}

function ActivityList() {
  const { filterValues, setFilterValue, hasEffectiveFilters } = usePayRunActivityFilters();
  const { category, subcategory, sortBy, sortOrder, page } = filterValues;
  const { dateFrom, dateTo } = useDateRange(filterValues);
  // A filter that isn't set is an empty string in the filter state and is sent as null, meaning no
  // restriction. The dates come from useDateRange, not directly from the filter values.
  const { data, lastData, error, retry } = usePayRunActivity({
    category: category || null,
    subcategory: subcategory || null,
    startDate: dateFrom || null,
    endDate: dateTo || null,
    sortBy,
    sortOrder,
    page,
  });
  // While a new query has no data yet, the last result stays on screen, so changing a page or
  // filter doesn't flash the placeholders.
  const shown = data ?? lastData;
  // Comes before the check for missing rows, because a failed first load has no rows either and
  // would show placeholders forever. An error beside existing data is passed over and the rows
  // stay visible.
  if (error && !data) return <LoadFailure error={error} onRetry={retry} />;
  if (!shown)
    return (
      <div className={waiting} aria-busy>
        <Skeleton height={44} />
        {Array.from({ length: 12 }, (_row, index) => (
          <Skeleton key={index} height={56} />
        ))}
      </div>
    );
  // Tells a search without matches from a history that is still empty. The sort order isn't among
  // the names, since it can't be the reason for an empty list.
  if (!shown.items.length)
    return hasEffectiveFilters(['category', 'subcategory', 'dateShortcut', 'dateFrom']) ? (
      <EmptyState
        about="notFound"
        header={__('No results found')}
        description={__('Try adjusting your search criteria')}
      />
    ) : (
      <EmptyState
        about="money"
        header={__('No activity yet')}
        description={__('Adjustments and payments to your team will appear here.')}
      />
    );
  // The pager shows the requested page from the filters, not the page of the rows on screen, so it
  // moves at once even while the last result is still displayed.
  return (
    <>
      <ActivityTable items={shown.items} total={shown.total} paid={shown.paid} />
      {shown.numberOfPages > 1 && (
        <ListPagination
          currentPage={page}
          numberOfPages={shown.numberOfPages}
          onPageChange={(next) => setFilterValue('page', next)}
        />
      )}
    </>
  );
}

export const PayRunActivity = () => (
  <PayRunActivityFiltersProvider>
    <Toolbar />
    <ActivityList />
  </PayRunActivityFiltersProvider>
);
