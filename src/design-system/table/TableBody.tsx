/*
 * Renders the slice of rows that is in view and handles clicks and keys for all of them with
 * listeners on the `<tbody>`. Each rendered row carries its index in the model as `data-index`,
 * which is how an event target is turned back into a row. Arrow keys, Home and End move the focus
 * between rows; if the target isn't rendered yet, its index waits in a ref until a later render
 * adds it.
 */
import type { RowData } from '@tanstack/react-table';
import { type KeyboardEvent, type MouseEvent, type RefObject, useLayoutEffect, useRef } from 'react';
import { isPlainClick } from '#src/design-system/links/useLink.ts';
import { useDSNavigation } from '#src/design-system/navigation/DSNavigationProvider.tsx';
import { ROW_CONTROLS } from './CellEventShield.tsx';
import { ROW_LINK, TableBodyRow } from './TableBodyRow.tsx';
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
  rowLink?: (row: ModelRow<Data>) => string | undefined;
}

export function TableBody<Data extends RowData>({
  table,
  positionOf,
  rowHeight,
  bodyRef,
  viewRef,
  enableColumnReordering,
  onRowAction,
  rowLink,
}: TableBodyProps<Data>) {
  const { rows } = table.getRowModel();
  // `from` is included and `to` is not, as `slice` expects. Both are indexes into the whole `rows`
  // array.
  const { from, to, room, measureRow } = useRowsInView({ count: rows.length, rowHeight, bodyRef, viewRef });
  // A ref rather than state, because noting the target must not cause a render by itself.
  // Undefined means that no row is waiting for focus.
  const awaitedRow = useRef<number>(undefined);
  const { navigateTo } = useDSNavigation();

  // Returns false only while the awaited row is missing from the DOM. `:scope >` keeps rows of a
  // table nested in a cell from matching. The index is cleared on success, or each later render
  // would pull the focus back to this row.
  function focusAwaitedRow() {
    if (awaitedRow.current === undefined) return true;
    const row = bodyRef.current?.querySelector<HTMLElement>(`:scope > [data-index="${awaitedRow.current}"]`);
    if (!row) return false;
    awaitedRow.current = undefined;
    row.focus();
    return true;
  }
  // Has no dependency list on purpose: it must run after each render, as any of them may be the
  // one that adds the awaited row.
  useLayoutEffect(() => void focusAwaitedRow());

  function open(row: ModelRow<Data>) {
    // An address wins over the action; an undefined or empty one falls through to `onRowAction`.
    const pathname = rowLink?.(row);
    if (pathname) navigateTo({ pathname });
    else onRowAction?.(row);
  }

  // A control in a cell only runs its own action; the same applies to menus that it has opened elsewhere.
  function onClick(event: MouseEvent<HTMLElement>) {
    const { currentTarget: body } = event;
    const target = event.target as Element;
    const link = target.closest(`.${ROW_LINK}`);
    // The browser opens the new tab for the link, but not for the row's other cells.
    if (link && !isPlainClick(event)) return;
    // `open` navigates below, so without this the browser would follow the link as well.
    if (link) event.preventDefault();
    // Finds the nearest control or row. The row's own link counts as the row, while another
    // control isn't a direct child of the body and ends the handler. The parent check also drops
    // events that React passes up from portals, whose elements lie outside this body.
    const control = target.closest(`${ROW_CONTROLS}, tr`);
    const pressed = control === link ? link?.closest('tr') : control;
    if (!(pressed instanceof HTMLElement) || pressed.parentElement !== body) return;
    // Dragging to select text ends in a click too, and that must not open the row.
    if (window.getSelection()?.type === 'Range') return;

    const row = rows[Number(pressed.dataset.index)]!;
    const address = (event.ctrlKey || event.metaKey) && rowLink?.(row);
    if (address) window.open(address, '_blank', 'noopener');
    else open(row);
  }

  function onKeyDown(event: KeyboardEvent<HTMLElement>) {
    const { currentTarget: body, key } = event;
    const target = event.target as HTMLElement;
    // Keys pressed inside a cell, such as in a button or field, belong to that control.
    if (target !== body && target.parentElement !== body) return;
    // The body has no `data-index`, so it acts as the row before the first rendered one: if `from`
    // is 20, the index is 19 and ArrowDown leads to row 20.
    const index = Number(target.dataset.index ?? from - 1);
    if (key === 'Enter' && target !== body) open(rows[index]!);

    const next = { ArrowUp: index - 1, ArrowDown: index + 1, Home: 0, End: rows.length - 1 }[key];
    // Other keys give undefined. At the ends there is no such row: with 10 rows, ArrowDown on
    // index 9 looks up 10 and leaves the key to the browser.
    if (next === undefined || !rows[next]) return;
    event.preventDefault();
    awaitedRow.current = next;
    // A row that isn't rendered yet gets the focus once scrolling has brought it into view.
    if (focusAwaitedRow()) return;
    if (key === 'Home' || key === 'End') body.scrollIntoView({ block: key === 'End' ? 'end' : 'start' });
    else target.scrollIntoView({ block: 'center' });
  }

  const hasAction = Boolean(onRowAction ?? rowLink);
  // Rows are memoised, so these values must compare equal when nothing changed. Hence the widths
  // are joined to text, such as "120,80"; a new array would re-render all rows each time.
  const shared = {
    enableColumnReordering,
    hasAction,
    hasGroups: table.getCanSomeRowsExpand(),
    widths: table
      .getVisibleLeafColumns()
      .map((column) => column.getSize())
      .join(),
    meta: table.options.meta,
  };
  // One listener for all rows. If the rows aren't tab stops, the body is.
  const behaviour = { onClick, onKeyDown, tabIndex: hasAction || !rows.length ? undefined : 0 };

  // Selection and expansion are read here and passed as plain values, because the `row` object can
  // stay the same when they change and the memoised row would miss it.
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
          linkTo={rowLink?.(row)}
          canSelect={row.getCanSelect()}
          isExpanded={row.getIsExpanded()}
          isLastRow={from + offset === rows.length - 1}
          {...shared}
        />
      ))}
    </tbody>
  );
}
