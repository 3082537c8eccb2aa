const LEAST_WIDTH = 6;

interface BarLabel {
  index: number;
  count: number;
  /** Without one nothing moves. */
  barWidth?: number;
  isRtl: boolean;
}

/** A value at either end of the chart begins or ends with its bar, so that it stays within the card. */
export function barLabelPlace({ index, count, barWidth, isRtl }: BarLabel) {
  const half = barWidth === undefined ? 0 : Math.max(barWidth, LEAST_WIDTH) / 2;
  if (index === 0) return { shift: -half, anchor: isRtl ? 'end' : 'start' } as const;
  if (index === count - 1) return { shift: half, anchor: isRtl ? 'start' : 'end' } as const;
  return { shift: 0, anchor: 'middle' } as const;
}
