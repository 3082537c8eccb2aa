import { useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { deepEqual } from '#src/core/values/deepEqual.ts';
import { useDeepMemo } from '#src/core/hooks/useDeepMemo.ts';
import { PAGING_AND_SORTING_KEYS, withoutKeys } from '#src/shared-ui/filters/filterValues.ts';
import {
  ALL_ROWS_CONFIG,
  EMPTY_ROWS_CONFIG,
  forgetRows,
  isSelectedIn,
  type RowsConfig,
  type SelectableList,
  selectRows,
  withDisplayed,
} from './rowsConfig.ts';

export interface MultiSelectionOptions extends SelectableList {
  initialState?: RowsConfig;
  /** A change of any filter except those for paging and sorting clears the selection. */
  filters?: object;
  /** While the rows of new filters are on their way, those before are still displayed. */
  isLoading?: boolean;
  /** Whether a selected row has been deleted in the meantime. */
  isGone?: (id: string) => boolean;
  onChange?: (rowsConfig: RowsConfig) => void;
  onReset?: () => void;
}

export type MultiSelection = ReturnType<typeof useMultiSelection>;

/** A selection across pages. Its functions keep their identity, so that rows can be memoised. */
export function useMultiSelection({
  initialState = EMPTY_ROWS_CONFIG,
  filters = {},
  isLoading = false,
  isGone = () => false,
  onChange,
  onReset,
  ...list
}: MultiSelectionOptions) {
  const [rowsConfig, setRowsConfig] = useState(initialState);
  const newest = useRef(initialState);

  const change = useStableCallback((toNext: (current: RowsConfig) => RowsConfig) => {
    const next = toNext(newest.current);
    if (deepEqual(next, newest.current)) return;
    newest.current = next;
    onChange?.(next);
    setRowsConfig(next);
  });
  const resetBulkSelections = useStableCallback((silent?: boolean) => {
    if (silent !== true) onReset?.();
    change(() => EMPTY_ROWS_CONFIG);
  });
  const toggleSingleItem = useStableCallback((id: string) =>
    change((current) => selectRows(current, [id], !isSelectedIn(current)(id), list)),
  );
  const toggleVisibleSelection = useStableCallback(() =>
    change((current) => selectRows(current, list.rowIds, !list.rowIds.every(isSelectedIn(current)), list)),
  );
  const markAllItemsAsSelected = useStableCallback(() => change(() => ALL_ROWS_CONFIG));
  const toggleAllItemsSelection = useStableCallback(() =>
    change(({ allSelected }) => (allSelected ? EMPTY_ROWS_CONFIG : ALL_ROWS_CONFIG)),
  );

  // Before painting, so that "all" of one search never appears as "all" of the next. When the new rows come, whatever
  // was ticked among the old ones in the meantime is out of sight, so it is cleared, too.
  const narrowing = useDeepMemo(withoutKeys(filters, PAGING_AND_SORTING_KEYS));
  const seen = useRef({ asked: narrowing, displayed: narrowing });
  const followFilters = useEffectEvent((asked: typeof narrowing, isWaiting: boolean) => {
    const before = seen.current;
    const displayed = isWaiting ? before.displayed : asked;
    const hasChanged = asked !== before.asked || displayed !== before.displayed;
    if (hasChanged && !list.alwaysPreserveSelectionState) resetBulkSelections(true);
    seen.current = { asked, displayed };
  });
  useLayoutEffect(() => followFilters(narrowing, isLoading), [narrowing, isLoading]);

  const rowIds = useDeepMemo(list.rowIds);
  const followRows = useEffectEvent((ids: readonly string[]) => {
    if (list.totalCount === 0) return;
    change(({ allSelected, ...current }) =>
      withDisplayed(forgetRows({ ...current, allSelected: allSelected && !list.hideSelectAll }, isGone), ids),
    );
  });
  // A row on another page may have been deleted.
  useLayoutEffect(() => followRows(rowIds), [rowIds, list.totalCount]);

  const isItemSelected = useMemo(() => isSelectedIn(rowsConfig), [rowsConfig]);
  return {
    rowsConfig,
    rowIds,
    toggleVisibleSelection,
    resetBulkSelections,
    markAllItemsAsSelected,
    toggleAllItemsSelection,
    toggleSingleItem,
    isItemSelected,
  };
}
