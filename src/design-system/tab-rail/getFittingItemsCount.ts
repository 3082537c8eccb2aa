interface Room {
  elementSizes: Iterable<number>;
  moreTabSize: number;
  maximumWidth: number;
  gapSize: number;
}

/** How many leading tabs fit. Space for the "more" tab is always reserved, even for the last one. */
export function getFittingItemsCount({ elementSizes, moreTabSize, maximumWidth, gapSize }: Room): number {
  let count = 0;
  let remaining = maximumWidth;
  for (const size of elementSizes) {
    const need = size + gapSize;
    if (need + moreTabSize < remaining) count += 1;
    remaining -= need;
  }
  return count;
}
