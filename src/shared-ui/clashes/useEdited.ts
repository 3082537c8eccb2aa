import { useState } from 'react';

/**
 * For an editor that isn't a form: a value that this person edits, and `before`, the stored value as it was when they
 * began. The stored value itself follows other people's changes, so comparing with that would take those back.
 */
export function useEdited<Value>(stored: Value) {
  const [edited, setEdited] = useState<{ before: Value; mine: Value }>();
  return {
    ...(edited ?? { before: stored, mine: stored }),
    isEdited: Boolean(edited),
    edit: (mine: Value) => setEdited((earlier) => ({ before: earlier ? earlier.before : stored, mine })),
  };
}
