export interface PagePosition {
  /** From 1. */
  currentPage: number;
  resultsPerPage: number;
  totalResults: number;
}

/** The range of results on a page. There is always at least one page, and the range never starts after its end. */
export function pageRange({ currentPage, resultsPerPage, totalResults }: PagePosition) {
  const endResult = Math.min(currentPage * resultsPerPage, totalResults);
  return {
    startResult: Math.min((currentPage - 1) * resultsPerPage + 1, endResult),
    endResult,
    totalPages: Math.max(1, Math.ceil(totalResults / resultsPerPage)),
  };
}
