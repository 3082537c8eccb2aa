interface Bar {
  x: number;
  y: number;
  width: number;
  height: number;
  /** Only the top one of a stack is rounded. */
  isTopBar: boolean;
}

const RADIUS = 2;

/** The outline of a bar that stands on the axis. A lower one is less round, or it would reach below it. */
export function roundedTopBarPath({ x, y, width, height, isTopBar }: Bar) {
  const r = isTopBar ? Math.min(RADIUS, height, width / 2) : 0;
  const side = height - r;
  return `M${x},${y + height}v${-side}a${r},${r} 0 0 1 ${r},${-r}h${width - 2 * r}a${r},${r} 0 0 1 ${r},${r}v${side}z`;
}
