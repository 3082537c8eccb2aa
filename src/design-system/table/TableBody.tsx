import type { RowData } from '@tanstack/react-table';
import { type KeyboardEvent, type MouseEvent, type RefObject, useLayoutEffect, useRef } from 'react';
import { ROW_CONTROLS } from './CellEventShield.tsx';
import { TableBodyRow } from './TableBodyRow.tsx';
import type { ModelRow, TableModel } from './tableModel.tsx';
import { useRowsInView } from './useRowsInView.ts';

interface TableBodyProps<Data extends RowData> {
  table: TableModel<Data>;
  positionOf: (row: ModelRow<Data>) => number;
  rowHeight: number;
  bodyRef: RefObject<HTMLTableSectionElement | null>;
  viewRef?: RefObject<HTMLElement | null>;
  enableColumnReordering?: boolean;
  onRowAction?: (row: ModelRow<Data>) => unknown;
}

export function TableBody<Data extends RowData>({
  table,
  positionOf,
  rowHeight,
  bodyRef,
  viewRef,
  enableColumnReordering,
  onRowAction,
}: TableBodyProps<Data>) {
  const { rows } = table.getRowModel();
  const { from, to, room, measureRow } = useRowsInView({ count: rows.length, rowHeight, bodyRef, viewRef });
  const awaitedRow = useRef<number>(undefined);

  function focusAwaitedRow() {
    if (awaitedRow.current === undefined) return true;
    const row = bodyRef.current?.querySelector<HTMLElement>(`:scope > [data-index="${awaitedRow.current}"]`);
    if (!row) return false;
    awaitedRow.current = undefined;
    row.focus();
    return true;
  }
  useLayoutEffect(() => void focusAwaitedRow());

  // A control in a cell only runs its own action; the same applies to menus that it has opened elsewhere.
  function onClick({ target, currentTarget }: MouseEvent<HTMLElement>) {
    const pressed = (target as Element).closest<HTMLElement>(`${ROW_CONTROLS}, tr`);
    if (pressed?.parentElement !== currentTarget || window.getSelection()?.type === 'Range') return;
    onRowAction?.(rows[Number(pressed.dataset.index)]!);
  }

  function onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { currentTarget: body, key } = event;
    const target = event.target as HTMLElement;
    if (target !== body && target.parentElement !== body) return;
    const index = Number(target.dataset.index ?? from - 1);
    if (key === 'Enter' && target !== body) onRowAction?.(rows[index]!);

    const next = { ArrowUp: index - 1, ArrowDown: index + 1, Home: 0, End: rows.length - 1 }[key];
    if (next === undefined || !rows[next]) return;
    event.preventDefault();
    awaitedRow.current = next;
    // A row that isn't rendered yet gets the focus once scrolling has brought it into view.
    if (focusAwaitedRow()) return;
    if (key === 'Home' || key === 'End') body.scrollIntoView({ block: key === 'End' ? 'end' : 'start' });
    else target.scrollIntoView({ block: 'center' });
  }

  const shared = {
    enableColumnReordering,
    hasAction: Boolean(onRowAction),
    hasGroups: table.getCanSomeRowsExpand(),
    widths: table
      .getVisibleLeafColumns()
      .map((column) => column.getSize())
      .join(),
    meta: table.options.meta,
  };
  // One listener for all rows. If the rows aren't tab stops, the body is.
  const behaviour = { onClick, onKeyDown, tabIndex: onRowAction || !rows.length ? undefined : 0 };

  return (
    <tbody ref={bodyRef} className="l-tab__body" style={room} {...behaviour}>
      {rows.slice(from, to).map((row, offset) => (
        <TableBodyRow
          key={row.id}
          ref={measureRow}
          row={row}
          cells={row.getVisibleCells()}
          index={from + offset}
          position={positionOf(row)}
          selection={row.getIsSelected() ? 'all' : row.getIsSomeSelected() ? 'some' : 'none'}
          canSelect={row.getCanSelect()}
          isExpanded={row.getIsExpanded()}
          isLastRow={from + offset === rows.length - 1}
          {...shared}
        />
      ))}
    </tbody>
  );
}
