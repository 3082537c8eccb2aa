/**
 * Filters a loan's transactions by age, sorts them by time and cuts out one page, all in memory.
 */
export const RESULTS_PER_PAGE = 10;
const ONE_DAY = 24 * 60 * 60_000;
/**
 * Infinity lets "all" pass through the same comparison as the limited periods.
 */
const DAYS = { all: Infinity, 'last-30-days': 30, 'last-90-days': 90 };

export interface LoanListState {
  dateFilter: keyof typeof DAYS;
  sort: 'date-desc' | 'date-asc';
  /** From 1. */
  currentPage: number;
}

export function pageOfTransactions<Transaction extends { at: string }>(
  transactions: readonly Transaction[],
  { dateFilter, sort, currentPage }: LoanListState,
  now = Date.now(),
) {
  const timeOf = ({ at }: Transaction) => Date.parse(at);
  const chosen = transactions
    .filter((one) => now - timeOf(one) <= DAYS[dateFilter] * ONE_DAY)
    .toSorted((a, b) => (timeOf(a) - timeOf(b)) * (sort === 'date-asc' ? 1 : -1));
  // Page 3 starts at (3 - 1) * 10 = 20 and holds rows 20 to 29. A page past the end has no rows,
  // but total still counts what passed the filter.
  const start = (currentPage - 1) * RESULTS_PER_PAGE;
  return { rows: chosen.slice(start, start + RESULTS_PER_PAGE), total: chosen.length };
}
