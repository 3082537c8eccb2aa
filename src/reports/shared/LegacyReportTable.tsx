// The older table: plain cells, a totals row and a menu for each row. On a phone a row is two cells.
import { type ReactNode, useState } from 'react';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { css, cx } from '#src/design-system/foundations/css.ts';
import { columnsThatFit } from '#src/design-system/table/columnsThatFit.ts';
import { WidthMeter } from '#src/design-system/table/WidthMeter.tsx';
import { Text } from '#src/design-system/text/Text.tsx';
import { VisuallyHidden } from '#src/design-system/text/VisuallyHidden.tsx';
import { CUT_LINE } from '#src/design-system/text/cutLine.ts';
import { __ } from '#src/reports/texts.ts';
import type { MenuAction } from '#src/shared-ui/actions-menu/ActionListDropdown.tsx';
import { RowActionsMenu } from '#src/shared-ui/actions-menu/RowActionsMenu.tsx';
import { HorizontalScrollTable } from '#src/shared-ui/list-table/HorizontalScrollTable.tsx';
import { ListTable } from '#src/shared-ui/list-table/ListTable.tsx';
import { TableCell as ReportTableCell } from '#src/shared-ui/list-table/TableCell.tsx';
import {
  type ColumnAlign,
  SORT_ORDER_TOGGLE,
  type SortOrder,
} from '#src/shared-ui/list-table/tableConstants.ts';
import { TableHeaderCell as ReportTableHeaderCell } from '#src/shared-ui/list-table/TableHeaderCell.tsx';
import { TableRow } from '#src/shared-ui/list-table/TableRow.tsx';
import { useIsMobile } from '#src/shared-ui/viewport/useIsMobile.ts';

export interface TableColumn<Row> {
  /**
   * Serves as the React key of cells and headers and as the `sortBy` that `onSort` receives, so it
   * must be unique among the columns.
   */
  key: string;
  label: string;
  /**
   * Aligning to the right also marks figures: they stay on one line uncut, and the first press on
   * their header sorts descending.
   */
  align?: ColumnAlign;
  /** The minimum width in pixels. */
  size: number;
  /** Shares the room that is left with the other growing columns. */
  grows?: boolean;
  /** The column's place on a phone. Columns without one are left out there, and are hidden first when room is short. */
  onPhone?: 'title' | 'detail' | 'amount' | 'status';
  draw: (row: Row) => ReactNode;
  /**
   * A finished node for the totals row. The first column's total isn't shown, because the word
   * "Total" stands in that cell.
   */
  total?: ReactNode;
}

interface Sorting {
  sortBy: string;
  sortOrder: SortOrder;
}

interface LegacyReportTableProps<Row> {
  label: string;
  columns: readonly TableColumn<Row>[];
  /** Undefined before the first answer. */
  rows: readonly Row[] | undefined;
  /**
   * Must give a different key for each row, since React tells the rows apart by it.
   */
  keyOf: (row: Row) => string;
  /** Dims the rows while new ones are loading. */
  isLoading?: boolean;
  /** Keeps the first column in view. */
  pinColumns?: boolean;
  /**
   * The owner keeps the sorting. The table only marks the sorted header and reports presses; it
   * draws the rows in the order they arrive.
   */
  sorting?: Sorting;
  onSort?: (sorting: Sorting) => void;
  /** Pressing the row does the first of these. */
  actions: (row: Row) => readonly MenuAction[];
}

const pale = css({ opacity: '[0.6]' });
const bold = css({ fontWeight: 600, '& > td': { fontWeight: 600 } });
/**
 * The padding and the equal negative margin cancel out, so the box grows around the text while the
 * text stays in place.
 */
const oneLine = css({
  ...CUT_LINE,
  padding: '25',
  margin: '-25',
});
// The columns keep their calculated widths, whatever they contain.
const reckoned = css({ tableLayout: 'fixed' });
/**
 * Unlike `oneLine` this doesn't cut: a shortened figure could be read as a different one.
 */
const figure = css({ whiteSpace: 'nowrap' });
// Only a row's first link is violet: a table full of them would point nowhere.
const inked = css({ '& a': { color: 'inherit', fontWeight: 'inherit' } });
// Small text may contain links, which then need enough height for a finger.
const pressable = css({ paddingBlock: '50', marginBlockEnd: '-50', '& a': { paddingBlock: '50' } });
/**
 * The zero minimum lets the column become narrower than its content. Without it a long title would
 * widen the cell instead of ending in an ellipsis.
 */
const lines = css({ display: 'grid', gridTemplateColumns: 'minmax(0, 1fr)', gap: '25', paddingBlock: '100' });
const endLines = css({ display: 'grid', justifyItems: 'end', gap: '25', whiteSpace: 'nowrap' });
/**
 * Used twice: as the width of the menu's cell and as the part of the room that the other columns
 * can't have. Both must stay equal, or the columns are fitted to the wrong width.
 */
const ACTIONS_WIDTH = 48;
const narrow = css({ position: 'relative', width: `[${ACTIONS_WIDTH}px]`, '&&&': { paddingInline: '50' } });
/**
 * On a phone the first cell takes the free width, while the zero maximum keeps its content from
 * widening the table. The repeated `&` outranks the cell's own padding.
 */
const fills = css({ width: 'fullWidth', maxWidth: '[0px]', '&&&': { paddingInlineEnd: '0' } });

export const ReportTotalsRow = ({
  cellNodes,
  sticky,
}: {
  /**
   * One node for each cell after the label, including an empty one for the menu's column. Position
   * is the only identity they have, so the index serves as key.
   */
  cellNodes: readonly ReactNode[];
  sticky?: boolean;
}) => (
  <TableRow gray rowIndex={-1} highlightable={false} className={bold} qaType="totals-row">
    <ReportTableCell sticky={sticky}>{__('Total')}</ReportTableCell>
    {cellNodes.map((node, index) => (
      <ReportTableCell key={index} align="right">
        {node}
      </ReportTableCell>
    ))}
  </TableRow>
);

/**
 * Ranks a column for `columnsThatFit`. A column without a place on a phone gets 1, the status 2
 * and a detail 3; title and amount get no rank at all.
 */
function importanceOf<Row>({ onPhone }: TableColumn<Row>) {
  if (onPhone === 'title' || onPhone === 'amount') return undefined;
  return { detail: 3, status: 2, none: 1 }[onPhone ?? 'none'];
}

/** Reduces a table to two columns with the most important values. */
function forPhone<Row>(columns: readonly TableColumn<Row>[]): TableColumn<Row>[] {
  const at = (place: TableColumn<Row>['onPhone']) => columns.filter(({ onPhone }) => onPhone === place);
  // Takes the first column of each place and ignores further ones. A title and an amount are
  // required, because both are drawn without a check; a status may be missing. Details are
  // different: all of them are listed, in column order.
  const [[title], [amount], [status]] = [at('title'), at('amount'), at('status')];
  const first = (row: Row) => (
    <div className={lines}>
      <Text as="div" font="body-s-semibold" overflow="ellipsis">
        {title!.draw(row)}
      </Text>
      {at('detail').map(({ key, draw }) => (
        <Text
          key={key}
          as="div"
          font="body-xs-regular"
          color="neutralFaded"
          overflow="ellipsis"
          className={cx(inked, pressable)}
        >
          {draw(row)}
        </Text>
      ))}
    </div>
  );
  const last = (row: Row) => (
    <div className={endLines}>
      {amount!.draw(row)}
      <Text as="div" font="body-xs-regular" color="neutralFaded">
        {status?.draw(row)}
      </Text>
    </div>
  );
  // The copies keep the key, label, alignment and total of their columns, so sorting and the
  // totals row work on a phone too. Only the drawing is replaced.
  return [
    { ...title!, draw: first },
    { ...amount!, draw: last },
  ];
}

export function LegacyReportTable<Row>(props: LegacyReportTableProps<Row>) {
  const { label, rows, keyOf, isLoading, sorting, onSort, actions } = props;
  const isMobile = useIsMobile();
  // Until `WidthMeter` reports a width the room is unlimited, as Infinity less 48 is still
  // Infinity. Afterwards a width of 1000, for example, leaves 952 for the columns.
  const [room, setRoom] = useState(Infinity);
  const ranked = props.columns.map((column) => ({ ...column, importance: importanceOf(column) }));
  // Everything below uses this reduced list, not `props.columns`, so that header, totals, rows and
  // placeholders have the same cells.
  const columns = isMobile ? forPhone(props.columns) : columnsThatFit(ranked, room - ACTIONS_WIDTH);
  const isPinned = (index: number) => props.pinColumns && !isMobile && index === 0;
  // A press on the sorted column switches its order through `SORT_ORDER_TOGGLE`. Any other column
  // starts afresh: descending if it is aligned to the right, otherwise ascending.
  const sort = ({ key, align }: TableColumn<Row>) =>
    onSort?.({
      sortBy: key,
      sortOrder:
        sorting?.sortBy === key ? SORT_ORDER_TOGGLE[sorting.sortOrder] : align === 'right' ? 'desc' : 'asc',
    });

  // With the fixed layout, growing columns get no width and so divide what the others leave. On a
  // phone no width is set, and the `fills` class does that work.
  const head = columns.map((column, index) => (
    <ReportTableHeaderCell
      key={column.key}
      label={column.label}
      width={isMobile || column.grows ? undefined : column.size}
      align={column.align}
      sticky={isPinned(index)}
      sortOrder={sorting?.sortBy === column.key ? sorting.sortOrder : null}
      onAction={onSort && (() => sort(column))}
    />
  ));
  // Called without a row it draws placeholders in the same cells, so the columns don't shift when
  // the rows arrive. `draw` is therefore never called before there is a row.
  const cellsOf = (row?: Row) =>
    columns.map(({ key, align, draw }, index) => (
      <ReportTableCell
        key={key}
        namesRow={index === 0}
        align={align}
        sticky={isPinned(index)}
        className={cx(isMobile && !index && fills)}
      >
        {row === undefined ? (
          <Skeleton height={16} />
        ) : isMobile ? (
          draw(row)
        ) : (
          <div className={cx(align === 'right' ? figure : oneLine, index > 0 && inked)}>{draw(row)}</div>
        )}
      </ReportTableCell>
    ));

  // Undefined rows give eight placeholder rows, but an empty list gives none, since `??` only
  // replaces a missing value. The totals row needs loaded rows and a total in at least one visible
  // column. With three columns its cells are "Total", the second total, the third total and a
  // blank above the menus.
  return (
    <HorizontalScrollTable qaType="report-table" header={<WidthMeter onChange={setRoom} />}>
      <ListTable className={cx(!isMobile && reckoned)} aria-label={label} aria-busy={isLoading}>
        <thead>
          <TableRow highlightable={false}>
            {head}
            <ReportTableHeaderCell className={narrow}>
              <VisuallyHidden>{__('Actions')}</VisuallyHidden>
            </ReportTableHeaderCell>
          </TableRow>
        </thead>
        <tbody className={cx(isLoading && rows && pale)}>
          {rows && columns.some(({ total }) => total) && (
            <ReportTotalsRow
              sticky={isPinned(0)}
              cellNodes={[...columns.slice(1).map(({ total }) => total), null]}
            />
          )}
          {rows?.map((row) => {
            // Asked once for each row, so that the press and the menu share the same list. If it
            // is empty, pressing the row does nothing.
            const offered = actions(row);
            return (
              // For the keyboard, the row's link and menu do the same.
              <TableRow key={keyOf(row)} tabIndex={-1} qaType="report-row" onClick={offered[0]?.onAction}>
                {cellsOf(row)}
                <ReportTableCell align="center" className={narrow}>
                  <RowActionsMenu actions={offered} />
                </ReportTableCell>
              </TableRow>
            );
          }) ??
            Array.from({ length: 8 }, (_, index) => (
              <TableRow key={index} highlightable={false} aria-hidden>
                {cellsOf()}
                <ReportTableCell className={narrow} />
              </TableRow>
            ))}
        </tbody>
      </ListTable>
    </HorizontalScrollTable>
  );
}
