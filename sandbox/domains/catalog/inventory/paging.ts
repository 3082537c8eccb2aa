import { numberIn } from '#sandbox/http/sentFields.ts';

const LARGEST_PAGE = 200;

/** The paging of an inventory list, and the `meta` for its answer. */
export function readPaging(query: URLSearchParams) {
  const limit = Math.min(Math.max(numberIn(query, 'pageSize') ?? 20, 1), LARGEST_PAGE);
  const offset = Math.max((numberIn(query, 'page') ?? 1) - 1, 0) * limit;
  return {
    asked: { offset, limit, search: query.get('search'), descending: query.get('sortOrder') === 'desc' },
    cut: <Row>(rows: readonly Row[]) => rows.slice(offset, offset + limit),
    meta: (total: number) => ({ totalEntries: total, totalPages: Math.ceil(total / limit) }),
  };
}
