export interface Paging {
  first: number;
  after?: string | null;
}

/** One page of a list; a cursor is the number of rows before it. */
export function connection<Row>(rows: readonly Row[], { first, after }: Paging) {
  const start = Number(after) || 0;
  const page = rows.slice(start, start + first);
  const end = start + page.length;
  return {
    edges: page.map((node) => ({ node })),
    pageInfo: { hasNextPage: end < rows.length, endCursor: page.length ? String(end) : null },
    totalCount: rows.length,
  };
}
