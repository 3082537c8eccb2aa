/** Measured in pixels of the original picture. */
export interface CropBox {
  cropX: number;
  cropY: number;
  cropWidth: number;
  cropHeight: number;
}

/** Returns an address for the part of the picture inside the box. */
export async function loadAndCropImage(
  url: string,
  { cropX, cropY, cropWidth, cropHeight }: CropBox,
): Promise<string> {
  const image = new Image();
  // Without this, the browser blocks access to the pixels of a picture from another host.
  image.crossOrigin = 'anonymous';
  image.src = url;
  await image.decode();

  const canvas = document.createElement('canvas');
  canvas.width = cropWidth;
  canvas.height = cropHeight;
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error("This browser can't crop pictures.");
  pen.drawImage(image, cropX, cropY, cropWidth, cropHeight, 0, 0, cropWidth, cropHeight);
  return canvas.toDataURL();
}
