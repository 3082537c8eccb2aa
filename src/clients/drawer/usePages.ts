import { useState } from 'react';
import { noteCustomersError } from '#src/clients/loading/reportCustomersError.ts';
import { nodesOf } from '#src/core/graphql/answers.ts';
import { useDrawerDataLoad } from './useDrawerDataLoad.ts';

export const PAGE_SIZE = 20;

interface Page<Row> {
  rows: readonly Row[];
  /** Where the following page begins, if there is one. */
  next?: string;
}

export type Pages<Row extends { id: string }> = ReturnType<typeof usePages<Row>>;

/** A list that is loaded page by page, and again from the start when a dependency changes. */
export function usePages<Row extends { id: string }>(
  readPage: (after: string | undefined) => Promise<Page<Row>>,
  dependencies: readonly unknown[],
) {
  const list = JSON.stringify(dependencies);
  const [wish, setWish] = useState({ list, count: 1, revision: 0 });
  const [answer, setAnswer] = useState<{ list: string; revision: number; pages: Page<Row>[] }>();
  if (wish.list !== list) setWish({ list, count: 1, revision: wish.revision + 1 });
  const shown = answer?.list === list ? answer : undefined;

  async function load(signal: AbortSignal) {
    const pages = shown?.revision === wish.revision ? [...shown.pages] : [];
    while (pages.length < wish.count && (!pages.length || pages.at(-1)!.next) && !signal.aborted)
      pages.push(await readPage(pages.at(-1)?.next));
    if (!signal.aborted) setAnswer({ list, revision: wish.revision, pages });
  }
  const reload = () => setWish((before) => ({ ...before, revision: before.revision + 1 }));
  const state = useDrawerDataLoad([load], [wish], [], noteCustomersError, reload);

  return {
    ...state,
    /**
     * Empty until the first page has loaded. A row that moved to a later page because of a colleague's change is listed
     * only once.
     */
    rows: shown && [...new Map(shown.pages.flatMap(({ rows }) => rows).map((row) => [row.id, row])).values()],
    hasMore: Boolean(shown?.pages.at(-1)?.next),
    loadMore: () => setWish({ ...wish, count: (shown?.pages.length ?? 0) + 1 }),
    /** Reloads the visible pages, which stay on the screen meanwhile. */
    reload,
  };
}

interface ListBody<Attributes> {
  data: readonly { id: string; attributes: Attributes }[];
  meta?: { total: number };
}

/** A page of a service that counts by `offset` and `limit`. */
export async function readByOffset<Attributes>(
  after: string | undefined,
  read: (page: { offset: number; limit: number }) => Promise<{ body: ListBody<Attributes> }>,
  limit = PAGE_SIZE,
): Promise<Page<Attributes & { id: string }>> {
  const offset = Number(after ?? 0);
  const { data, meta } = (await read({ offset, limit })).body;
  const end = offset + data.length;
  const hasMore = data.length > 0 && (meta?.total === undefined ? data.length === limit : end < meta.total);
  return {
    rows: data.map(({ id, attributes }) => ({ ...attributes, id })),
    next: hasMore ? `${end}` : undefined,
  };
}

interface Connection<Row> {
  edges: readonly { node: Row }[];
  pageInfo: { hasNextPage: boolean; endCursor?: string | null };
}

export const pageOfConnection = <Row>(connection: Connection<Row> | undefined): Page<Row> => ({
  rows: nodesOf(connection),
  next: (connection?.pageInfo.hasNextPage && connection.pageInfo.endCursor) || undefined,
});
