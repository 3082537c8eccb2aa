/*
 * Checks that zooming keeps a crop's centre where it can and its edges inside the picture.
 */
import { expect, test } from 'vitest';
import { zoomCrop } from './squareCrop.ts';

const square = (cropX: number, cropY: number, side: number) => ({
  cropX,
  cropY,
  cropWidth: side,
  cropHeight: side,
});

// The last crop has its centre at 800, 500. A side of 600 would start at 500, 200, so it is pushed
// back to 300, 0.
test.each([
  ['in, about the middle', square(150, 0, 600), 2, square(300, 150, 300)],
  ['out of the first corner', square(0, 0, 200), 1, square(0, 0, 600)],
  ['out of the last corner', square(700, 400, 200), 1, square(300, 0, 600)],
])('zooming %s stays inside the picture', (_, before, zoom, after) =>
  expect(zoomCrop(before, { width: 900, height: 600 }, zoom)).toEqual(after),
);
