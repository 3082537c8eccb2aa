/*
 * Shows the product's photos full screen, starting from the photo whose position is in the route.
 */
import { GalleryFullscreen } from '#src/design-system/gallery-fullscreen/GalleryFullscreen.tsx';
import type { RoutedModalProps } from '#src/shared-ui/modal-routes/createModalRoute.tsx';
import type { ProductModalProps } from './ProductModalProps.ts';

export default function FullscreenGalleryModal({
  product: { name, photos = [] },
  match,
  closeModal,
}: ProductModalProps & RoutedModalProps) {
  // The route parameter is text. "abc" becomes NaN and "7" may exceed the list; both start at the
  // first photo.
  const index = Number(match.params.index);
  return (
    <GalleryFullscreen
      isOpen
      title={name}
      images={photos.map(({ url }) => ({ src: url, alt: name }))}
      initialImageIndex={photos[index] ? index : 0}
      onClose={() => closeModal()}
    />
  );
}
