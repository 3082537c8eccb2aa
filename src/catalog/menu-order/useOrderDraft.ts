import { joinChanges } from '#src/core/values/joinChanges.ts';
import { useEdited } from '#src/shared-ui/clashes/useEdited.ts';

/** A new order for a list, which isn't saved yet. Changes that somebody else makes to the list are kept. */
export function useOrderDraft<Rows>(storedRows: Rows) {
  const { before, mine, isEdited, edit } = useEdited(storedRows);
  return {
    rows: mine,
    isDirty: isEdited,
    setRows: edit,
    /** Applies the new order to the latest version of the list. */
    joinWith: (newest: Rows) => (isEdited ? joinChanges({ before, mine, stored: newest }).joined : newest),
  };
}
