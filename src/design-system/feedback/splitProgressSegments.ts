/** Splits one progress over a row of segments: 50 over 3 gives 100, 50 and 0. */
export function splitProgressSegments(progress: number, segments: number): number[] {
  if (segments < 1) throw new Error('Number of segments should be positive');
  const fillOf = (index: number) => progress * segments - index * 100;
  return Array.from({ length: segments }, (_, index) => Math.min(Math.max(fillOf(index), 0), 100));
}
