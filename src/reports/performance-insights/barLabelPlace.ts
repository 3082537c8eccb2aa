const LEAST_WIDTH = 6;

interface BarLabel {
  index: number;
  count: number;
  /** Missing if there are no bars: then the value keeps its position. */
  barWidth?: number;
  isRtl: boolean;
}

/** The first and the last value are aligned with the edge of their bar, so that they stay within the card. */
export function barLabelPlace({ index, count, barWidth, isRtl }: BarLabel) {
  const half = barWidth === undefined ? 0 : Math.max(barWidth, LEAST_WIDTH) / 2;
  if (index === 0) return { shift: -half, anchor: isRtl ? 'end' : 'start' } as const;
  if (index === count - 1) return { shift: half, anchor: isRtl ? 'start' : 'end' } as const;
  return { shift: 0, anchor: 'middle' } as const;
}
