interface Sorted {
  sortingId?: number | null;
}

/** For `toSorted`: ascending, records without a place last. */
export const ORDER_BY_SORTING_ID = (a: Sorted, b: Sorted) =>
  (a.sortingId ?? Infinity) - (b.sortingId ?? Infinity) || 0;
