/*
 * Lays out a table model as one native `<table>` and surrounds it with scroll buttons, overlays,
 * empty content and selection actions. The row model feeds both the rendered rows and a position
 * map, so header, body and footer rows are numbered in a single sequence for assistive technology.
 * The body leads horizontal scrolling, and header and footer take their offset from it. While a
 * column is dragged, its id goes from `ColumnReordering` into state here and reaches the cells
 * through `TableContext`. The measured width goes straight to the model through `table.setRoom`.
 */
import './table.css';
import type { RowData } from '@tanstack/react-table';
import { type ReactNode, type RefObject, useMemo, useRef, useState } from 'react';
import {
  getHtmlProps,
  type HtmlProps,
  type InlineStyle,
} from '#src/design-system/conventions/getHtmlProps.ts';
import { useDirection } from '#src/design-system/hooks/useDirection.ts';
import { CellEventShield } from './CellEventShield.tsx';
import { ColumnReordering } from './ColumnReordering.tsx';
import { getRowIndexMap } from './getRowIndexMap.ts';
import { SelectionActions, type SelectionSlots } from './SelectionActions.tsx';
import { HeaderSelectionCheckbox, SelectionCheckbox } from './selectionColumn.tsx';
import { SidewaysButtons, useSidewaysPlace } from './Sideways.tsx';
import { TableBody } from './TableBody.tsx';
import { ROW_HEIGHTS, TABLE_DEFAULTS, TableContext } from './TableContext.ts';
import { type FooterOptions, TableFooterRow } from './TableFooterRow.tsx';
import type { HeaderOptions } from './TableHeaderCell.tsx';
import { TableHeaderRow } from './TableHeaderRow.tsx';
import type { ModelRow, TableModel } from './tableModel.tsx';
import { LinkDotted, TableLoadingOverlay, TableOverlay } from './TableParts.tsx';
import { TableTextCell } from './TableTextCell.tsx';
import { useSyncedScrollLeft } from './useSyncedScrollLeft.ts';
import { WidthMeter } from './WidthMeter.tsx';

interface TableOptions<Data extends RowData> extends HeaderOptions<Data>, FooterOptions<Data> {
  /** The result of `useTableModel`. */
  table: TableModel<Data>;
  /** "plain" has no frame, for a table in a card. */
  variant?: 'fullWidth' | 'plain';
  /**
   * A key of `ROW_HEIGHTS`, not a number: "l" becomes 72, which goes to the CSS as `72px` and to
   * `TableBody` as a plain number for working out the rows in view.
   */
  rowHeight?: keyof typeof ROW_HEIGHTS;
  /** The rows stay visible, but dimmed. */
  loading?: boolean;
  /**
   * Appears when the model has no rows. During loading it is hidden with `visibility`, so it still
   * takes up its space and the layout doesn't jump.
   */
  emptyContent?: ReactNode;
  /**
   * While this is off, `stickyHeaderMode` has no effect: its class isn't added and the table
   * element stays the sideways scroller.
   */
  stickyHeader?: boolean;
  /** "css": the table has a height and scrolls itself. "js": the page scrolls; `--table-sticky-top` sets the stop. */
  stickyHeaderMode?: 'css' | 'js';
  /** The scrolling element around a long table; rows above its top edge aren't rendered. */
  scrollableParentRef?: RefObject<HTMLElement | null>;
  /** Rows have hover styles even without an action. */
  forceHasRowHoverState?: boolean;
  /**
   * Changes the component types around and inside the grid, so switching it on a mounted table
   * makes React mount the grid anew, and state and focus within it are lost.
   */
  enableColumnReordering?: boolean;
  /**
   * Runs on a click or Enter, unless `rowLink` returns an address for that row; then the address
   * is opened instead.
   */
  onRowAction?: (row: ModelRow<Data>) => unknown;
  /** The address to which the row leads, instead of an action. */
  rowLink?: (row: ModelRow<Data>) => string | undefined;
  /** Shown while rows are selected. */
  selectionActions?: SelectionSlots;
  /** Such as a `Table.Overlay`. */
  children?: ReactNode;
}

/** Renders a table model. Columns that don't fit are hidden by `importance`; long tables only render rows in view. */
export function Table<Data extends RowData>({
  table,
  variant = TABLE_DEFAULTS.variant,
  rowHeight = TABLE_DEFAULTS.rowHeight,
  loading = false,
  emptyContent,
  stickyHeader = false,
  stickyHeaderMode = 'css',
  scrollableParentRef,
  forceHasRowHoverState,
  enableColumnReordering,
  onRowAction,
  rowLink,
  selectionActions,
  sorting,
  onSort,
  defaultSortDirection,
  renderHeaderCellContent,
  renderHeaderAction,
  renderSortIndicator,
  renderFooterCellContent,
  'aria-label': label,
  children,
  ...rest
}: HtmlProps<'div', TableOptions<Data>>) {
  const gridRef = useRef<HTMLTableElement>(null);
  const headRef = useRef<HTMLTableSectionElement>(null);
  const bodyRef = useRef<HTMLTableSectionElement>(null);
  const footRef = useRef<HTMLTableSectionElement>(null);
  // The body is the source for both, so a new way of scrolling sideways has to move the body.
  // `footRef` stays null as long as no footer is rendered.
  useSyncedScrollLeft({ sourceRef: bodyRef, targetRef: headRef });
  useSyncedScrollLeft({ sourceRef: bodyRef, targetRef: footRef });
  // The browser scrolls a focused header into view; the rows follow.
  const followHead = () =>
    requestAnimationFrame(() => bodyRef.current?.scrollTo({ left: headRef.current?.scrollLeft }));

  // With a sticky "js" header the body scrolls sideways on its own, otherwise the table element
  // does. The buttons and the edge classes must watch the same element, so both use this ref.
  const scrollerRef = stickyHeader && stickyHeaderMode === 'js' ? bodyRef : gridRef;
  const sideways = useSidewaysPlace(scrollerRef);

  const { direction: dir } = useDirection({ elementRef: headRef });
  const [draggedColumnId, setDraggedColumnId] = useState<string>();
  // Memoised because a new object on each render would re-render all cells that read the context,
  // even those inside memoised rows.
  const context = useMemo(() => ({ dir, draggedColumnId }), [dir, draggedColumnId]);

  const { rows } = table.getRowModel();
  // Looked up by row id and rebuilt when the model returns another `rows` array.
  const positions = useMemo(() => getRowIndexMap(rows), [rows]);
  const headerGroups = table.getHeaderGroups();
  // Keeps a group if at least one of its real headers defines a footer, so no empty footer row is
  // drawn. Without rows `rows.length` is 0, which drops all groups, and the `<tfoot>` with them.
  const footerGroups = table
    .getFooterGroups()
    .filter(
      ({ headers }) =>
        rows.length && headers.some((header) => !header.isPlaceholder && header.column.columnDef.footer),
    );
  // Header rows come first in the numbering: with two header groups, a row whose map entry is 3
  // gets position 5. The row must belong to the current model, since the lookup has no fallback.
  const positionOf = (row: ModelRow<Data>) => headerGroups.length + positions.get(row.id)!;
  const lastRow = rows.at(-1);
  // The last row can be a collapsed group whose descendants aren't in `rows` but still count. At
  // position 12 with three rows inside, it gives 15, so the first footer row gets 16. With no
  // rows, just the header rows count.
  const rowsBeforeFooter = lastRow ? positionOf(lastRow) + lastRow.getLeafRows().length : headerGroups.length;

  const attributes = getHtmlProps(
    rest,
    'l-tab',
    `--variant-${variant}`,
    stickyHeader && `--sticky-${stickyHeaderMode}`,
    forceHasRowHoverState && '--has-row-hover',
    !sideways.isAtStart && '--has-more-before',
    !sideways.isAtEnd && '--has-more-after',
  );
  // Set on the table element so that header, body and footer inherit the same sizes. Draggable
  // header cells write further variables to this element's style directly; React leaves those
  // alone because it only updates the names listed here.
  const sizes: InlineStyle = {
    '--table-width': `${table.getTotalSize()}px`,
    '--table-pinned-width': `${table.getStartTotalSize()}px`,
    '--table-row-height': `${ROW_HEIGHTS[rowHeight]}px`,
  };
  const headerOptions = {
    sorting,
    onSort,
    defaultSortDirection,
    renderHeaderCellContent,
    renderHeaderAction,
    renderSortIndicator,
  };

  // Built apart from the frame because it is placed either inside `ColumnReordering` or directly
  // in the wrapper. `aria-rowcount` has to state the full total, since rows out of view are absent
  // from the DOM.
  const grid = (
    <table
      ref={gridRef}
      className="l-tab__table"
      style={sizes}
      aria-label={label}
      aria-busy={loading}
      aria-rowcount={rowsBeforeFooter + footerGroups.length}
    >
      <thead ref={headRef} className="l-tab__head" onFocusCapture={followHead}>
        {headerGroups.map((group, index) => (
          <TableHeaderRow
            key={group.id}
            headerGroup={group}
            aria-rowindex={index + 1}
            enableColumnReordering={enableColumnReordering}
            {...headerOptions}
          />
        ))}
      </thead>
      <TableBody
        table={table}
        positionOf={positionOf}
        bodyRef={bodyRef}
        enableColumnReordering={enableColumnReordering}
        onRowAction={onRowAction}
        rowLink={rowLink}
        rowHeight={ROW_HEIGHTS[rowHeight]}
        viewRef={scrollableParentRef}
      />
      {footerGroups.length > 0 && (
        <tfoot ref={footRef} className="l-tab__foot">
          {footerGroups.map((group, index) => (
            <TableFooterRow
              key={group.id}
              footerGroup={group}
              aria-rowindex={rowsBeforeFooter + index + 1}
              enableColumnReordering={enableColumnReordering}
              renderFooterCellContent={renderFooterCellContent}
            />
          ))}
        </tfoot>
      )}
    </table>
  );

  return (
    <TableContext value={context}>
      <div {...attributes}>
        <WidthMeter onChange={table.setRoom} />
        <SidewaysButtons scrollerRef={scrollerRef} {...sideways} />
        {enableColumnReordering ? (
          <ColumnReordering table={table} onDraggedChange={setDraggedColumnId}>
            {grid}
          </ColumnReordering>
        ) : (
          grid
        )}
        {!rows.length && (
          <div className="l-tab__empty" style={{ visibility: loading ? 'hidden' : undefined }}>
            {emptyContent}
          </div>
        )}
        {loading && <TableLoadingOverlay />}
        {children}
        {selectionActions && <SelectionActions table={table} qaType={rest.qaType} {...selectionActions} />}
      </div>
    </TableContext>
  );
}
// The parts are properties of the function, so a caller reaches them through the `Table` import
// alone.
Table.displayName = 'Quorvel.DesignSystem.Table';
Table.TextCell = TableTextCell;
Table.LinkDotted = LinkDotted;
Table.Overlay = TableOverlay;
Table.CellEventShield = CellEventShield;
Table.SelectionCheckbox = SelectionCheckbox;
Table.HeaderSelectionCheckbox = HeaderSelectionCheckbox;
