/*
 * Renders a confirmation dialog whose confirm button gives up the edits; the caller holds the open
 * state and reacts to both answers through callbacks.
 */
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface DiscardQuestionProps {
  isOpen: boolean;
  description?: string;
  /**
   * Called without arguments, whatever the modal passes to its confirm handler.
   */
  onDiscard: () => void;
  onClose: () => void;
}

/** Whether to go on editing or to discard the changes. */
export const DiscardQuestion = ({
  isOpen,
  description = __('If you close this now, your changes will be lost.'),
  onDiscard,
  onClose,
}: DiscardQuestionProps) => (
  <ConfirmationModal
    isOpen={isOpen}
    title={__('You have unsaved changes')}
    description={description}
    confirmButtonText={__('Discard changes')}
    cancelButtonText={__('Keep editing')}
    onConfirm={() => onDiscard()}
    onClose={onClose}
  />
);
