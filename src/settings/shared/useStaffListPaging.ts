/*
 * Filters and sorts the whole team in memory and hands out a growing slice of it. Paging therefore
 * reads nothing: `onLoadMore` only raises a page number.
 */
import { useEffect, useMemo, useState } from 'react';
import { rateLimit } from '#src/core/browser/rateLimit.ts';
import type { Employee } from '#src/core/entities/Employee.ts';
import { type TeamListFilters, teamListFilterAndSort } from './teamListFilterAndSort.ts';

const PAGE_SIZE = 50;

/** The people whom the filters leave, one page more after each `onLoadMore`. New filters begin with the first page. */
export function useStaffListPaging(everybody: readonly Employee[], filterValues: TeamListFilters) {
  const found = useMemo(() => teamListFilterAndSort(everybody, filterValues), [everybody, filterValues]);

  const [shown, setShown] = useState({ filterValues, page: 0 });
  // Set during rendering, so that the new filters never show with the old page. The comparison is
  // by identity: a caller that builds a new filter object in each render would never settle.
  if (shown.filterValues !== filterValues) setShown({ filterValues, page: 0 });
  // Kept in state so that one limiter, with its timing, lasts across renders.
  const [onLoadMore] = useState(() =>
    rateLimit<[]>(() => setShown((before) => ({ ...before, page: before.page + 1 })), {
      interval: 100,
      eager: true,
      debounce: true,
    }),
  );
  useEffect(() => onLoadMore.abort, [onLoadMore]);

  // Page 0 gives 50 people, page 1 gives 100.
  const employeesList = useMemo(() => found.slice(0, (shown.page + 1) * PAGE_SIZE), [found, shown.page]);
  return {
    employeesList,
    /** Those on later pages included. */
    foundIds: useMemo(() => found.map(({ id }) => id), [found]),
    count: found.length,
    totalCount: everybody.length,
    onLoadMore,
    shouldLoadMore: employeesList.length < found.length,
  };
}
