import { useState } from 'react';
import { joinChanges } from '#src/core/values/joinChanges.ts';

/** A list that this person puts in order. What somebody else does to it meanwhile stays. */
export function useOrderDraft<Rows>(stored: Rows) {
  const [draft, setDraft] = useState<{ before: Rows; mine: Rows }>();
  return {
    rows: draft?.mine ?? stored,
    isDirty: Boolean(draft),
    setRows: (mine: Rows) => setDraft({ before: draft?.before ?? stored, mine }),
    /** Lays the new order over the newest list. */
    joinWith: (newest: Rows) => (draft ? joinChanges({ ...draft, stored: newest }).joined : newest),
  };
}
