import type { CropBox } from '#src/core/files/loadAndCropImage.ts';
import { clamp } from '#src/core/values/numberInput.ts';

export interface CropRectangle {
  x: number;
  y: number;
  width: number;
  height: number;
  /** In per cent of the picture, or in its pixels. */
  unit: '%' | 'px';
}

interface Size {
  width: number;
  height: number;
}

function scale({ x, y, width, height }: CropRectangle, across: number, down: number) {
  return { x: x * across, y: y * down, width: width * across, height: height * down };
}

export const toPercentCrop = (image: Size, crop: CropRectangle): CropRectangle =>
  crop.unit === '%' ? crop : { ...scale(crop, 100 / image.width, 100 / image.height), unit: '%' };

export const toPixelCrop = (image: Size, crop: CropRectangle): CropRectangle =>
  crop.unit === 'px' ? crop : { ...scale(crop, image.width / 100, image.height / 100), unit: 'px' };

/** In whole pixels, none of them outside the picture. */
export function toCropBox(image: Size, crop: CropRectangle): CropBox {
  const { x, y, width, height } = toPixelCrop(image, crop);
  const [cropX, cropY] = [Math.round(x), Math.round(y)];
  return {
    cropX,
    cropY,
    cropWidth: clamp(Math.round(width), 1, image.width - cropX),
    cropHeight: clamp(Math.round(height), 1, image.height - cropY),
  };
}

/** Which edges are moved: -1 the first, 1 the last. Without any the whole frame moves. */
export interface Grip {
  x: -1 | 0 | 1;
  y: -1 | 0 | 1;
}

const LEAST = 5;
const MARKS = [0, 25, 50, 75, 100];
const nearMark = (place: number) => MARKS.find((mark) => Math.abs(mark - place) < 1) ?? place;

function moveEdge(start: number, length: number, edge: number, by: number): [start: number, length: number] {
  const end = start + length;
  if (edge === 0) return [start, length];
  if (edge > 0) return [start, clamp(nearMark(end + by), start + LEAST, 100) - start];
  const next = clamp(nearMark(start + by), 0, end - LEAST);
  return [next, end - next];
}

/** All in per cent of the picture. Edges snap to the quarters, so that it is easy to hit the middle. */
export function moveGrip(crop: CropRectangle, grip: Grip, right: number, down: number): CropRectangle {
  if (!grip.x && !grip.y)
    return {
      ...crop,
      x: clamp(crop.x + right, 0, 100 - crop.width),
      y: clamp(crop.y + down, 0, 100 - crop.height),
    };
  const [x, width] = moveEdge(crop.x, crop.width, grip.x, right);
  const [y, height] = moveEdge(crop.y, crop.height, grip.y, down);
  return { ...crop, x, y, width, height };
}
