import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import { clamp } from '#src/core/values/numberInput.ts';

export interface Size {
  width: number;
  height: number;
}

export const MOST_ZOOM = 3;

/** 1 when the square is as large as the picture allows. */
export const zoomOf = (crop: CropBox, { width, height }: Size) => Math.min(width, height) / crop.cropWidth;

/** Keeps the square inside the picture. */
export const moveCrop = (crop: CropBox, { width, height }: Size, x: number, y: number): CropBox => ({
  ...crop,
  cropX: clamp(crop.cropX + x, 0, width - crop.cropWidth),
  cropY: clamp(crop.cropY + y, 0, height - crop.cropHeight),
});

/** Zooms around the square's centre, as far as the edges allow. */
export function zoomCrop(crop: CropBox, size: Size, zoom: number): CropBox {
  const side = Math.round(Math.min(size.width, size.height) / zoom);
  const shift = (crop.cropWidth - side) / 2;
  return moveCrop({ ...crop, cropWidth: side, cropHeight: side }, size, shift, shift);
}

export const inWholePixels = ({ cropX, cropY, cropWidth, cropHeight }: CropBox): CropBox => ({
  cropX: Math.round(cropX),
  cropY: Math.round(cropY),
  cropWidth,
  cropHeight,
});
