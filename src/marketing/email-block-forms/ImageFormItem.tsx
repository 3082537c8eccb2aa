/*
 * Shows the picture or icon that a block has now and mounts the gallery in which another can be
 * chosen. Both parts are loaded on demand, each with a message of its own for a failed load. A
 * choice in the gallery goes out through the live form as one change, which sets the fields of the
 * chosen kind and clears those of the other.
 */
import { AsideBoundary } from '#src/core/registry/AsideBoundary.tsx';
import type { GalleryRouteProps, SelectedImagePreviewProps } from '#src/core/registry/imageGallery.ts';
import { loadableWithRetry } from '#src/core/registry/loadableWithRetry.tsx';
import { Skeleton } from '#src/design-system/feedback/Skeleton.tsx';
import { useAppState } from '#src/marketing/email-builder/EmailBuilderProvider.tsx';
import { __ } from '#src/marketing/texts.ts';
import { drawMissingPart } from '#src/shared-ui/loading/MissingPart.tsx';
import { useLiveForm } from './LiveForm.tsx';

const SelectedImagePreview = loadableWithRetry<SelectedImagePreviewProps>(
  () => import('#src/marketing/image-gallery/SelectedImagePreview.tsx'),
  {
    fallback: <Skeleton height={178} />,
    drawMissing: (error, onRetry) =>
      drawMissingPart(error, onRetry, { failed: __('Cannot load selected image preview') }),
  },
);
/**
 * The component is a property of the module's default export, so it is wrapped in an object with a
 * default, the same shape that the import above resolves to.
 */
const GalleryRoute = loadableWithRetry<GalleryRouteProps>(async () => {
  const gallery = await import('#src/marketing/image-gallery/CampaignGalleryModal.tsx');
  return { default: gallery.default.Route };
});

/**
 * In pixels. The width follows from the proportions: an icon of 48 by 64 becomes 100px high and 48
 * * 100 / 64 = 75px wide.
 */
const ICON_HEIGHT = 100;

/** As high as all icons in a mail. */
export const iconSizeAt100px = ({ width, height }: { width: number; height: number }) => ({
  height: `${ICON_HEIGHT}px`,
  width: `${Math.round((width * ICON_HEIGHT) / height)}px`,
});

/** A picture or an icon of the gallery. A new block asks for one at once. */
export function ImageFormItem() {
  const { values, errors, change } = useLiveForm();
  const isNewBlock = useAppState((state) => state.views.meta?.isNewBlock ?? false);
  // Either kind of choice sets src. An icon also sets iconId and clears imageId, and an image does
  // the reverse.
  const { src, iconId, imageId } = values as Record<string, string | undefined>;
  // Three fields share one preview, so only the first error in this order is shown.
  const error = errors.src ?? errors.iconId ?? errors.imageId;
  return (
    <>
      <SelectedImagePreview
        externalSrc={src}
        galleryIconId={iconId}
        galleryCropConfigId={imageId}
        btnText={__('Change image')}
        previewImageObjectFit="contain"
        hasError={Boolean(error)}
        helperText={error}
        shouldOpenModalOnMount={isNewBlock && !src}
      />
      <AsideBoundary failureText={__('Cannot load image gallery')}>
        <GalleryRoute
          selectedImageCropConfigId={imageId}
          selectedIconId={iconId}
          setGalleryIcon={(id, icon) =>
            change({ imageId: undefined, src: icon.iconUrl, iconId: id, ...iconSizeAt100px(icon) })
          }
          setGalleryImage={(id, url) =>
            change({
              imageId: id || undefined,
              iconId: undefined,
              height: undefined,
              width: undefined,
              src: url,
            })
          }
        />
      </AsideBoundary>
    </>
  );
}
