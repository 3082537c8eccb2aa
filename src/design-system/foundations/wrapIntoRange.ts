/** Wraps around like a clock: the maximum itself becomes the minimum. */
export function wrapIntoRange(value: number, minimum: number, maximum: number): number {
  const range = maximum - minimum;
  if (range <= 0) return 0;
  const rest = (value - minimum) % range;
  return minimum + (rest < 0 ? rest + range : rest);
}
