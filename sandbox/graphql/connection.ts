export interface Paging {
  first?: number | null;
  after?: string | null;
}

function pageFrom<Row>(
  rows: readonly Row[],
  start: number,
  size: Paging['first'],
  cursorOf: (row: Row, place: number) => string,
) {
  const end = start + (size ?? rows.length);
  const edges = rows
    .slice(start, end)
    .map((node, index) => ({ node, cursor: cursorOf(node, start + index) }));
  return {
    edges,
    pageInfo: { hasNextPage: end < rows.length, endCursor: edges.at(-1)?.cursor ?? null },
    totalCount: rows.length,
  };
}

/** A page of rows, as the gateway's lists are shaped. A row's cursor is its id. */
export const connection = <Row extends { id: string }>(rows: readonly Row[], { first, after }: Paging = {}) =>
  pageFrom(rows, rows.findIndex(({ id }) => id === after) + 1, first, ({ id }) => id);

/** For a list that can be entered at any page: a cursor is the number of rows before it. */
export const connectionByPlace = <Row>(rows: readonly Row[], { first, after }: Paging) =>
  pageFrom(rows, Number(after) || 0, first, (_, place) => String(place + 1));
