const DOT_WIDTH = 12;

/** How far, in px, to shift a row that shows `visible` of `total` dots, to keep the current dot in the middle. */
export function dotsWindowOffset(index: number, visible: number, total: number): number {
  if (total <= visible) return 0;
  const half = Math.round(visible / 2) - 1;
  const last = total - 1;
  if (index <= half) return 0;
  return -DOT_WIDTH * (index >= last - half ? last - 2 * half : index - half);
}
