/*
 * Draws the draft sales as a table with fewer columns on mobile. It does no sorting of its own:
 * choosing a column writes the sort key and direction to the shared filters, and the rows are
 * shown in the order in which they are passed in. The sort marker is read back from the same
 * filters, and a row links to the drawer of its order.
 */
import { type ReactNode, useMemo } from 'react';
import { formatHashHex } from '#src/checkout/order/formatHashHex.ts';
import { OrderStatusTag } from '#src/checkout/order/OrderStatusBadge.tsx';
import { orderDrawerUrl } from '#src/checkout/paths.ts';
import { __ } from '#src/checkout/texts.ts';
import { useBusinessFormats } from '#src/core/dates/useBusinessFormats.ts';
import { css } from '#src/design-system/foundations/css.ts';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { useOrderListFilters } from './orderListFilters.tsx';
import type { OrderRow } from './OrderRow.ts';

const twoLines = css({ display: 'flex', flexDirection: 'column', minWidth: '0' });
const atEnd = css({ display: 'flex', flexDirection: 'column', alignItems: 'flex-end' });
const AT_END = { alignment: 'end' } as const;
/**
 * Serves as the row key and also as the accessor of the columns. The cells draw from the whole
 * order, so the accessor's value is not what they show.
 */
const getRowId = ({ id }: OrderRow) => id;

/**
 * A customer without a full name is shown as "Client", an order without a customer as "Walk-In".
 */
const Sold = ({ customer, itemNames }: OrderRow) => (
  <div className={twoLines}>
    <Text font="body-s-semibold" overflow="ellipsis">
      {customer ? customer.fullName || __('Client') : __('Walk-In')}
    </Text>
    <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
      {itemNames}
    </Text>
  </div>
);

/**
 * The ids given to the columns must be keys of SORT_FIELDS in orderFilters.ts; with an unknown id
 * the request would carry a null sort field. Columns aligned to the end, which hold dates and
 * amounts, sort in descending order first.
 */
function columnsWith({ day, money }: ReturnType<typeof useBusinessFormats>, isMobile: boolean) {
  /** The column's id is also its sort key. */
  const column = (
    id: string,
    header: string,
    size: number,
    draw: (row: OrderRow) => ReactNode,
    look?: Pick<TableColumnDef<OrderRow>, 'alignment' | 'importance'>,
  ): TableColumnDef<OrderRow> => ({
    id,
    header,
    size,
    ...look,
    accessorFn: getRowId,
    sortDescFirst: look?.alignment === 'end',
    cell: ({ row }) => draw(row.original),
  });
  // The narrow table has no status column, so the tag goes below the total, and UNPAID is left
  // untagged.
  const totalAndStatus = ({ totalAmount, status }: OrderRow) => (
    <div className={atEnd}>
      {money(totalAmount)}
      {status !== 'UNPAID' && <OrderStatusTag status={status} size="s" />}
    </div>
  );
  if (isMobile)
    return [
      column('client', __('Client'), 200, Sold),
      column('totalAmount', __('Total'), 110, totalAndStatus, AT_END),
    ];
  // The bdi element keeps the "#" in its place within right-to-left text. Tips are converted to a
  // number before the test, because a string such as "0.00" is truthy and would be drawn as money
  // instead of a dash.
  return [
    column('orderReference', __('Number'), 110, ({ id }) => <bdi>{formatHashHex(id)}</bdi>, {
      importance: 2,
    }),
    column('client', __('Client'), 300, Sold),
    column('status', __('Status'), 120, ({ status }) => <OrderStatusTag status={status} />, {
      importance: 3,
    }),
    column('orderDate', __('Date'), 130, ({ openedAt }) => day(openedAt), AT_END),
    column('tips', __('Tips'), 115, ({ tips }) => (Number(tips) ? money(tips) : '–'), {
      ...AT_END,
      importance: 1,
    }),
    column('totalAmount', __('Total'), 110, ({ totalAmount }) => money(totalAmount), AT_END),
  ];
}

export function OrderTable({ orders, isLoading }: { orders: OrderRow[]; isLoading: boolean }) {
  const isMobile = useIsMobile();
  const formats = useBusinessFormats();
  const { filterValues, setFilters } = useOrderListFilters();
  const columns = useMemo(() => columnsWith(formats, isMobile), [formats, isMobile]);
  // The rows may be just the first pages of the list, so sorting them locally would give a wrong
  // order.
  const table = useTableModel({ columns, data: orders, getRowId, manualSorting: true });
  return (
    <Table
      aria-label={__('Draft sales')}
      table={table}
      stickyHeader
      stickyHeaderMode="js"
      loading={isLoading}
      css={isLoading && !orders.length ? { minHeight: '[320px]' } : undefined}
      sorting={[{ id: filterValues.sortBy, desc: filterValues.sortOrder === 'desc' }]}
      onSort={(sortBy, sortOrder) => setFilters({ sortBy, sortOrder })}
      rowLink={({ id }) => orderDrawerUrl(id)}
    />
  );
}
