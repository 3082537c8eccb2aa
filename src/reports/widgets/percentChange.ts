import type { FigureChange } from '#src/reports/wire.ts';

/** A change in per cent, where more is better. Nothing without one: from nothing there is no percentage. */
export function percentChange(change: number | null | undefined, isInverted = false): FigureChange | null {
  if (change === null || change === undefined) return null;
  const gain = isInverted ? -change : change;
  return {
    value: { value: change, format: 'PERCENTAGE' },
    sentiment: gain > 0 ? 'POSITIVE' : gain < 0 ? 'NEGATIVE' : 'NEUTRAL',
  };
}
