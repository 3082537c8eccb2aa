import { useState } from 'react';
import { joinChanges } from '#src/core/values/joinChanges.ts';

/** A new order for a list, which isn't saved yet. Changes that somebody else makes to the list are kept. */
export function useOrderDraft<Rows>(stored: Rows) {
  const [draft, setDraft] = useState<{ before: Rows; mine: Rows }>();
  return {
    rows: draft?.mine ?? stored,
    isDirty: Boolean(draft),
    setRows: (mine: Rows) => setDraft({ before: draft?.before ?? stored, mine }),
    /** Applies the new order to the latest version of the list. */
    joinWith: (newest: Rows) => (draft ? joinChanges({ ...draft, stored: newest }).joined : newest),
  };
}
