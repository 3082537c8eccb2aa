export interface Paging {
  first?: number | null;
  after?: string | null;
}

/** A page of rows, as the gateway's lists are shaped. A row's cursor is its id. */
export function connection<Row extends { id: string }>(rows: readonly Row[], { first, after }: Paging = {}) {
  const start = rows.findIndex(({ id }) => id === after) + 1;
  const end = start + (first ?? rows.length);
  return {
    edges: rows.slice(start, end).map((node) => ({ node, cursor: node.id })),
    pageInfo: { hasNextPage: end < rows.length },
  };
}
