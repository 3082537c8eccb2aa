/*
 * Keeps the ids, totals and loading state of a paged list, while the records themselves are passed
 * in by the caller. A change of filters goes to request, which fetches and then hands the reply to
 * apply or the error to fail. The queue is a ref, so a request sees changes to it at once and
 * without a render.
 */
import { useMemo, useRef, useState } from 'react';
import { useStableCallback } from '#src/core/hooks/useStableCallback.ts';
import { toastService } from '#src/core/notices/toastService.ts';

export interface PageReply {
  body: { data: readonly { id: string }[]; meta: { totalEntries: number; totalPages: number } };
}

/**
 * Loads a list page by page, with one request at a time. Of the requests that have to wait, only the latest is sent.
 */
export function useIncrementalList<Filters extends { page: number }, Item>(
  fetchPage: (filters: Filters) => Promise<PageReply>,
  recordsById: Readonly<Record<string, Item>>,
  onApplied?: (filters: Filters) => void,
  onReply?: (reply: PageReply) => void,
  onFailure?: (error: unknown) => void,
  appendPages = false,
) {
  const [{ ids, ...list }, setList] = useState({
    ids: [] as readonly string[],
    initialLoading: true,
    loadingMore: false,
    totalCount: 0,
    totalPages: 0,
    loadingError: null as unknown,
  });
  const queue = useRef<{ isRunning: boolean; next?: Filters }>({ isRunning: false });
  const ended = { initialLoading: false, loadingMore: false };

  const apply = useStableCallback((filters: Filters, reply: PageReply) => {
    const { data, meta } = reply.body;
    // Page 1 starts afresh even when appending. With a, b shown, page 2 holding b, c gives a, b,
    // c, but page 1 holding b, c gives just b, c.
    const kept = (before: readonly string[]) => (appendPages && filters.page !== 1 ? before : []);
    setList((before) => ({
      ...ended,
      // If a record has been added in the meantime, the next page repeats one that is already shown.
      ids: [...new Set([...kept(before.ids), ...data.map(({ id }) => id)])],
      totalCount: meta.totalEntries,
      totalPages: meta.totalPages,
      loadingError: null,
    }));
    onReply?.(reply);
    onApplied?.(filters);
  });

  const fail = useStableCallback((error: unknown) => {
    console.error(error);
    toastService.addErrorToast();
    onFailure?.(error);
    // With another request waiting, the lists stays in its loading state and the error isn't
    // stored, though the toast still appears.
    if (!queue.current.next) setList((before) => ({ ...before, ...ended, loadingError: error }));
  });

  const request = useStableCallback(async (filters: Filters) => {
    queue.current.next = filters;
    if (queue.current.isRunning) return;
    // The first load is shown by initialLoading alone; loadingMore is for requests after it has
    // ended.
    setList((before) => ({ ...before, loadingMore: !before.initialLoading }));
    while (queue.current.next) {
      const asked = queue.current.next;
      // The new object has no "next", so any value found there after the fetch came in meanwhile.
      // The reply is then outdated and dropped, without calling onReply or onApplied.
      queue.current = { isRunning: true };
      await fetchPage(asked).then((reply) => queue.current.next ?? apply(asked, reply), fail);
    }
    queue.current.isRunning = false;
  });

  // Ids without a record are left out, so there can be fewer items than ids.
  const items = useMemo(() => ids.flatMap((id) => recordsById[id] ?? []), [ids, recordsById]);
  return { ...list, items, handleFiltersChange: useMemo(() => ({ current: request }), [request]) };
}
