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

/** What a column says about its look, beside what the table kit knows. */
interface ColumnLook extends Pick<ColumnRoom, 'importance'> {
  /** "custom" draws its own footer; "selection" holds the checkboxes. */
  type?: CellKind | 'custom' | 'selection';
  /** Money and dates stand at the end. */
  alignment?: 'start' | 'center' | 'end';
}

/** `size` is the least width in px. Columns share what is left over, unless pinned or as wide as their `maxSize`. */
export type TableColumnDef<Data extends RowData> = ColumnDef<Features, Data> & ColumnLook;
export type TableModel<Data extends RowData> = ReactTable<Features, Data> & {
  /** The `Table` says how wide it is; the columns that have no room leave the model. */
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

/** The state of a `Table`. Keep `columns` and `data` the same between drawings, or every row is drawn anew. */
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
    // Rows are only cut into pages for a caller who names a page.
    manualPagination: !(options.state?.pagination ?? options.initialState?.pagination),
    ...options,
    columns: useFirstOfEqual(fitting, areSameColumns),
  });
  return useMemo(() => ({ ...table, setRoom }), [table]);
}
