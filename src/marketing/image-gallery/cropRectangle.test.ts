/*
 * Checks the crop arithmetic with a photo of 4000 × 3000, from a grip's movement in per cent to
 * the box in whole pixels.
 */
import { expect, test } from 'vitest';
import { type CropRectangle, type Grip, moveGrip, toCropBox, toPercentCrop } from './cropRectangle.ts';

const photo = { width: 4000, height: 3000 };
const whole: CropRectangle = { x: 0, y: 0, width: 100, height: 100, unit: '%' };
const part: CropRectangle = { x: 10, y: 10, width: 40, height: 40, unit: '%' };

// In the first row the left edge lands on 49.3, snaps to 50 and so gives 2000px; the 20 downwards
// have no effect, as `y` is 0.
test.each<[string, CropRectangle, Grip, [number, number], number[]]>([
  ['the left edge to the half', whole, { x: -1, y: 0 }, [49.3, 20], [2000, 0, 2000, 3000]],
  ['a corner stops before the other', whole, { x: 1, y: 1 }, [-200, -10], [0, 0, 200, 2700]],
  ['an edge stops at the picture’s', part, { x: -1, y: -1 }, [-50, -50], [0, 0, 2000, 1500]],
  ['the frame keeps its size', part, { x: 0, y: 0 }, [90, -90], [2400, 0, 1600, 1200]],
])('%s', (_, crop, grip, [right, down], box) => {
  // Compares by position, so the box's keys must stay in the order x, y, width, height.
  expect(Object.values(toCropBox(photo, moveGrip(crop, grip, right, down)))).toEqual(box);
});

test('pixels become shares once', () => {
  const shares = { x: 25, y: 25, width: 50, height: 50, unit: '%' };
  const crop = toPercentCrop(
    { width: 200, height: 100 },
    { x: 50, y: 25, width: 100, height: 50, unit: 'px' },
  );
  expect(crop).toEqual(shares);
  // `toBe` asks for the same object, which shows that percentages aren't scaled a second time.
  expect(toPercentCrop({ width: 200, height: 100 }, crop)).toBe(crop);
});
