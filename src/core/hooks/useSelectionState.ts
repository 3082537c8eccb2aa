import { useState } from 'react';

export interface Selection {
  allSelected: boolean;
  selectedIds: readonly string[];
}

/** What is chosen in a list that may hold more entries than have been loaded. */
export function useSelectionState(initial: Selection) {
  const [value, onChange] = useState(initial);
  const [total, onTotalEntriesChange] = useState(0);
  const selectedCount = value.allSelected ? total : value.selectedIds.length;
  return { selectedCount, value, onChange, onTotalEntriesChange };
}
