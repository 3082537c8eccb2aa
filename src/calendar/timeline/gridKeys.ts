/** How far a key moves: columns in the reading direction, or seconds down the day. */
export interface GridStep {
  columns: number;
  seconds: number;
}

const HOUR = 3600;

/** Arrows go a step or a column, PageUp and PageDown an hour. */
export function readGridStep(
  { key, target }: Pick<KeyboardEvent, 'key' | 'target'>,
  step: number,
): GridStep | undefined {
  const right = getComputedStyle(target as Element).direction === 'rtl' ? -1 : 1;
  const columns = { ArrowLeft: -right, ArrowRight: right }[key] ?? 0;
  const seconds = { ArrowUp: -step, ArrowDown: step, PageUp: -HOUR, PageDown: HOUR }[key] ?? 0;
  return columns || seconds ? { columns, seconds } : undefined;
}
