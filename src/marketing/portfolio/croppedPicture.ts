import { useEffect, useState } from 'react';
import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import { imageSource } from '#src/marketing/shared/locationUploads.ts';

/** Returns a local address for that part of a stored picture. The caller releases it with `URL.revokeObjectURL`. */
export async function cropImageToObjectUrl(
  remotePath: string,
  { cropX, cropY, cropWidth, cropHeight }: CropBox,
): Promise<string> {
  const image = new Image();
  // Otherwise the browser refuses to read a picture from another host.
  image.crossOrigin = 'anonymous';
  image.src = `${imageSource(remotePath)}?crop=true`;
  await image.decode();

  const canvas = document.createElement('canvas');
  canvas.width = cropWidth;
  canvas.height = cropHeight;
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('This browser can’t crop pictures.');
  pen.drawImage(image, cropX, cropY, cropWidth, cropHeight, 0, 0, cropWidth, cropHeight);
  const picture = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
  if (!picture) throw new Error('The cropped picture is empty.');
  return URL.createObjectURL(picture);
}

/** The chosen part of a picture. Its address is released with the view. */
export function useCroppedPicture(remotePath: string, crop: CropBox | undefined) {
  const [address, setAddress] = useState<string>();
  const { cropX, cropY, cropWidth, cropHeight } = crop ?? {};
  useEffect(() => {
    if (cropX === undefined || cropY === undefined || !cropWidth || !cropHeight) return undefined;
    let isShown = true;
    let own: string | undefined;
    cropImageToObjectUrl(remotePath, { cropX, cropY, cropWidth, cropHeight }).then(
      (url) => {
        own = url;
        if (isShown) setAddress(url);
        else URL.revokeObjectURL(url);
      },
      // This is only a preview of what the server will do, so a failure needs no message.
      () => isShown && setAddress(undefined),
    );
    return () => {
      isShown = false;
      if (own) URL.revokeObjectURL(own);
    };
  }, [remotePath, cropX, cropY, cropWidth, cropHeight]);
  return address;
}
