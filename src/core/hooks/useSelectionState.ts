import { useState } from 'react';

export interface Selection {
  allSelected: boolean;
  selectedIds: readonly string[];
}

/** The selection in a list that may have more entries than are loaded. */
export function useSelectionState(initial: Selection) {
  const [value, onChange] = useState(initial);
  const [total, onTotalEntriesChange] = useState(0);
  const selectedCount = value.allSelected ? total : value.selectedIds.length;
  return { selectedCount, value, onChange, onTotalEntriesChange };
}
