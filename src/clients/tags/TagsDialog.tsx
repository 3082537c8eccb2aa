import { type ReactNode, useState } from 'react';
import { CombinedError } from 'urql';
import { reportCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { __ } from '#src/clients/texts.ts';
import { getGraphqlErrorToastMessage } from '#src/core/graphql/getGraphqlErrorToastMessage.ts';
import { toastService } from '#src/core/notices/toastService.ts';
import { joinChanges } from '#src/core/values/joinChanges.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { TagsEditor } from './TagsEditor.tsx';

export interface TagsDialogProps {
  title: string;
  description?: ReactNode;
  confirmText: string;
  /** May change while the dialog is open: what has been chosen here is kept. */
  initialIds?: readonly string[];
  isAssigning?: boolean;
  /** At least one tag has to be chosen. */
  needsOne?: boolean;
  /** The dialog closes when the promise resolves, and stays open if it rejects. */
  onConfirm: (tagIds: readonly string[]) => unknown;
  onClose: () => void;
}

/** The tags' editor in a dialog: nothing changes before it is confirmed. */
export function TagsDialog({
  confirmText,
  initialIds = [],
  isAssigning,
  needsOne,
  onConfirm,
  ...dialog
}: TagsDialogProps) {
  const [chosen, setChosen] = useState({ before: initialIds, mine: initialIds });
  const idsNow = (state: typeof chosen) => joinChanges({ ...state, stored: initialIds }).joined;
  const tagIds = idsNow(chosen);

  async function confirm() {
    if (needsOne && !tagIds.length) return toastService.addWarningToast(__('Choose at least one tag.'));
    try {
      await onConfirm(tagIds);
      dialog.onClose();
    } catch (error) {
      const { toastMessage } = getGraphqlErrorToastMessage({
        error: error instanceof CombinedError ? error : undefined,
        codeMessages: {
          TOO_MANY_TAGS: __(
            'One of the clients would have too many tags, so none were added. Choose fewer tags and try again.',
          ),
        },
        fallbackMessage: __('The tags couldn’t be saved. Please try again.'),
      });
      reportCustomersError(error, toastMessage);
    }
  }

  return (
    <ConfirmationModal isOpen {...dialog} confirmButtonText={confirmText} onConfirm={confirm}>
      <TagsEditor
        value={tagIds}
        onChange={(update) => setChosen((state) => ({ before: initialIds, mine: update(idsNow(state)) }))}
        isAssigning={isAssigning}
      />
    </ConfirmationModal>
  );
}
