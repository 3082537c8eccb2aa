/*
 * Asks for confirmation and then deletes the gallery image named in the route. The server goes
 * first; once it has agreed, the gallery is told, the image leaves the store, and the dialog
 * closes.
 */
import { withOutcome } from '#src/core/notices/reportAndToastError.ts';
import { ConfirmationModal } from '#src/design-system/modal/ConfirmationModal.tsx';
import { __ } from '#src/marketing/texts.ts';
import { createModalRoute, type RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import { deleteMarketingCampaignGalleryImageFromORM } from './galleryModels.ts';
import { marketingApi } from './marketingApi.ts';

interface DeleteGalleryImageProps {
  onImageDeleted: (galleryImageId: string) => void;
}

function DeleteGalleryImage({
  match,
  closeModal,
  onImageDeleted,
}: DeleteGalleryImageProps & RoutedModalProps) {
  const { galleryImageId = '' } = match.params;
  // The order matters: if the request rejects, neither the gallery nor the store is touched, and
  // the image stays on display. The callback runs while the image is still in the store, so the
  // gallery can compare it with its selected photo.
  async function remove() {
    await marketingApi.deleteMarketingCampaignGalleryImage(galleryImageId);
    onImageDeleted(galleryImageId);
    deleteMarketingCampaignGalleryImageFromORM(galleryImageId);
  }
  // The dialog stays open until the server has done it.
  const confirm = () =>
    withOutcome(remove(), {
      done: __('Image deleted'),
      failed: __('The image couldn’t be deleted. Please try again.'),
    }).then(
      () => closeModal({ redirect: true }),
      () => {},
    );
  return (
    <ConfirmationModal
      isOpen
      title={__('Delete Image?')}
      description={__('This action cannot be undone.')}
      confirmButtonText={__('Delete')}
      confirmButtonVariant="destructive"
      qaType="delete-gallery-image-modal"
      onConfirm={confirm}
      onClose={closeModal}
    />
  );
}

/**
 * The last argument names the route parameter that the dialog reads from `match.params`, so the
 * two names must agree.
 */
export const DeleteGalleryImageModal = createModalRoute(DeleteGalleryImage, 'delete', 'galleryImageId');
