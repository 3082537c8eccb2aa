/** The height of a slot's row in pixels. */
export const defaultIntervalHeight = 24;
const LEAST_HOUR_HEIGHT = 48;

/** Pixels for each second of the day. Whatever the length of the slots, half an hour has room for a name. */
export const gridScale = (slotSeconds: number) =>
  Math.max(defaultIntervalHeight / slotSeconds, LEAST_HOUR_HEIGHT / 3600);
/** The width of the column of times, the same on all screens. */
export const intervalsWidth = 48;

/** The stacking order of the grid's layers, the highest first. */
export const GRID_LAYER = {
  ON_TOP_OF_VIRTUAL_CALENDAR_GRID: 5,
  CORNER: 4,
  STICKY_COLUMN: 3,
  STICKY_ROW: 2,
  OVERLAY: 1,
} as const;

interface Columns {
  /** How far the columns are scrolled, counted from the start edge, also right to left. */
  currentTotalDiffX: number;
  availableWidth: number;
  isRtl: boolean;
  columnCount: number;
  estimateColumnSize: (index: number) => number;
}

/** The first and the last column that can be seen. */
export function getVisibleColumnRange({
  currentTotalDiffX,
  availableWidth,
  isRtl,
  columnCount,
  estimateColumnSize,
}: Columns) {
  const edges: number[] = [];
  for (let index = 0; index < columnCount; index++)
    edges.push((edges.at(-1) ?? 0) + estimateColumnSize(index));

  const farthest = Math.max((edges.at(-1) ?? 0) - availableWidth, 0);
  const offset = isRtl && currentTotalDiffX !== 0 ? farthest - currentTotalDiffX : currentTotalDiffX;
  const last = columnCount - 1;
  const start = edges.findIndex((edge) => edge > offset);
  const end = edges.findIndex((edge) => edge >= offset + availableWidth);
  const startIndex = Math.max(start, 0);
  return { startIndex, endIndex: Math.max(startIndex, Math.min(end < 0 ? last : end, last)) };
}
