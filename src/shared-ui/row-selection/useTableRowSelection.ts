/*
 * Translates between the table library's map of selected ids and a MultiSelection, in both
 * directions, for the displayed rows only.
 */
import type { RowSelectionState, Updater } from '@tanstack/react-table';
import { useMemo } from 'react';
import type { MultiSelection } from './useMultiSelection.ts';

/** Connects the `selectionColumn` of a table model to a selection. The model needs `getRowId`. */
export function useTableRowSelection({
  rowIds,
  isItemSelected,
  toggleSingleItem,
  toggleVisibleSelection,
}: MultiSelection) {
  const rowSelection: RowSelectionState = useMemo(
    () => Object.fromEntries(rowIds.filter(isItemSelected).map((id) => [id, true as const])),
    [rowIds, isItemSelected],
  );

  function onRowSelectionChange(update: Updater<RowSelectionState>) {
    const next = typeof update === 'function' ? update(rowSelection) : update;
    // The map lacks selected ids from other pages, so comparing those too would deselect them.
    const changed = rowIds.filter((id) => Boolean(next[id]) !== isItemSelected(id));
    // When the whole page flips the same way, one call makes it a single change instead of one per
    // row. An empty page gives a set of size 0 and changes nothing.
    if (changed.length === rowIds.length && new Set(changed.map(isItemSelected)).size === 1)
      toggleVisibleSelection();
    else for (const id of changed) toggleSingleItem(id);
  }

  return { rowSelection, onRowSelectionChange };
}
