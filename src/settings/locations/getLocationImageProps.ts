import type { LocationImage } from '#src/core/entities/avatars.ts';

/** The picture of a location, ready to draw; undefined if it has none. */
export const getLocationImageProps = (image: LocationImage | undefined) =>
  image
    ? {
        shouldCrop: image.shouldCrop ?? true,
        cropParams: {
          cropX: image.cropX,
          cropY: image.cropY,
          cropWidth: image.cropWidth,
          cropHeight: image.cropHeight,
        },
        src: image.thumbUrl,
        originalSrc: image.fullUrl,
      }
    : null;
