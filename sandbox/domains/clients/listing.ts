import type { WireMeta } from '#src/core/wire.ts';

/** Of rows with the same moment, the one added last comes first. */
export const newestFirst = <Row>(rows: readonly Row[], momentOf: (row: Row) => string) =>
  rows
    .map((row) => ({ row, at: Date.parse(momentOf(row)) }))
    .toReversed()
    .sort((a, b) => b.at - a.at)
    .map(({ row }) => row);

const LARGEST_PAGE = 100;

/** The rows that `offset` and `limit` ask for, and how many there are in all. */
export function pageOf<Row>(rows: readonly Row[], query: URLSearchParams) {
  const offset = Math.max(0, Number(query.get('offset')) || 0);
  const limit = Math.min(Math.max(1, Number(query.get('limit')) || 20), LARGEST_PAGE);
  const meta: WireMeta['page'] = { total: rows.length };
  return { rows: rows.slice(offset, offset + limit), meta };
}
