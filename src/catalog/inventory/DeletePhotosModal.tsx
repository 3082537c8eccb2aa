/*
 * Asks for confirmation before a photo is removed from a list that the caller holds. The address
 * carries the photo's position, and the caller passes the list and the function that removes an
 * entry by its key.
 */
import { __ } from '#src/catalog/texts.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';

interface DeletePhotosProps {
  /**
   * Has to be in the order from which the position in the address was taken.
   */
  filesWithMeta: readonly { key: string }[];
  removeFileFromFilesState: (key: string) => void;
}

function DeletePhoto({
  filesWithMeta,
  removeFileFromFilesState,
  match,
  closeModal,
}: DeletePhotosProps & RoutedModalProps) {
  function remove() {
    // The position is looked up only on confirming. If it is missing, not a number or past the
    // end, there is no photo, and the modal just closes.
    const photo = filesWithMeta[Number(match.params.itemIndex)];
    if (photo) removeFileFromFilesState(photo.key);
    closeModal();
  }
  return (
    <ConfirmationModal
      isOpen
      title={__('Delete photo?')}
      description={__('This action cannot be undone.')}
      confirmButtonText={__('Delete')}
      confirmButtonVariant="destructive"
      cancelButtonText={__('Go back')}
      onConfirm={remove}
      onClose={() => closeModal()}
    />
  );
}

export const DeletePhotosModal = createModalRoute<DeletePhotosProps>(
  DeletePhoto,
  'delete-photos',
  'itemIndex',
);
