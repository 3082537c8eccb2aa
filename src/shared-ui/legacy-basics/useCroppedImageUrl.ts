/*
 * Returns the plain address directly, or crops the picture in an effect and returns the result
 * once it is ready.
 */
import { useEffect, useState } from 'react';
import { type CropBox, loadAndCropImage } from '#src/core/files/loadAndCropImage.ts';

interface CroppedImage extends Partial<CropBox> {
  mediumUrl: string;
  shouldCrop?: boolean;
}

/** The address of the cropped picture. While a new crop is being made, the previous one stays. */
export function useCroppedImageUrl(image: CroppedImage | null | undefined): string | undefined {
  const { mediumUrl, shouldCrop, cropX = 0, cropY = 0, cropWidth = 0, cropHeight = 0 } = image ?? {};
  const [url, setUrl] = useState<string>();
  const needsCrop = shouldCrop && mediumUrl;
  // Setting state while rendering repeats the render at once; the comparison keeps it from
  // looping.
  if (!needsCrop && url !== mediumUrl) setUrl(mediumUrl);

  useEffect(() => {
    if (!needsCrop) return undefined;
    // Results of outdated crops are ignored.
    let isLatest = true;
    const show = (cropped?: string) => isLatest && setUrl(cropped);
    // A failed crop leaves no address.
    loadAndCropImage(needsCrop, { cropX, cropY, cropWidth, cropHeight }).then(show, () => show());
    return () => {
      isLatest = false;
    };
  }, [needsCrop, cropX, cropY, cropWidth, cropHeight]);

  return url;
}
