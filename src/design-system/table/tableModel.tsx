import {
  aggregationFn_count,
  aggregationFn_sum,
  type Cell,
  type Column,
  type ColumnDef,
  columnGroupingFeature,
  columnOrderingFeature,
  columnPinningFeature,
  columnSizingFeature,
  columnVisibilityFeature,
  createExpandedRowModel,
  createGroupedRowModel,
  createPaginatedRowModel,
  createSortedRowModel,
  type Header,
  type HeaderGroup,
  type ReactTable,
  type Row,
  rowAggregationFeature,
  type RowData,
  rowExpandingFeature,
  rowPaginationFeature,
  rowSelectionFeature,
  rowSortingFeature,
  sortFn_alphanumeric,
  sortFn_basic,
  sortFn_datetime,
  sortFn_text,
  tableFeatures,
  type TableOptions,
  useTable,
} from '@tanstack/react-table';
import { type ReactNode, useMemo, useState } from 'react';
import { useFirstOfEqual } from '#src/design-system/hooks/useFirstOfEqual.ts';
import { areSameColumns, type ColumnRoom, columnsThatFit } from './columnsThatFit.ts';
import { type CellKind, TableTextCell } from './TableTextCell.tsx';

const features = tableFeatures({
  columnGroupingFeature,
  columnOrderingFeature,
  columnPinningFeature,
  columnSizingFeature,
  columnVisibilityFeature,
  rowAggregationFeature,
  rowExpandingFeature,
  rowPaginationFeature,
  rowSelectionFeature,
  rowSortingFeature,
  groupedRowModel: createGroupedRowModel(),
  sortedRowModel: createSortedRowModel(),
  expandedRowModel: createExpandedRowModel(),
  paginatedRowModel: createPaginatedRowModel(),
  aggregationFns: { count: aggregationFn_count, sum: aggregationFn_sum },
  sortFns: {
    alphanumeric: sortFn_alphanumeric,
    basic: sortFn_basic,
    datetime: sortFn_datetime,
    text: sortFn_text,
  },
});

type Features = typeof features;

/** How a column looks, besides the options of the table kit. */
interface ColumnLook extends Pick<ColumnRoom, 'importance'> {
  /** "custom" renders its own footer; "selection" contains the checkboxes. */
  type?: CellKind | 'custom' | 'selection';
  /** Amounts and dates are aligned to the end. */
  alignment?: 'start' | 'center' | 'end';
}

/** `size` is the minimum width in px. Columns share the remaining width, unless pinned or at their `maxSize`. */
export type TableColumnDef<Data extends RowData> = ColumnDef<Features, Data> & ColumnLook;
export type TableModel<Data extends RowData> = ReactTable<Features, Data> & {
  /** The `Table` measures its width, and columns that don't fit leave the model. */
  setRoom: (width: number) => void;
};
export type ModelColumn<Data extends RowData> = Column<Features, Data>;
export type ModelRow<Data extends RowData> = Row<Features, Data>;
export type ModelCell<Data extends RowData> = Cell<Features, Data>;
export type ModelHeader<Data extends RowData> = Header<Features, Data>;
export type ModelHeaderGroup<Data extends RowData> = HeaderGroup<Features, Data>;

export const lookOfColumn = ({ columnDef }: { columnDef: object }) => columnDef as ColumnLook;

const defaultColumn = {
  cell: ({ getValue }: { getValue: () => unknown }) => <TableTextCell value={getValue() as ReactNode} />,
};

type TableModelOptions<Data extends RowData> = Omit<TableOptions<Features, Data>, 'features' | 'columns'> & {
  columns: TableColumnDef<Data>[];
};

/** The state of a `Table`. Keep `columns` and `data` the same between renders, or every row renders again. */
export function useTableModel<Data extends RowData>({
  columns,
  ...options
}: TableModelOptions<Data>): TableModel<Data> {
  const [room, setRoom] = useState(Infinity);
  const fitting = useMemo(() => columnsThatFit(columns, room), [columns, room]);
  const table = useTable<Features, Data>({
    features,
    defaultColumn,
    enableSortingRemoval: false,
    // Rows are split into pages only if the caller sets a page.
    manualPagination: !(options.state?.pagination ?? options.initialState?.pagination),
    ...options,
    columns: useFirstOfEqual(fitting, areSameColumns),
  });
  return useMemo(() => ({ ...table, setRoom }), [table]);
}
