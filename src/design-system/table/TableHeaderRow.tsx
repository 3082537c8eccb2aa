/*
 * Renders one header row and decides for each header whether it can be dragged. A draggable header
 * is a normal header cell with the sortable's listeners and ref on it and a handle button as its
 * child. During a drag it writes its shift to the style of the surrounding table, where cells of
 * the same column can pick it up without rendering again.
 */
import { useSortable } from '@dnd-kit/sortable';
import type { RowData } from '@tanstack/react-table';
import { useLayoutEffect } from 'react';
import { DragIcon } from '#src/design-icons/DragIcon.tsx';
import { getDomProps, getHtmlProps, type HtmlProps } from '#src/design-system/conventions/getHtmlProps.ts';
import { cx } from '#src/design-system/foundations/css.ts';
import { __ } from '#src/design-system/texts.ts';
import { dragStyle, dragVariables } from './cellStyles.ts';
import { columnName } from './ColumnReordering.tsx';
import { type HeaderCellProps, type HeaderOptions, TableHeaderCell } from './TableHeaderCell.tsx';
import { lookOfColumn, type ModelHeader, type ModelHeaderGroup } from './tableModel.tsx';

/** A pointer can drag it anywhere; the keyboard needs its handle, because Enter and Space on the title sort. */
function DraggableHeaderCell<Data extends RowData>({ className, ...rest }: HeaderCellProps<Data>) {
  const { column } = rest.header;
  // `animateLayoutChanges` returns false, which turns off the sortable's own animation to the new
  // place after the order has changed.
  const {
    attributes,
    listeners,
    node,
    setNodeRef,
    setActivatorNodeRef,
    transform,
    transition,
    isDragging,
    isSorting,
  } = useSortable({ id: column.id, animateLayoutChanges: () => false });
  const index = column.getIndex();
  const shift = transform?.x ?? 0;

  // Runs before the browser paints, so header and cells move in the same frame. A shift of 120 is
  // stored as `translate(120px, 0)`; vertical movement is ignored. The cleanup removes both
  // variables when the drag ends or the index changes, or the column at the old index would stay
  // displaced.
  useLayoutEffect(() => {
    const style = node.current?.closest('table')?.style;
    if (!style || !isSorting) return undefined;
    const names = dragVariables(index);
    style.setProperty(names.transform, `translate(${shift}px, 0)`);
    style.setProperty(names.transition, transition ?? 'none');
    return () => Object.values(names).forEach((name) => style.removeProperty(name));
  }, [node, index, isSorting, shift, transition]);

  // `attributes` isn't spread on the cell, as its button role and tab stop would override the
  // column header's meaning. Only the description is taken over, for the handle.
  return (
    <TableHeaderCell
      {...rest}
      {...getDomProps(listeners ?? {})}
      ref={setNodeRef}
      isDragging={isDragging}
      className={cx('l-drag-header', isDragging && '--is-dragging', className)}
      style={dragStyle(column)}
    >
      <button
        ref={setActivatorNodeRef}
        type="button"
        className="l-tab__drag-handle"
        aria-label={__('Move column %{name}', { name: columnName(column) })}
        aria-describedby={attributes['aria-describedby']}
        aria-pressed={isDragging}
      >
        <DragIcon size="s" />
      </button>
    </TableHeaderCell>
  );
}

/**
 * Group headers span several columns and pinned ones are held at an edge, so neither can move. A
 * column without a title and the selection column stay in place as well.
 */
const canMove = <Data extends RowData>({ column, subHeaders }: ModelHeader<Data>) =>
  !subHeaders.length &&
  !column.getIsPinned() &&
  !!column.columnDef.header &&
  lookOfColumn(column).type !== 'selection';

interface HeaderRowOptions<Data extends RowData> extends HeaderOptions<Data> {
  headerGroup: ModelHeaderGroup<Data>;
  cellClassName?: string;
  enableColumnReordering?: boolean;
}

export function TableHeaderRow<Data extends RowData>({
  headerGroup,
  cellClassName,
  enableColumnReordering,
  sorting,
  onSort,
  defaultSortDirection,
  renderHeaderCellContent,
  renderHeaderAction,
  renderSortIndicator,
  ...rest
}: HtmlProps<'tr', HeaderRowOptions<Data>>) {
  // Taken out of `rest` and passed to the cells, because whatever remains in `rest` ends up on the
  // `<tr>`.
  const options = {
    sorting,
    onSort,
    defaultSortDirection,
    renderHeaderCellContent,
    renderHeaderAction,
    renderSortIndicator,
  };
  return (
    <tr {...getHtmlProps(rest, 'l-tab__row l-tab__header-row')}>
      {headerGroup.headers.map((header) => {
        // Pinning or unpinning a column can switch the component type, in which case React mounts
        // that header cell anew.
        const Cell = enableColumnReordering && canMove(header) ? DraggableHeaderCell : TableHeaderCell;
        return <Cell key={header.id} header={header} className={cellClassName} {...options} />;
      })}
    </tr>
  );
}
