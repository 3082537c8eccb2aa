/*
 * Renders stock orders as a table on wide screens and as list items on mobile, both linking to the
 * order's drawer. Small components such as `Created` and `Total` format single values and are
 * shared by the two layouts or used as table cells. They are components and not plain functions
 * because they call hooks, which a cell callback must not do by itself.
 */
import { useMemo } from 'react';
import { getStockOrderTypeLabel } from '#src/catalog/inventory/inventoryStatuses.ts';
import { useInventoryDates } from '#src/catalog/inventory/useInventoryDates.ts';
import type { InventoryOrder } from '#src/catalog/shared/InventoryProduct.ts';
import { stockOrderDrawerUrl } from '#src/catalog/paths.ts';
import { __, p__ } from '#src/catalog/texts.ts';
import { usePriceFormatter } from '#src/design-system/conventions/PriceFormatterContext.ts';
import { Flex } from '#src/design-system/layout/Flex.tsx';
import { ListItem } from '#src/design-system/list/ListItem.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { StockOrderStatusTag, useSourceName } from './stockOrderParts.tsx';

interface OrderProps {
  order: InventoryOrder;
}

/**
 * Ties a table row to its order and not to its position, so a reload that shifts the orders
 * doesn't mix up rows.
 */
const getRowId = ({ id }: InventoryOrder) => id;

const SecondLine = ({ children }: { children: string }) => (
  <Text font="body-xs-regular" color="neutralFaded" overflow="ellipsis">
    {children}
  </Text>
);

/**
 * Sits under the order number in both layouts.
 */
const Created = ({ order }: OrderProps) => (
  <SecondLine>{__('Created on %{date}', { date: useInventoryDates().day(order.createdAt) })}</SecondLine>
);
/**
 * Names the supplier or the sending location, with the order type beneath it to tell which of them
 * it is.
 */
const Source = ({ order }: OrderProps) => (
  <div>
    <Text overflow="ellipsis">{useSourceName(order)}</Text>
    <SecondLine>{getStockOrderTypeLabel(order.type)}</SecondLine>
  </div>
);
const Total = ({ order }: OrderProps) => usePriceFormatter().formatPrice({ price: order.totalPrice });

/**
 * The expected date is optional. A dash marks its absence, so that the cell doesn't look as if it
 * were still loading.
 */
function Expected({ order: { expectedDate } }: OrderProps) {
  const { day } = useInventoryDates();
  return expectedDate ? day(expectedDate) : '–';
}

/**
 * A function, so the headers are translated when a table is built and not once when the module
 * loads.
 */
const allColumns = (): TableColumnDef<InventoryOrder>[] => [
  {
    id: 'number',
    header: __('Order No.'),
    size: 190,
    cell: ({ row }) => (
      <div>
        <Text font="body-s-semibold">{row.original.referenceNumber}</Text>
        <Created order={row.original} />
      </div>
    ),
  },
  {
    id: 'source',
    header: p__('stock order', 'From'),
    size: 200,
    importance: 3,
    cell: ({ row }) => <Source order={row.original} />,
  },
  {
    id: 'location',
    header: __('Deliver to'),
    size: 140,
    importance: 1,
    cell: ({ row }) => <Text overflow="ellipsis">{row.original.location.name}</Text>,
  },
  {
    id: 'status',
    header: __('Status'),
    size: 120,
    cell: ({ row }) => <StockOrderStatusTag status={row.original.status} />,
  },
  {
    id: 'expected',
    header: __('Expected by'),
    size: 130,
    importance: 2,
    alignment: 'end',
    cell: ({ row }) => <Expected order={row.original} />,
  },
  {
    id: 'total',
    header: __('Total cost'),
    size: 120,
    alignment: 'end',
    cell: ({ row }) => <Total order={row.original} />,
  },
];

interface RowsProps {
  hasLocations: boolean;
}

/**
 * The table for wide screens. `location` in `rowLink` is the browser's current address, not the
 * order's location, so the drawer opens over the list as it is now filtered.
 */
export function StockOrderTable({
  orders,
  hasLocations,
  isLoading,
}: RowsProps & { orders: InventoryOrder[]; isLoading: boolean }) {
  // Keeps the same array between renders until `hasLocations` changes, so the table model doesn't
  // get new columns each time. The filter goes by column id, so renaming `location` above would
  // bring the column back for shops with one location.
  const columns = useMemo(
    () => allColumns().filter(({ id }) => hasLocations || id !== 'location'),
    [hasLocations],
  );
  const table = useTableModel({ columns, data: orders, getRowId });
  return (
    <Table
      aria-label={__('Stock orders')}
      table={table}
      loading={isLoading}
      rowLink={({ id }) => stockOrderDrawerUrl(location, id)}
    />
  );
}

/**
 * The mobile counterpart of a table row. It leaves out the source and the expected date, and shows
 * the delivery location as an extra line under the same condition as the table column.
 */
export const StockOrderMobileRow = ({ order, hasLocations }: RowsProps & OrderProps) => (
  <ListItem variant="lower" qaType="stock-order-row" linkTo={stockOrderDrawerUrl(location, order.id)}>
    <ListItem.Content>
      <Flex alignItems="center" justifyContent="space-between" gap="150">
        <div>
          <Text font="body-s-semibold">{order.referenceNumber}</Text>
          <Created order={order} />
          {hasLocations && <SecondLine>{order.location.name}</SecondLine>}
        </div>
        <Flex direction="vertical" alignItems="flex-end" gap="50">
          <Text font="body-s-semibold">
            <Total order={order} />
          </Text>
          <StockOrderStatusTag status={order.status} />
        </Flex>
      </Flex>
    </ListItem.Content>
  </ListItem>
);
