interface Bar {
  x: number;
  y: number;
  width: number;
  height: number;
  /** Only the top one of a stack is rounded. */
  isTopBar: boolean;
}

const RADIUS = 2;

/** The outline of a bar on the axis. A low bar is less round, because it would extend below the axis otherwise. */
export function roundedTopBarPath({ x, y, width, height, isTopBar }: Bar) {
  const r = isTopBar ? Math.min(RADIUS, height, width / 2) : 0;
  const side = height - r;
  return `M${x},${y + height}v${-side}a${r},${r} 0 0 1 ${r},${-r}h${width - 2 * r}a${r},${r} 0 0 1 ${r},${r}v${side}z`;
}
