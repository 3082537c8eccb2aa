/*
 * Supplies the header image field of the email form and the check that runs before the email is
 * saved. The preview and the gallery are loaded on demand through the module registry. The gallery
 * writes its choice into the form's `headerImage`, whose `src` feeds both the preview and the
 * check.
 */
import { __ } from '#src/communication/texts.ts';
import type { HeaderImage } from '#src/communication/wire.ts';
import { preloadImages } from '#src/core/files/imageUrls.ts';
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import type { GalleryRouteProps, SelectedImagePreviewProps } from '#src/core/registry/imageGallery.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { moduleRegistry } from '#src/core/registry/moduleRegistry.ts';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { FormBinding } from '#src/shared-ui/forms/FormBinding.tsx';
import { drawMissingPart } from '#src/shared-ui/loading/MissingPart.tsx';
import type { MailDraft } from './notificationTypeRequests.ts';

const Fields = FormBinding.of<MailDraft>();

/**
 * A placeholder holds the space while the part loads, and a failed load is drawn in the same place
 * with a way to retry.
 */
const SelectedImagePreview = loadableWithRetry<SelectedImagePreviewProps>(
  () => moduleRegistry.getUtils().loadSelectedImagePreview(),
  {
    fallback: <Skeleton height={178} />,
    drawMissing: (error, onRetry) =>
      drawMissingPart(error, onRetry, { failed: __('Cannot load selected image preview') }),
  },
);
/**
 * The route hangs on the gallery's default export, while the loader wants the component itself
 * under `default`, hence the repacking.
 */
const GalleryRoute = loadableWithRetry<GalleryRouteProps>(async () => {
  const gallery = await moduleRegistry.getUtils().loadCampaignGalleryModal();
  return { default: gallery.default.Route };
});

/** Only loading the picture shows whether it is still there. */
export async function validateHeaderImage(image: HeaderImage | null) {
  // Covers both no image at all and an image without a source, before any loading is tried.
  if (!image?.src) return __('Header image is required');
  const [outcome] = await preloadImages([image.src]);
  // Only an outcome of type `error` refuses the image; undefined means that it may be saved.
  return outcome?.type === 'error' ? __('Header image is not found') : undefined;
}

/** A picture or an icon of the gallery. */
export function HeaderImageField() {
  // Image and icon exclude each other: choosing one sets the other's id to null. An icon brings
  // its size along, 24 becoming '24px', while an image clears height and width so that no icon's
  // size lingers.
  const { value, error, setValue, setTouched } = Fields.useFormField('headerImage');
  return (
    <>
      <SelectedImagePreview
        externalSrc={value?.src}
        btnText={__('Change image')}
        previewImageObjectFit="contain"
        hasError={Boolean(error)}
        helperText={error}
      />
      <AsideBoundary failureText={__('Cannot load image gallery')}>
        <GalleryRoute
          selectedImageCropConfigId={value?.imageId}
          selectedIconId={value?.iconId}
          setGalleryImage={(imageId, src) =>
            setValue({ src, imageId, iconId: null, height: null, width: null })
          }
          setGalleryIcon={(iconId, { iconUrl, height, width }) =>
            setValue({ src: iconUrl, iconId, imageId: null, height: `${height}px`, width: `${width}px` })
          }
          onUnmount={setTouched}
        />
      </AsideBoundary>
    </>
  );
}
