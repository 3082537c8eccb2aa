const DOT_WIDTH = 12;

/** How far in px a row that shows `visible` of `total` dots is shifted to keep the current dot in its middle. */
export function dotsWindowOffset(index: number, visible: number, total: number): number {
  if (total <= visible) return 0;
  const half = Math.round(visible / 2) - 1;
  const last = total - 1;
  if (index <= half) return 0;
  return -DOT_WIDTH * (index >= last - half ? last - 2 * half : index - half);
}
