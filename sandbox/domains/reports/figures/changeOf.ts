/** Fewer records say nothing about what is usual. */
const ENOUGH = 10;

/**
 * In per cent, and of the size: refunds are negative, and more of them is an increase. There is no percentage between a
 * loss and a gain, nor for a jump from next to nothing: it would be a thousandfold, or come from a few records.
 */
export function changeOf(now: number | null, before: number | null, recordsBefore: number): number | null {
  if (now === null || !before || now * before < 0) return null;
  const change = ((now - before) / before) * 100;
  return change <= 100 || (change < 1000 && recordsBefore >= ENOUGH) ? change : null;
}
