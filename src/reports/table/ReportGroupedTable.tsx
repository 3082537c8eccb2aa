/*
 * Shows a report's rows and totals as a table whose columns can be chosen, sorted, moved and
 * filtered. The chosen ids decide which columns appear and in which order, while values are still
 * read by their position in the data's own columns. Those definitions go to useTableModel, and
 * Table draws the result. Sorting, order and filters are only reported to the caller through
 * callbacks, and the new state comes back as props.
 */
import { type RefObject, useMemo } from 'react';
import { FiltersIcon } from '#src/design-icons/FiltersIcon.tsx';
import { EmptyState } from '#src/design-system/empty-state/EmptyState.tsx';
import { Table } from '#src/design-system/table/Table.tsx';
import { type TableColumnDef, useTableModel } from '#src/design-system/table/tableModel.tsx';
import { __ } from '#src/reports/texts.ts';
import { InterlinkValue } from '#src/reports/widgets/InterlinkValue.tsx';
import type {
  ReportColumn,
  ReportColumnType,
  ReportPeriod,
  ReportFigures,
  ReportTableData,
  ReportTableRow,
} from '#src/reports/wire.ts';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';
import { COLUMN_ALIGNMENT_BY_TYPE, mainColumnId } from './columnTypes.ts';
import { ReportFigure } from './ReportFigure.tsx';
import { useReportFormats } from './useReportFormats.ts';

/**
 * The caller's advice becomes the description, so an empty table can say what to do in that
 * particular report.
 */
const ReportNoResults = ({ advice }: { advice?: string }) => (
  <EmptyState
    about="notFound"
    // The table already has a frame.
    isWhole
    header={__('No results found')}
    description={advice}
  />
);

/**
 * The optional callbacks switch features on: without onSort nothing can be sorted, without onOrder
 * columns stay put, and without canFilterColumn no header gets a filter button.
 */
interface ReportGroupedTableProps {
  data: ReportTableData;
  /** The days that the figures are of. */
  period: ReportPeriod | null;
  /** The columns behind the first, in their order. */
  columns: readonly Pick<ReportColumn, 'id'>[];
  /** What to do about an empty table. */
  advice?: string;
  isLoading?: boolean;
  /**
   * The current sorting, held by the caller. Left out, no column is marked as sorted.
   */
  sorting?: { id: string; desc: boolean };
  onSort?: (columnId: string, direction: 'asc' | 'desc') => unknown;
  /** Makes the columns movable. */
  onOrder?: (columnIds: string[]) => unknown;
  /** Lets people add a rule from a column's header. */
  canFilterColumn?: (columnId: string) => boolean;
  onFilter?: (columnId: string) => void;
  scrollableParentRef?: RefObject<HTMLElement | null>;
}

/**
 * Widths for types that need more or less room than a usual figure. The first column ignores them,
 * because its width depends on the screen and on the number of other columns.
 */
const SIZES: Partial<Record<ReportColumnType, number>> = {
  TEXT: 150,
  DATE: 195,
  // The total can be "1,124 hrs, 45 mins".
  TIME_HOURS: 165,
  TIME_MINUTES: 165,
};

/** A phone has room for only one figure beside the names, so the main one comes first. */
function mainFirst(columns: readonly ReportColumn[]) {
  // The columns passed in are already the chosen ones, so a hidden column is never brought back as
  // the main one.
  const main = columns.find(({ id }) => id === mainColumnId(columns));
  // Moves the main column to the front and keeps the order of the rest: with B as the main one, A,
  // B, C becomes B, A, C. Without a main column the order stays as it is.
  return main ? [main, ...columns.filter((column) => column !== main)] : columns;
}

/**
 * Gives undefined if the row has no comparison at all, which hides the second line. If it has one,
 * a gap in either list becomes null, so the line stays and shows what there is.
 */
const besideOf = ({ compared, changes }: ReportFigures, index: number) =>
  compared && { value: compared[index] ?? null, change: changes?.[index] ?? null };

/** The rows of a report with its totals. The first column names them and stays in view. */
export function ReportGroupedTable({
  advice,
  data,
  period,
  columns: chosen,
  isLoading,
  sorting,
  onSort,
  onOrder,
  canFilterColumn,
  onFilter,
  scrollableParentRef,
}: ReportGroupedTableProps) {
  const isMobile = useIsMobile();
  const format = useReportFormats(period);
  const { rows, totals, title } = data;

  const columns = useMemo(() => {
    // The first column is always shown and is kept out of "others", so a chosen id can't show it
    // twice. The report must have at least one column, as the pinning below relies on it too.
    const [first, ...others] = data.columns;
    // Names of records are just numbers, and figures with a comparison need the room.
    const isShort = isMobile || others.some(({ type }) => type === 'DATE');
    // A wide screen with several figures and no comparison gives the names 250; a comparison takes
    // that down to 200. With at most one figure, 150 is added, or 84 on a phone: 250 + 150 = 400
    // and 136 + 84 = 220.
    const usualSize = isShort ? 136 : totals.compared ? 200 : 250;
    // Beside a single figure there is room for long names.
    const nameSize = others.length > 1 ? usualSize : usualSize + (isMobile ? 84 : 150);
    const figureSize = totals.compared ? 150 : 130;
    // Follows the chosen order, not that of the data. An id that the report doesn't have gives an
    // empty list, which flatMap drops, so a stale choice leaves no hole.
    const inOrder = chosen.flatMap(({ id }) => others.find((column) => column.id === id) ?? []);
    const shown = isMobile ? mainFirst(inOrder) : inOrder;
    return [first!, ...shown].map((column): TableColumnDef<ReportTableRow> => {
      const { id, type } = column;
      // The position in the data, not on the screen, since "values", "compared" and "changes" all
      // follow data.columns. If the third column is moved to the front, its index is still 2. The
      // lookup is by identity, so the steps above must pass the column objects on without copying
      // them.
      const index = data.columns.indexOf(column);
      const isName = column === first;
      return {
        id,
        header: column.title,
        size: isName ? nameSize : (SIZES[type] ?? figureSize),
        alignment: COLUMN_ALIGNMENT_BY_TYPE[type],
        accessorFn: ({ values }) => values[index],
        cell({ row: { original: row } }) {
          // A name that leads somewhere is drawn as a link; other names are plain text and never
          // get a comparison.
          if (isName && row.interlink)
            return <InterlinkValue value={row} formattedValue={format(row.values[index]!, type)} />;
          return (
            <ReportFigure
              value={row.values[index]!}
              type={type}
              format={format}
              beside={isName ? undefined : besideOf(row, index)}
            />
          );
        },
        footer: () =>
          isName ? (
            __('Total')
          ) : (
            <ReportFigure
              isTotal
              value={totals.values[index]!}
              type={type}
              format={format}
              beside={besideOf(totals, index)}
            />
          ),
      };
    });
  }, [data.columns, totals, chosen, format, isMobile]);

  // The rows arrive in their final order: with manual sorting the table model leaves them alone,
  // and a click on a header only calls onSort.
  const table = useTableModel<ReportTableRow>({
    columns,
    data: rows as ReportTableRow[],
    // The record's own id keeps a row's identity when sorting changes its position.
    getRowId: ({ id }) => id,
    initialState: { columnPinning: { start: [columns[0]!.id!], end: [] } },
    manualSorting: true,
    enableSorting: Boolean(onSort),
    // The table may hand over the new order itself or a function that makes it from the old one.
    // The function gets an empty list, as the order isn't kept here, and onOrder gets plain ids in
    // both cases.
    onColumnOrderChange: (order) => onOrder?.(typeof order === 'function' ? order([]) : order),
  });

  return (
    <Table
      aria-label={title}
      table={table}
      rowHeight="s"
      stickyHeader
      stickyHeaderMode="js"
      forceHasRowHoverState
      loading={isLoading}
      enableColumnReordering={Boolean(onOrder) && !isMobile}
      sorting={sorting ? [sorting] : []}
      onSort={onSort}
      renderHeaderAction={({ column: { id, columnDef } }) =>
        canFilterColumn?.(id) && (
          <button
            type="button"
            aria-label={__('Filter by %{name}', { name: String(columnDef.header) })}
            onClick={() => onFilter?.(id)}
          >
            <FiltersIcon size="s" />
          </button>
        )
      }
      emptyContent={<ReportNoResults advice={advice} />}
      scrollableParentRef={scrollableParentRef}
    />
  );
}
