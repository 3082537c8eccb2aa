import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { __ } from '#src/shared-ui/texts.ts';

interface UnsavedChangesProps {
  description?: string;
  onDiscard: () => void;
}

const UnsavedChanges = ({
  description = __('If you close this now, your changes will be lost.'),
  onDiscard,
  closeModal,
}: UnsavedChangesProps & RoutedModalProps) => (
  <ConfirmationModal
    isOpen
    title={__('You have unsaved changes')}
    description={description}
    confirmButtonText={__('Discard changes')}
    cancelButtonText={__('Keep editing')}
    onConfirm={() => onDiscard()}
    onClose={() => closeModal()}
  />
);

/** For an editor that opens this question itself on closing. `UnsavedChangesPrompt` covers every way out. */
export const UnsavedChangesModal = createModalRoute<UnsavedChangesProps>(UnsavedChanges, 'unsaved-changes');
