import type { CropBox } from './loadAndCropImage.ts';

export const IMAGE_ASPECT_RATIO = 16 / 9;

type SentCrop = Partial<Record<keyof CropBox, number | string | null>>;

/** The crop box of a stored picture; null unless all four numbers are there and none is negative. */
export function parseCropParams(sent?: SentCrop | null): CropBox | null {
  const read = (key: keyof CropBox) => Number.parseInt(String(sent?.[key]), 10);
  const box = {
    cropX: read('cropX'),
    cropY: read('cropY'),
    cropWidth: read('cropWidth'),
    cropHeight: read('cropHeight'),
  };
  return Object.values(box).every((figure) => figure >= 0) ? box : null;
}

/** The largest box of a ratio in the middle of a picture. The ratio 0 is free, between the lowest and the highest. */
export function computeCenteredCrop(
  ratio: number,
  width: number,
  height: number,
  lowest?: number,
  highest?: number,
): CropBox {
  const round = ratio ? Math.round : Math.floor;
  const widest = ratio || highest;
  const narrowest = ratio || lowest;
  const cropWidth = widest && width / height > widest ? round(height * widest) : width;
  const cropHeight = narrowest && width / height < narrowest ? round(width / narrowest) : height;
  return {
    cropX: round((width - cropWidth) / 2),
    cropY: round((height - cropHeight) / 2),
    cropWidth,
    cropHeight,
  };
}
